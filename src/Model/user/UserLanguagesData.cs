namespace model.user;

/// <summary>The language packs on the device.</summary>
public sealed class UserLanguagesData
{
    /// <summary>The release for which they were last updated.</summary>
    public int LocaleVersion;

    public List<string> Languages = [];
    public long LastUpdate;
}
