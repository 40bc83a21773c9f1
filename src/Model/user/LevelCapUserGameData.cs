using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The levels of the high road, which start again after the last one.</summary>
public sealed class LevelCapUserGameData : BaseModel, ICustomUserGameData
{
    public int maxCompletedMatch3Level;

    [JsonIgnore]
    public int MaxCompletedMatch3Level
    {
        get => maxCompletedMatch3Level;
        set => maxCompletedMatch3Level = value;
    }

    /// <summary>There is always a next level.</summary>
    [JsonIgnore]
    public int Quantity
    {
        get => int.MaxValue;
        set { }
    }

    public int LevelAttempt { get; set; }

    static List<string> Levels => systemModel.LevelCapModel.Levels;

    public int GetNextLevelIdent() => Repeat(GetNextLevel(), Levels.Count);

    public int GetNextLevel() => maxCompletedMatch3Level + 1;

    public string GetLevelName() => Levels[GetNextLevelIdent() - 1];

    /// <summary>Does nothing, because the progress is kept between visits.</summary>
    public void ResetGameData() { }

    /// <summary>Counts from 1 to the maximum repeatedly.</summary>
    public static int Repeat(int value, int max) => value % max is var rest and not 0 ? rest : max;
}
