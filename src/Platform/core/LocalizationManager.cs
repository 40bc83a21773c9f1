using System.Globalization;

namespace core;

/// <summary>Translates terms from records into the player's language.</summary>
public static class LocalizationManager
{
    /// <summary>The name of the language, such as "English".</summary>
    public static string CurrentLanguage => BaseController.SystemController.LocaleController.CurrentLanguage;

    public static string GetTranslation(string term) => BaseController.SystemController.LocaleController.GetTranslation(term);

    /// <summary>Formats a number with the language's sign between thousands: "12,400" or "12.400".</summary>
    public static string FormatNumber(long number) =>
        number.ToString("N0", CultureInfo.InvariantCulture).Replace(",", Find("General_ThousandsSign") ?? " ", StringComparison.Ordinal);

    /// <summary>Formats a number with the language's decimal sign: "4.99" or "4,99".</summary>
    public static string FormatNumber(IFormattable number, string format) =>
        number.ToString(format, CultureInfo.InvariantCulture).Replace(".", Find("General_DecimalSign") ?? ".", StringComparison.Ordinal);

    /// <summary>Formats a price the way the language writes it: "$4.99" or "4,99 $". Less common currencies are named by their code: "4.99 CHF".</summary>
    /// <param name="currency">Code of the currency.</param>
    public static string FormatPrice(decimal price, string currency)
    {
        string? sign = currency switch { "USD" => "$", "EUR" => "€", "GBP" => "£", _ => null };
        string pattern = (sign == null ? null : Find("General_Price")) ?? "{0}\u00a0{1}";
        return pattern.Replace("{0}", FormatNumber(price, "0.##")).Replace("{1}", sign ?? currency);
    }

    static string? Find(string term) => BaseController.SystemController.LocaleController.TryGetTranslation(term, out string text) ? text : null;
}
