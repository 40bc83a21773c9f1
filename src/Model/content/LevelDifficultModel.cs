using match3.model;
using MessagePack;

namespace model.content;

/// <summary>Help for players who fail at a level or return after a break.</summary>
[MessagePackObject]
public sealed class LevelDifficultModel
{
    [Key(0)] public bool available;
    [Key(3)] public List<AttemptByDifficultModel> attempts = [];

    /// <summary>Days of absence after which players get help.</summary>
    [Key(6)] public int helpForNextDayDayCount;

    /// <summary>The levels with help, by the player's segment. The first entry is also used for players without one.</summary>
    [Key(9)] public List<int> levelCountForHelpForAttemptsBySegment = [];

    /// <summary>Levels with any of these mechanics get no help.</summary>
    [Key(11)] public List<LevelData.Mechanics> blockerMechanics = [];

    /// <summary>Returns the number of attempts before help at a level of this difficulty; -1 for none.</summary>
    public int GetAttempt(int plannedDifficult) =>
        attempts.Find(entry => entry.min <= plannedDifficult && plannedDifficult <= entry.max)?.value ?? -1;
}

[MessagePackObject]
public sealed class AttemptByDifficultModel
{
    [Key(0)] public int min;
    [Key(1)] public int max;
    [Key(2)] public int value;
}
