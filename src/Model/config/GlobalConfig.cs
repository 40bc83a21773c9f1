using MessagePack;

namespace model.config;

/// <summary>Web pages that the game links to.</summary>
[MessagePackObject]
public sealed class GlobalConfig : BaseModel
{
    [Key(0)] public string TermsURL = "https://quillmere.example/terms";
    [Key(1)] public string PrivacyURL = "https://quillmere.example/privacy";

    /// <summary>Page for rating the game.</summary>
    [Key(2)] public string StoreURL = "https://quillmere.example/rate";
}
