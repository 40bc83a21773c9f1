using core;

namespace level.kinds;

/// <summary>A level of the main series.</summary>
public sealed class MainLevel : LevelKind
{
    public override bool PaysStar => true;
    public override bool PaysKeys => true;
    public override bool ChargesWheel => true;
    public override string Title => GetNumberedTitle(ScriptLocalization.Match3GoalsPanel_CurrentLevel);

    /// <summary>Whether no other series is being played.</summary>
    protected override bool IsCurrent() => true;
}
