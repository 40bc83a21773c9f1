using MessagePack;

namespace model.config;

/// <summary>The texts of the game in one or more languages. Missing texts are taken from the first language.</summary>
[MessagePackObject]
public sealed class LanguageSource
{
    [Key(0)] public Dictionary<string, TermData> Dictionary = [];
    [Key(1)] public List<LanguageData> Languages = [];
}

/// <summary>A text in every language, in the order of <see cref="LanguageSource.Languages"/>.</summary>
[MessagePackObject]
public sealed class TermData
{
    [Key(0)] public List<string> Languages = [];
    [Key(1)] public string Term = "";
}

[MessagePackObject]
public sealed class LanguageData
{
    [Key(0)] public string Code = "";
    [Key(1)] public string Name = "";
}
