namespace engine.text;

/// <summary>Putting foreign text, such as players' names, into texts with tags.</summary>
public static class RichText
{
    /// <summary>Stands for a bracket that is printed and never opens a tag; no font uses this sign.</summary>
    internal const char LiteralBracket = '\ue000';

    /// <summary>The same text, to be printed letter by letter whatever tags it seems to hold.</summary>
    public static string Literal(string text) => text.Replace('<', LiteralBracket);
}
