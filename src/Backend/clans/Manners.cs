using System.Globalization;
using System.Text.RegularExpressions;
using model.user;

namespace backend.clans;

/// <summary>What players may write to each other.</summary>
static partial class Manners
{
    const int LongestName = 20, LongestCode = 100;

    /// <summary>They count as letters or symbols, but nobody sees them.</summary>
    const string EmptyLetters = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>Nobody wants to read it.</summary>
    public static bool IsRude(string text) => RudeWord().IsMatch(text);

    /// <summary>The name under which others see a player: his own, unless it is one that nobody should have to see.</summary>
    public static string ShowName(string name)
    {
        name = name.Trim();
        bool isSeen = name.Any(static sign => char.IsLetterOrDigit(sign) || char.IsPunctuation(sign) || char.IsSymbol(sign));
        return isSeen && IsPlain(name) && !IsRude(name) ? name[..Math.Min(name.Length, LongestName)] : UserProfile.DEFAULT_USER_NAME;
    }

    /// <summary>What games write for each other and nobody reads: a picture's name, a version, a country. None when it cannot be one.</summary>
    public static string ShowCode(string name) => name.Length <= LongestCode && IsPlain(name) ? name : "";

    /// <summary>Something that can be read, in one line and not too long.</summary>
    public static bool IsReadable(string text, int longest) => text.Length <= longest && text.Any(char.IsLetterOrDigit) && IsPlain(text);

    /// <summary>One line, in which nothing is hidden.</summary>
    public static bool IsPlain(string text) => !text.Any(static sign => EmptyLetters.Contains(sign) || char.GetUnicodeCategory(sign) is
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);

    [GeneratedRegex(@"\b(fuck\w*|motherf\w*|shit\w*|bitch\w*|cunt\w*|whore\w*|nazis?|arschl\w*|schei(ß|ss)\w*|fick\w*|fotze\w*|hure\w*|wichs\w*)\b",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex RudeWord();
}
