using System.Globalization;
using System.Text.RegularExpressions;

namespace backend.clans;

/// <summary>What players may write to each other.</summary>
static partial class Manners
{
    /// <summary>Nobody wants to read it.</summary>
    public static bool IsRude(string text) => RudeWord().IsMatch(text);

    /// <summary>Something that can be read, in one line and not too long.</summary>
    public static bool IsReadable(string text, int longest) => text.Length <= longest && text.Any(char.IsLetterOrDigit) && IsPlain(text);

    /// <summary>One line, in which nothing is hidden.</summary>
    public static bool IsPlain(string text) => !text.Any(static sign => char.GetUnicodeCategory(sign) is
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);

    [GeneratedRegex(@"\b(fuck\w*|motherf\w*|shit\w*|bitch\w*|cunt\w*|whore\w*|nazis?|arschl\w*|schei(ß|ss)\w*|fick\w*|fotze\w*|hure\w*|wichs\w*)\b",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex RudeWord();
}
