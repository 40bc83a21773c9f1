namespace battlepass;

/// <summary>A step and its position on the track. Only visible steps have a column.</summary>
public sealed class BattlePassPresenterState(int index, float place)
{
    public int Index { get; } = index;

    /// <summary>Position of the left edge on the track.</summary>
    public float XPos { get; set; } = place;

    /// <summary>The column that currently shows it.</summary>
    public BattlePassProgressStepController? Presenter { get; set; }

    /// <summary>Seconds until its buttons appear, for a step that was just reached; null for others.</summary>
    public float? ButtonAppearDelay { get; set; }
}
