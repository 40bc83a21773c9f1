/*
 * Turns one material entry of a style sheet into a Material and registers it in values.Materials.
 * Read checks the name and the blend mode, then passes each remaining attribute to Set, which
 * tries numbers first, then one colour, then strips of colours. The first mistake ends the reading
 * and is returned as text, so the caller can report it with the place of the entry.
 */
using System.Numerics;
using System.Xml.Linq;
using engine.draw;

namespace engine.templates;

/// <summary>
/// Reads the materials of pictures from the styles. A property is a number, up to four of them, a colour, or strips of
/// colours with semicolons between them.
/// <code>
/// &lt;material name="disabled" _EffectAmount="1" /&gt;
/// &lt;material name="pieces" shader="palette" _Palette="navy green white; navy blue white" /&gt;
/// </code>
/// </summary>
static class MaterialReader
{
    /// <summary>Returns a description of the mistake, or null.</summary>
    public static string? Read(XElement entry, ValueParser values)
    {
        string name = entry.Attribute("name")!.Value;
        if (values.Materials.ContainsKey(name)) return $"the material '{name}' exists already";
        var blend = Blend.Normal;
        if (entry.Attribute("blend") is { } written && !Enum.TryParse(written.Value, ignoreCase: true, out blend))
            return $"'{written.Value}' is not a blend mode: {string.Join(", ", Enum.GetNames<Blend>())}";
        var material = new Material(name, entry.Attribute("shader")?.Value ?? Material.Common) { Blend = blend };
        foreach (var attribute in entry.Attributes())
        {
            string property = attribute.Name.LocalName;
            // These three are dealt with above; what remains is a property and needs an underscore
            // in front.
            if (property is "name" or "shader" or "blend") continue;
            if (!property.StartsWith('_')) return $"a material has no '{property}'; its properties begin with an underscore";
            if (!Set(material, property, attribute.Value, values)) return $"'{attribute.Value}' is neither a number, a colour nor a list of colours";
        }
        // Registered only after each property has been read, so an entry with a mistake leaves no
        // half-filled material behind.
        values.Materials.Add(name, material);
        return null;
    }

    static bool Set(Material material, string property, string text, ValueParser values)
    {
        // The order decides what a text means: strips are tried last, because a single colour
        // would also pass as one strip of one colour.
        if (ReadNumbers(text) is { } numbers) material.Set(property, numbers);
        else if (ReadColor(text) is { } color) material.Set(property, color);
        else
        {
            // "navy green white; navy blue white" gives two strips of three colours. A semicolon
            // at the end leaves an empty strip, which the next line rejects.
            var strips = text.Split(';').Select(strip => strip.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadColor).ToArray()).ToArray();
            if (strips.Any(static strip => strip.Length == 0 || strip.Contains(null))) return false;
            material.Set(property,
                ColorStrips.Create($"{material.Name} {property}", strips.Select(static strip => strip.Select(static c => c!.Value).ToArray()).ToArray()));
        }
        return true;

        // TryParse returns null on success and a description otherwise, hence the comparison.
        Color? ReadColor(string word) => values.TryParse(typeof(Color), word, out object? value) == null ? (Color?)value : null;
    }

    static Vector4? ReadNumbers(string text)
    {
        // Components without a number stay 0: "0.5 2" gives (0.5, 2, 0, 0).
        var result = Vector4.Zero;
        string[] words = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is 0 or > 4) return null;
        for (int i = 0; i < words.Length; i++)
        {
            if (!float.TryParse(words[i], System.Globalization.CultureInfo.InvariantCulture, out float number)) return null;
            result[i] = number;
        }
        return result;
    }
}
