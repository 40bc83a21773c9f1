/*
 * Turns a request body into a typed request by way of a dictionary of names and values. The
 * content type decides between ReadForm and ReadPairs. Format errors become
 * BadHttpRequestException, which counts as the client's mistake.
 */
using Microsoft.AspNetCore.Http;
using model.requests;

namespace backend;

/// <summary>Reads the parameters of a request, in any of the game's three formats.</summary>
static class Parameters
{
    /// <summary>Reads a request. Throws if it is invalid.</summary>
    public static async Task<T> Read<T>(HttpRequest request) where T : Request
    {
        var values = request.HasFormContentType ? await ReadForm(request) : ReadPairs(await ReadText(request));
        try
        {
            return RequestParameters.Read<T>(values);
        }
        catch (FormatException mistake)
        {
            throw new BadHttpRequestException(mistake.Message, mistake);
        }
    }

    public static async Task<string> ReadText(HttpRequest request)
    {
        using var reader = new StreamReader(request.Body);
        return await reader.ReadToEndAsync();
    }

    static Dictionary<string, string> ReadPairs(string text)
    {
        var values = new Dictionary<string, string>();
        foreach (string pair in text.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            // Plain text only escapes the separators, so a plus is a plus.
            int end = pair.IndexOf('=');
            // Parts without an equals sign are dropped, and the last of equal names wins.
            // Splitting precedes unescaping, so a=1%3D2 gives a the value 1=2.
            if (end >= 0) values[Unescape(pair[..end])] = Unescape(pair[(end + 1)..]);
        }
        return values;
    }

    static async Task<Dictionary<string, string>> ReadForm(HttpRequest request)
    {
        // BadHttpRequestException is an IOException too; the filter lets it pass so that it keeps
        // its own status, such as 413.
        try
        {
            return (await request.ReadFormAsync()).ToDictionary(static pair => pair.Key, static pair => pair.Value.ToString());
        }
        catch (Exception failure) when (failure is InvalidDataException or IOException and not BadHttpRequestException)
        {
            throw new BadHttpRequestException("The form is invalid", failure);
        }
    }

    /// <summary>
    /// %25 must come last: %253D then gives %3D, whereas decoding it first would give an equals
    /// sign.
    /// </summary>
    static string Unescape(string text) => text.Replace("%3D", "=").Replace("%26", "&").Replace("%25", "%");
}
