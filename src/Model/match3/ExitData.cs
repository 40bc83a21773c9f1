namespace match3.model;

/// <summary>An exit cell of a level.</summary>
public sealed class ExitData
{
    public int index;

    /// <summary>The pieces listed for the exit; every exit takes pendants and fish alike.</summary>
    public List<GameFieldChipData.TYPE> types = [];
}
