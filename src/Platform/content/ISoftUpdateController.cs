namespace content;

/// <summary>Downloaded files for the running version, which replace those that came with the game.</summary>
public interface ISoftUpdateController
{
    bool Has(string fileName);

    /// <summary>Only valid for existing files.</summary>
    byte[] Get(string fileName);
}
