/*
 * Collects named colours from the XML files of a folder and turns colour texts into colours. Read
 * fills the table once, on top of white and black, which are all there is if the folder is
 * missing. TryParse then looks texts up in that table, and Parse wraps it for callers that want a
 * FormatException instead of false.
 */
using System.Xml;
using engine;

namespace builder.sprites;

/// <summary>The named colours of the styles, for views and pictures.</summary>
public sealed class Palette
{
    readonly Dictionary<string, Color> _colors = new() { ["white"] = Color.White, ["black"] = Color.Black };

    public static Palette Read(string folder, Report report)
    {
        var palette = new Palette();
        if (!Directory.Exists(folder)) return palette;
        // Sorting makes the result independent of the file system's order: where a name is given
        // twice, the later entry wins.
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            if (Xml.Load(file, report) is not { } root) continue;
            foreach (var entry in root.Elements("color"))
                if (entry.Attribute("name") is { } name && Color.TryParse(entry.Attribute("value")?.Value, out var color)) palette._colors[name.Value] = color;
                else report.Add(file, ((IXmlLineInfo)entry).LineNumber, "a colour has a name and a value of the form #rrggbb");
        }
        return palette;
    }

    public bool TryParse(string text, out Color color)
    {
        string[] parts = text.Trim().Split('/');
        bool isKnown = _colors.TryGetValue(parts[0], out color) || parts[0].StartsWith('#') && Color.TryParse(parts[0], out color);
        if (!isKnown || parts.Length > 2) return false;
        if (parts.Length == 1) return true;
        bool isShare = float.TryParse(parts[1], System.Globalization.CultureInfo.InvariantCulture, out float alpha);
        // The share multiplies the colour's own opacity. An unreadable share leaves alpha at 0, so
        // the colour only counts when true is returned.
        color = color.WithAlpha(color.A * alpha);
        return isShare;
    }

    /// <summary>Reads a name or #rrggbb, optionally with an opacity: "gold/0.5".</summary>
    public Color Parse(string text) =>
        TryParse(text, out var color)
            ? color
            : throw new FormatException($"'{text}' is not a colour: write #rrggbb, a name from content/styles, or either with an opacity such as gold/0.5");
}
