/*
 * Translates paint texts into SVG attributes and collects the gradients they need. Set chooses
 * between text that SVG understands already, a gradient and a plain colour of the palette. Define
 * stores each gradient once under its text, and Definitions returns them all, so it should be read
 * after the last call of Set. An instance belongs to one drawing, since its ids count from zero.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using engine;

namespace builder.sprites;

/// <summary>Reads colours in recipes: names of the styles, and gradients such as "down(gold-light, gold)".</summary>
public sealed partial class PaintReader(Palette palette)
{
    static readonly string[] Attributes = ["fill", "stroke", "stop-color", "flood-color"];

    /// <summary>Start and end of each kind of gradient, as shares of the filled area.</summary>
    static readonly Dictionary<string, string> Directions = new()
    {
        ["down"] = """linearGradient x1="0" y1="0" x2="0" y2="1" """,
        ["right"] = """linearGradient x1="0" y1="0" x2="1" y2="0" """,
        ["across"] = """linearGradient x1="0" y1="0" x2="1" y2="1" """,
        ["round"] = """radialGradient cx="0.5" cy="0.5" r="0.5" """,
        ["ball"] = """radialGradient cx="0.36" cy="0.3" r="0.75" """,
    };

    /// <summary>
    /// From the text in the recipe to the finished SVG element. Entries are only added, so the
    /// count gives an unused id.
    /// </summary>
    readonly Dictionary<string, string> _gradients = [];

    public static bool IsPaint(string attribute) => Attributes.Contains(attribute);

    /// <summary>The SVG definitions for all gradients so far.</summary>
    public string Definitions => _gradients.Count == 0 ? "" : $"<defs>{string.Concat(_gradients.Values)}</defs>";

    /// <summary>Writes the paint into the element as SVG.</summary>
    /// <exception cref="FormatException">The message describes the expected form.</exception>
    public void Set(XElement element, string attribute, string text)
    {
        // These are SVG already and must not reach the palette.
        if (text is "none" or "currentColor" || text.StartsWith("url(", StringComparison.Ordinal)) element.SetAttributeValue(attribute, text);
        else if (Gradient().Match(text) is { Success: true } gradient)
            element.SetAttributeValue(attribute, $"url(#{Define(text, gradient.Groups["kind"].Value, gradient.Groups["colors"].Value)})");
        else
        {
            var color = palette.Parse(text);
            element.SetAttributeValue(attribute, ToHex(color));
            // SVG names opacity after the paint: "fill" gives "fill-opacity", but "stop-color"
            // gives "stop-opacity". Full opacity is the default and is not written.
            if (color.A < 1) element.SetAttributeValue(attribute.Replace("-color", "") + "-opacity", ToText(color.A));
        }
    }

    string Define(string text, string kind, string colors)
    {
        string id = $"paint{_gradients.Count}";
        // The same text shares one gradient. Its id is read back from the stored element, and the
        // new one is dropped.
        if (_gradients.TryGetValue(text, out string? known)) return Id().Match(known).Value;
        if (!Directions.TryGetValue(kind, out string? shape)) throw new FormatException($"'{kind}' is not a gradient: write {string.Join(", ", Directions.Keys)}");
        var stops = new StringBuilder();
        // Commas separate the stops, so a colour cannot contain one.
        string[] parts = colors.Split(',', StringSplitOptions.TrimEntries);
        for (int i = 0; i < parts.Length; i++)
        {
            // A colour may have a position: "gold 40%".
            string[] words = parts[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var color = palette.Parse(words.FirstOrDefault(""));
            // Without positions the stops are spread evenly: three colours get 0, 0.5 and 1. A
            // single colour gets 0, which avoids a division by zero.
            string offset = words.Length > 1 ? words[1] : ToText(parts.Length == 1 ? 0 : (float)i / (parts.Length - 1));
            stops.Append($"""<stop offset="{offset}" stop-color="{ToHex(color)}" stop-opacity="{ToText(color.A)}"/>""");
        }
        // Each direction ends with a space, so the id can follow directly, and its first word is
        // repeated as the closing tag. Adding comes last, so a wrong colour leaves no
        // half-finished gradient behind.
        _gradients.Add(text, $"""<{shape}id="{id}">{stops}</{shape[..shape.IndexOf(' ')]}>""");
        return id;
    }

    static string ToHex(Color color)
    {
        // The lowest byte is written first. The highest is left out, because opacity has its own
        // attribute.
        uint packed = color.Pack();
        return $"#{packed & 255:x2}{packed >> 8 & 255:x2}{packed >> 16 & 255:x2}";
    }

    static string ToText(float number) => number.ToString("0.###", CultureInfo.InvariantCulture);

    /// <summary>
    /// The pattern must cover the whole text, so a colour's plain name never counts as a gradient.
    /// </summary>
    [GeneratedRegex(@"^(?<kind>\w+)\((?<colors>.*)\)$")]
    private static partial Regex Gradient();

    [GeneratedRegex("(?<=id=\")\\w+")]
    private static partial Regex Id();
}
