using System.Globalization;
using System.Text;

namespace server;

/// <summary>Formats the parameters of a request in their order.</summary>
static class RequestBody
{
    /// <summary>Formats pairs as plain text, in which only the separators are escaped.</summary>
    public static string BeautifyDictionary(OrderedDictionary<string, object?> parameters) =>
        string.Join('&', parameters.Select(static pair => $"{Escape(pair.Key)}={Escape(Write(pair.Value))}"));

    public static StringContent CreateText(OrderedDictionary<string, object?> parameters) => new(BeautifyDictionary(parameters), Encoding.UTF8, "text/plain");

    public static FormUrlEncodedContent CreateForm(OrderedDictionary<string, object?> parameters) =>
        new(parameters.Select(static pair => KeyValuePair.Create(pair.Key, Write(pair.Value))));

    public static string Write(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    static string Escape(string text) => text.Replace("%", "%25").Replace("&", "%26").Replace("=", "%3D");
}
