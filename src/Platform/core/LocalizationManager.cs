using System.Globalization;

namespace core;

/// <summary>The texts of terms that stand in records, in the player's language.</summary>
public static class LocalizationManager
{
    /// <summary>The name of the language, such as "English".</summary>
    public static string CurrentLanguage => BaseController.SystemController.LocaleController.CurrentLanguage;

    public static string GetTranslation(string term) => BaseController.SystemController.LocaleController.GetTranslation(term);

    /// <summary>With a space between thousands and hundreds: "12 400".</summary>
    public static string FormatNumber(int number) => number.ToString("N0", CultureInfo.InvariantCulture).Replace(',', ' ');

    /// <summary>With the decimal sign of the language: "4.99", or "4,99".</summary>
    public static string FormatNumber(IFormattable number, string format)
    {
        string text = number.ToString(format, CultureInfo.InvariantCulture);
        return BaseController.SystemController.LocaleController.TryGetTranslation("General_DecimalSign", out string sign) ? text.Replace(".", sign) : text;
    }
}
