/*
 * Computes the text between braces by replacing parameter names with their values and letting
 * DataTable calculate the result. Whatever cannot be computed ends in a FormatException whose
 * message can be shown to the author.
 */
using System.Data;
using System.Globalization;
using System.Text.RegularExpressions;

namespace builder.sprites;

/// <summary>An expression in braces: a parameter or a calculation, such as "{width / 2 - 8}".</summary>
static partial class Expression
{
    /// <exception cref="FormatException">The message describes the expected form.</exception>
    public static string Evaluate(string text, IReadOnlyDictionary<string, string> parameters)
    {
        // A lone name returns its value unchanged, so parameters can also hold colours or other
        // text.
        if (parameters.TryGetValue(text, out string? value)) return value;
        // Values are inserted as text: with a width of 100, "width / 2 - 8" becomes "100 / 2 - 8",
        // which gives 42. Each word counts as a parameter, so functions are not available.
        string filled = Name().Replace(text, name => parameters.TryGetValue(name.Value, out string? number)
            ? number
            : throw new FormatException(
                $"there is no parameter '{name.Value}'; there are {(parameters.Count == 0 ? "none" : string.Join(", ", parameters.Keys))}"));
        try
        {
            using var table = new DataTable { Locale = CultureInfo.InvariantCulture };
            // Keeps at most three decimals and always a point: 10 / 3 gives 3.333.
            return Convert.ToDouble(table.Compute(filled, null), CultureInfo.InvariantCulture).ToString("0.###", CultureInfo.InvariantCulture);
        }
        catch (Exception failure) when (failure is InvalidExpressionException or EvaluateException or InvalidCastException or FormatException)
        {
            throw new FormatException($"'{filled}' cannot be computed");
        }
    }

    [GeneratedRegex(@"[A-Za-z_]\w*")]
    private static partial Regex Name();
}
