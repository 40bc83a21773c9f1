using core;

namespace level.kinds;

/// <summary>A level of the main series.</summary>
public sealed class MainLevel : LevelKind
{
    /// <summary>The levels up to here teach how to play, and cost no lives.</summary>
    const int FirstLessons = 3;

    public override bool IsFree => SystemController.User.LevelData is { tutorial: not null } && Progress.MaxCompletedMatch3Level < FirstLessons;
    public override bool PaysStar => true;
    public override bool PaysKeys => true;
    public override string Title => GetNumberedTitle(ScriptLocalization.Match3GoalsPanel_CurrentLevel);

    /// <summary>What belongs to no other series.</summary>
    protected override bool IsCurrent() => true;
}
