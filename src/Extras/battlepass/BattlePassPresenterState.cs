namespace battlepass;

/// <summary>A step and its place on the track. Only those in sight have a column.</summary>
public sealed class BattlePassPresenterState(int index, float place)
{
    public int Index { get; } = index;

    /// <summary>Where the left edge of the step lies on the track.</summary>
    public float XPos { get; set; } = place;

    /// <summary>The column that shows it now.</summary>
    public BattlePassProgressStepController? Presenter { get; set; }

    /// <summary>Seconds until its buttons come, for a step that the player sees passed for the first time; null for others.</summary>
    public float? ButtonAppearDelay { get; set; }
}
