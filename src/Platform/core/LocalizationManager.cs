using System.Globalization;

namespace core;

/// <summary>Translates terms from records into the player's language.</summary>
public static class LocalizationManager
{
    /// <summary>The name of the language, such as "English".</summary>
    public static string CurrentLanguage => BaseController.SystemController.LocaleController.CurrentLanguage;

    public static string GetTranslation(string term) => BaseController.SystemController.LocaleController.GetTranslation(term);

    /// <summary>Formats a number with a space between thousands: "12 400".</summary>
    public static string FormatNumber(int number) => number.ToString("N0", CultureInfo.InvariantCulture).Replace(',', ' ');

    /// <summary>Formats a number with the language's decimal sign: "4.99" or "4,99".</summary>
    public static string FormatNumber(IFormattable number, string format)
    {
        string text = number.ToString(format, CultureInfo.InvariantCulture);
        return BaseController.SystemController.LocaleController.TryGetTranslation("General_DecimalSign", out string sign) ? text.Replace(".", sign) : text;
    }
}
