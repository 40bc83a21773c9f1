namespace match3.model;

/// <summary>An exit of the board.</summary>
public sealed class ExitData
{
    public int index;

    /// <summary>The pieces listed for the exit. Every exit takes both pendants and fish.</summary>
    public List<GameFieldChipData.TYPE> types = [];
}
