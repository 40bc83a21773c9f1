namespace engine.text;

/// <summary>Inserts text from outside, such as players' names, into texts with tags.</summary>
public static class RichText
{
    /// <summary>Stands for a bracket that is printed and never opens a tag. No font uses this character.</summary>
    internal const char LiteralBracket = '\ue000';

    /// <summary>Returns a text that is printed as it is, even if it contains tags.</summary>
    public static string Literal(string text) => text.Replace('<', LiteralBracket);
}
