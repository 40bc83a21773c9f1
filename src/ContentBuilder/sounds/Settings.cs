/*
 * Reads typed values from the attributes of one XML element and passes mistakes to the report
 * callback instead of throwing. Each read goes through Text, which remembers the name asked for.
 * Finish compares these names with the attributes present, so it must be called after the last
 * read.
 */
using System.Globalization;
using System.Xml.Linq;

namespace builder.sounds;

/// <summary>The attributes of an element. Unused ones are reported as mistakes.</summary>
sealed class Settings(XElement source, Action<XObject, string> report)
{
    readonly HashSet<string> _known = [];

    public XElement Source => source;

    public string Text(string name, string otherwise = "")
    {
        // Names are remembered even if the attribute is missing, so that Finish can list what the
        // element accepts.
        _known.Add(name);
        return source.Attribute(name)?.Value ?? otherwise;
    }

    public string[] Words(string name, string otherwise = "") => Text(name, otherwise).Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// An empty attribute counts as a missing one and gives the default without a report.
    /// </summary>
    public float Number(string name, float otherwise) => Text(name) is { Length: > 0 } text ? Read(name, text, otherwise) : otherwise;

    /// <summary>
    /// A word that is not a number becomes 0, so the others keep their positions.
    /// </summary>
    public float[] Numbers(string name) => [.. Words(name).Select(word => Read(name, word, 0))];

    public T Choice<T>(string name, T otherwise) where T : struct, Enum
    {
        string text = Text(name);
        if (text == "") return otherwise;
        if (Enum.TryParse(text, ignoreCase: true, out T choice)) return choice;
        report(source.Attribute(name)!, $"'{text}' is not a valid {name}: write {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
        return otherwise;
    }

    public void Report(string text) => report(source, text);

    public void Finish()
    {
        foreach (var attribute in source.Attributes())
            if (!_known.Contains(attribute.Name.LocalName))
                report(attribute, $"<{source.Name}> has no '{attribute.Name}'; it has {string.Join(", ", _known)}");
    }

    float Read(string name, string text, float otherwise)
    {
        if (float.TryParse(text, CultureInfo.InvariantCulture, out float number)) return number;
        // The attribute exists here, because a missing one gives no text to read.
        report(source.Attribute(name)!, $"'{text}' is not a number");
        return otherwise;
    }
}
