namespace model.user;

/// <summary>The language packs on the device.</summary>
public sealed class UserLanguagesData
{
    /// <summary>The release for which they were last brought up to date.</summary>
    public int LocaleVersion;

    public List<string> Languages = [];
    public long LastUpdate;
}
