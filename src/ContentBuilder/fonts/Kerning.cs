using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace builder.fonts;

/// <summary>Pairs of letters that need more or less distance than their widths provide.</summary>
static class Kerning
{
    /// <summary>Smaller values, as a share of the letter size, are invisible.</summary>
    const float Least = 0.004f;

    public static List<KeyValuePair<(Rune, Rune), float>> Find(string file, IEnumerable<Rune> characters)
    {
        using var blob = Blob.FromFile(file);
        using var face = new Face(blob, 0);
        using var font = new Font(face);
        font.GetScale(out int size, out _);
        using var buffer = new Buffer();

        // Rare letters are not worth the thousands of additional pairs.
        var letters = characters.Where(static one => one.Value < 0x100 && !Rune.IsWhiteSpace(one) || IsCyrillic(one)).ToArray();
        var widths = letters.ToDictionary(static letter => letter, letter => Measure(letter));
        var pairs = new List<KeyValuePair<(Rune, Rune), float>>();
        foreach (var left in letters)
            foreach (var right in letters)
            {
                // Pairs across scripts do not occur in words.
                if (Rune.IsLetter(left) && Rune.IsLetter(right) && IsCyrillic(left) != IsCyrillic(right)) continue;
                float shift = (float)(Measure(left, right) - widths[left] - widths[right]) / size;
                if (Math.Abs(shift) >= Least) pairs.Add(new((left, right), shift));
            }
        return pairs;

        int Measure(params ReadOnlySpan<Rune> text)
        {
            buffer.ClearContents();
            buffer.ContentType = ContentType.Unicode;
            foreach (var letter in text) buffer.Add(letter.Value, 0);
            buffer.GuessSegmentProperties();
            font.Shape(buffer);
            int width = 0;
            foreach (var position in buffer.GetGlyphPositionSpan()) width += position.XAdvance;
            return width;
        }
    }

    static bool IsCyrillic(Rune letter) => letter.Value is >= 0x410 and <= 0x451;
}
