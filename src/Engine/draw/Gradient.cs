using System.Globalization;

namespace engine.draw;

/// <summary>A sequence of colours that blend, or change abruptly where a key says so.</summary>
public sealed class Gradient(params Gradient.Key[] keys)
{
    /// <param name="Place">0 to 1.</param>
    /// <param name="Color">The colour there.</param>
    /// <param name="IsAbrupt">Whether the previous colour stays the same up to here.</param>
    public readonly record struct Key(float Place, Color Color, bool IsAbrupt = false);

    public static Gradient White { get; } = Of(Color.White);

    /// <summary>A gradient of a single colour.</summary>
    public static Gradient Of(Color color) => new(new Key(0, color));

    public Color At(float place)
    {
        for (int i = keys.Length - 1; i >= 0; i--)
        {
            ref readonly var key = ref keys[i];
            if (place < key.Place) continue;
            if (i + 1 == keys.Length || keys[i + 1].IsAbrupt) return key.Color;
            return Color.Lerp(key.Color, keys[i + 1].Color, (place - key.Place) / (keys[i + 1].Place - key.Place));
        }
        return keys[0].Color;
    }

    /// <summary>
    /// Reads colours: commas separate those that blend, bars those that do not, as in "gold, white 0.5" or "pink | gold | mint". A position may
    /// precede a colour: "white, 0.2: gold, gold 0".
    /// </summary>
    public static Gradient Parse(string text, Func<string, Color> parseColor)
    {
        var keys = new List<Key>();
        bool isAbrupt = false;
        for (int start = 0; start <= text.Length;)
        {
            int end = text.IndexOfAny([',', '|'], start);
            if (end < 0) end = text.Length;
            string[] parts = text[start..end].Split(':');
            if (parts.Length > 2) throw new FormatException();
            float place = parts.Length == 2 ? float.Parse(parts[0], CultureInfo.InvariantCulture) : float.NaN;
            keys.Add(new Key(place, parseColor(parts[^1]), isAbrupt));
            isAbrupt = end < text.Length && text[end] == '|';
            start = end + 1;
        }
        Spread(keys);
        return new Gradient([.. keys]);
    }

    /// <summary>Distributes colours without a position evenly between those that have one.</summary>
    static void Spread(List<Key> keys)
    {
        // Abrupt colours all get the same share, the last one included.
        int steps = keys[^1].IsAbrupt ? keys.Count : Math.Max(1, keys.Count - 1);
        int known = -1;
        for (int i = 0; i < keys.Count; i++)
        {
            if (i == 0 && float.IsNaN(keys[0].Place)) keys[0] = keys[0] with { Place = 0 };
            if (i == keys.Count - 1 && i > 0 && float.IsNaN(keys[i].Place)) keys[i] = keys[i] with { Place = (float)i / steps };
            if (float.IsNaN(keys[i].Place)) continue;
            for (int between = known + 1; between < i; between++)
                keys[between] = keys[between] with { Place = float.Lerp(keys[known].Place, keys[i].Place, (float)(between - known) / (i - known)) };
            known = i;
        }
    }
}
