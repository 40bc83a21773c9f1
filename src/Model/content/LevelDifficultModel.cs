using match3.model;
using MessagePack;

namespace model.content;

/// <summary>Help for players who fail at a level, or who have been away.</summary>
[MessagePackObject]
public sealed class LevelDifficultModel
{
    [Key(0)] public bool available;
    [Key(3)] public List<AttemptByDifficultModel> attempts = [];

    /// <summary>Days away that earn help.</summary>
    [Key(6)] public int helpForNextDayDayCount;

    /// <summary>The levels that are helped with, by the player's level segment; the first entry also serves those without one.</summary>
    [Key(9)] public List<int> levelCountForHelpForAttemptsBySegment = [];

    /// <summary>Levels with any of these get no help.</summary>
    [Key(11)] public List<LevelData.Mechanics> blockerMechanics = [];

    /// <summary>The attempts at a level of the planned difficulty that earn help; -1 for none.</summary>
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
