namespace content;

/// <inheritdoc/>
public sealed class SoftUpdateController : ISoftUpdateController
{
    public bool Has(string fileName) => false;

    public byte[] Get(string fileName) => throw new FileNotFoundException($"No update holds {fileName}");
}
