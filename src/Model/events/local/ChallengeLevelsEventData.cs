using model.config;
using model.user;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's progress in the challenges.</summary>
public sealed class ChallengeLevelsEventData : ActiveLocalEventBase<ChallengeLevelsEventModel>
{
    /// <summary>Ordinary wins towards the next challenge.</summary>
    public int passedLevelCount;

    /// <summary>The number last shown on the HUD.</summary>
    [Passing] public int passedLevelCountPrev;

    /// <summary>Number of challenges played, won or lost.</summary>
    public int currentStep;

    public int currentPackIndex;

    /// <summary>Whether a challenge was being played when the game was last saved.</summary>
    [Passing] public bool levelIsOpened;

    /// <summary>Whether the time is over, but the player has not seen the result.</summary>
    [Passing] public bool needComplete;

    public int winCount;
    [Passing] public bool alreadyShownFirstWindow;
    [Passing] public bool failedTooltipMainWindowShown;

    /// <summary>Null between two runs.</summary>
    public ChallengeLevelsUserGameData? customGameData;

    public ChallengeLevelsEventData() { }

    public ChallengeLevelsEventData(ChallengeLevelsEventModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        currentStep = passedLevelCount = passedLevelCountPrev = winCount = 0;
        currentPackIndex = currentPackIndex + 1 < Proto?.levelPacks.Count ? currentPackIndex + 1 : 0;
        customGameData = null;
        alreadyShownFirstWindow = levelIsOpened = needComplete = failedTooltipMainWindowShown = false;
    }

    protected override void Begin() =>
        customGameData = new ChallengeLevelsUserGameData { prefix = Proto?.levelPacks.ElementAtOrDefault(currentPackIndex) + Proto?.pseudoPostfix };
}

/// <summary>The levels of a run. Lost levels count as completed, too.</summary>
public sealed class ChallengeLevelsUserGameData : BaseModel, ICustomUserGameData
{
    /// <summary>The prefix in the names of the levels.</summary>
    public string prefix = "";

    public int MaxCompletedMatch3Level { get; set; }
    [Passing] public int LevelAttempt { get; set; }

    /// <summary>There is always a next level.</summary>
    [JsonIgnore]
    public int Quantity
    {
        get => int.MaxValue;
        set { }
    }

    public int GetNextLevelIdent() => MaxCompletedMatch3Level + 1;

    public int GetNextLevel() => GetNextLevelIdent();

    public string GetLevelName() => prefix + GetNextLevelIdent();

    /// <summary>Does nothing, because the progress lasts for the whole run.</summary>
    public void ResetGameData() { }
}
