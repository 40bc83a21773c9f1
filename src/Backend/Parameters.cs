using System.Globalization;
using Microsoft.AspNetCore.Http;

namespace backend;

/// <summary>What a request says, in whichever of the game's three ways it is written.</summary>
public sealed class Parameters
{
    readonly Dictionary<string, string> _values;

    Parameters(Dictionary<string, string> values) => _values = values;

    /// <summary>Empty for what is not there.</summary>
    public string this[string name] => _values.GetValueOrDefault(name, "");

    public bool Has(string name) => _values.ContainsKey(name);

    /// <summary>0 for what is not there.</summary>
    public T GetNumber<T>(string name) where T : struct, ISpanParsable<T> =>
        this[name] == "" ? default
        : T.TryParse(this[name], CultureInfo.InvariantCulture, out var number) ? number
        : throw new BadHttpRequestException($"'{this[name]}' is no {name}");

    public static async Task<Parameters> Read(HttpRequest request)
    {
        if (request.HasFormContentType) return new Parameters(await ReadForm(request));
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

    static async Task<Dictionary<string, string>> ReadForm(HttpRequest request)
    {
        try
        {
            return (await request.ReadFormAsync()).ToDictionary(static pair => pair.Key, static pair => pair.Value.ToString());
        }
        catch (Exception failure) when (failure is InvalidDataException or IOException and not BadHttpRequestException)
        {
            throw new BadHttpRequestException("This is no form", failure);
        }
    }

    static string Unescape(string text) => text.Replace("%3D", "=").Replace("%26", "&").Replace("%25", "%");
}
