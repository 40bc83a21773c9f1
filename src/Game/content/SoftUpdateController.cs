using engine;

namespace content;

/// <inheritdoc/>
public sealed class SoftUpdateController : ISoftUpdateController
{
    /// <summary>The update that was installed last; 0 before the first.</summary>
    public static int GetSoftUpdateVersion() => Engine.Current.Preferences.GetInt("SoftUpdateVersion");

    public bool Has(string fileName) => false;

    public byte[] Get(string fileName) => throw new FileNotFoundException($"No update holds {fileName}");
}
