using System.Globalization;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Primitives;
using Microsoft.Net.Http.Headers;

namespace backend;

/// <summary>What a request says, in whichever of the game's three ways it is written.</summary>
public sealed class Parameters
{
    readonly Dictionary<string, string> _values;

    Parameters(Dictionary<string, string> values) => _values = values;

    /// <summary>Empty for what is not there.</summary>
    public string this[string name] => _values.GetValueOrDefault(name, "");

    public bool Has(string name) => _values.ContainsKey(name);

    /// <summary>0 for what is no number.</summary>
    public long GetNumber(string name) => long.TryParse(this[name], CultureInfo.InvariantCulture, out long number) ? number : 0;

    public static async Task<Parameters> Read(HttpRequest request)
    {
        if (request.HasFormContentType) return new Parameters((await request.ReadFormAsync()).ToDictionary(static pair => pair.Key, static pair => pair.Value.ToString()));
        string text = await ReadText(request);
        var values = new Dictionary<string, string>();
        foreach (string pair in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            // Plain text escapes nothing but the signs between the values: a plus is a plus.
            int end = pair.IndexOf('=');
            if (end >= 0) values[Unescape(pair[..end])] = Unescape(pair[(end + 1)..]);
        }
        return new Parameters(values);
    }

    public static async Task<string> ReadText(HttpRequest request)
    {
        using var reader = new StreamReader(request.Body);
        return await reader.ReadToEndAsync();
    }

    static string Unescape(string text) => text.Replace("%3D", "=").Replace("%26", "&").Replace("%25", "%");
}
