namespace content;

/// <summary>Files that were downloaded for the running version and take the place of those that came with the game.</summary>
public interface ISoftUpdateController
{
    bool Has(string fileName);

    /// <summary>Asked only for a file that is there.</summary>
    byte[] Get(string fileName);
}
