using System.Xml.Linq;
using engine.text;

namespace engine.templates;

/// <summary>
/// Reads the looks of letters from the styles. Widths and distances are shares of the letter size.
/// <code>
/// &lt;letters name="Green" face="white" outline="green-deep 0.1" depth="0.06" /&gt;
/// &lt;letters name="Gold" face="white gold" shadow="black/0.5 0,-0.08 0.05" glow="gold 0.2" /&gt;
/// </code>
/// </summary>
static class LettersReader
{
    /// <summary>Returns a description of the mistake, or null.</summary>
    public static string? Read(XElement entry, ValueParser values)
    {
        var material = new TextMaterial(entry.Attribute("name")!.Value);
        foreach (var attribute in entry.Attributes())
        {
            string[] words = attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            try
            {
                switch (attribute.Name.LocalName)
                {
                    case "name": break;
                    // From the upper edge to the base line.
                    case "face": material = material with { Face = ReadColor(words[0]), LowerFace = words.Length > 1 ? ReadColor(words[1]) : null }; break;
                    case "outline": material = material with { Outline = ReadColor(words[0]), OutlineWidth = ValueParser.Number(words[1]) }; break;
                    case "depth": material = material with { Depth = ValueParser.Number(words[0]) }; break;
                    case "glow": material = material with { Glow = ReadColor(words[0]), GlowWidth = ValueParser.Number(words[1]) }; break;
                    case "shadow":
                        material = material with
                        {
                            Shadow = ReadColor(words[0]), ShadowOffset = Place.ParsePoint(words[1]),
                            ShadowSoftness = words.Length > 2 ? ValueParser.Number(words[2]) : 0,
                        };
                        break;
                    default: return $"letters have no '{attribute.Name}'; they have name, face, outline, depth, shadow, glow";
                }
            }
            catch (Exception failure) when (failure is FormatException or IndexOutOfRangeException)
            {
                return $"'{attribute.Value}' is not a valid {attribute.Name} of letters";
            }
        }
        Engine.Current.Texts.Add(material);
        return null;

        Color ReadColor(string word)
        {
            string[] parts = word.Split('/');
            return values.TryParse(typeof(Color), string.Join(' ', parts), out object? color) == null ? (Color)color! : throw new FormatException();
        }
    }
}
