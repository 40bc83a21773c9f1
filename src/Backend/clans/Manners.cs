using System.Globalization;
using System.Text.RegularExpressions;
using model.user;

namespace backend.clans;

/// <summary>Checks texts that players write to each other.</summary>
static partial class Manners
{
    const int LongestName = 20, LongestCode = 100;

    /// <summary>Invisible characters that count as letters or symbols.</summary>
    const string EmptyLetters = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>Whether the text is offensive.</summary>
    public static bool IsRude(string text) => RudeWord().IsMatch(text);

    /// <summary>Returns the player's name, or a replacement if it is offensive.</summary>
    public static string ShowName(string name)
    {
        name = name.Trim();
        bool isSeen = name.Any(static sign => char.IsLetterOrDigit(sign) || char.IsPunctuation(sign) || char.IsSymbol(sign));
        return isSeen && IsPlain(name) && !IsRude(name) ? name[..Math.Min(name.Length, LongestName)] : UserProfile.DEFAULT_USER_NAME;
    }

    /// <summary>Returns a technical value such as the name of a picture, a version or a country. Returns an empty text if it is invalid.</summary>
    public static string ShowCode(string name) => name.Length <= LongestCode && IsPlain(name) ? name : "";

    /// <summary>Whether the text is visible, a single line and not too long.</summary>
    public static bool IsReadable(string text, int longest) => text.Length <= longest && text.Any(char.IsLetterOrDigit) && IsPlain(text);

    /// <summary>Whether the text is a single line without hidden characters.</summary>
    public static bool IsPlain(string text) => !text.Any(static sign => EmptyLetters.Contains(sign) || char.GetUnicodeCategory(sign) is
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);

    [GeneratedRegex(@"\b(fuck\w*|motherf\w*|shit\w*|bitch\w*|cunt\w*|whore\w*|nazis?|arschl\w*|schei(ß|ss)\w*|fick\w*|fotze\w*|hure\w*|wichs\w*)\b",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex RudeWord();
}
