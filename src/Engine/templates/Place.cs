/*
 * Applies the written position, size and state of an element to its node. Set goes through a fixed
 * table, asks the caller for the text of each attribute, and lets the setter in that row parse it
 * and change the node. Setters signal unreadable text with a FormatException, which Set turns into
 * a report with the expected form from the same row. Points and anchors may be written as numbers
 * or as words, and ParseWords turns the words into shares of a rectangle.
 */
using System.Numerics;
using engine.scene;

namespace engine.templates;

/// <summary>The attributes of every element: its position and size, and whether it is switched on.</summary>
static class Place
{
    /// <summary>
    /// A setter has to throw FormatException for text it cannot read; Set catches no other
    /// exception.
    /// </summary>
    delegate void Setter(Node node, string text);

    /// <summary>Applied in this order, because later ones depend on earlier ones.</summary>
    static readonly (string Name, Setter Set, string Expected)[] Attributes =
    [
        ("pivot", static (node, text) => node.Pivot = ParsePoint(text), "a pair of shares such as 0.5,1 or words such as 'top left'"),
        ("anchor", SetAnchor, "words such as 'top left', 'wide bottom' or 'fill', or one or two pairs of shares"),
        ("size", SetSize, "width and height such as 400x120, either of which may be missing"),
        ("pos", static (node, text) => node.AnchoredPosition = ParsePoint(text), "two numbers such as 0,-120"),
        ("margin", SetMargin, "one, two or four numbers for left, bottom, right and top"),
        ("scale", static (node, text) => node.Scale = ParsePoint(text), "one or two numbers"),
        ("angle", static (node, text) => node.Angle = ValueParser.Number(text), "degrees, counter-clockwise"),
        ("z", static (node, text) => node.Z = ValueParser.Number(text), "a number"),
        ("active", static (node, text) => node.ActiveSelf = bool.Parse(text), "true or false"),
    ];

    public static IEnumerable<string> Names => Attributes.Select(static attribute => attribute.Name);

    /// <summary>Applies the given attributes. Unreadable ones are reported, with the expected form.</summary>
    public static void Set(Node node, Func<string, string?> find, Action<string, string> report)
    {
        foreach (var (name, set, expected) in Attributes)
        {
            // An attribute that is not written leaves the node as it is, and a mistake in one does
            // not keep the later ones from being applied.
            if (find(name) is not { } text) continue;
            try
            {
                set(node, text);
            }
            catch (FormatException)
            {
                report(name, $"'{text}' is not a valid {name}: write {expected}");
            }
        }
    }

    /// <summary>Reads two numbers, one for both, or words for a point of a rectangle.</summary>
    public static Vector2 ParsePoint(string text)
    {
        if (!StartsWithWord(text))
        {
            // The x makes "400x120" the same as "400,120". A single number counts for both axes,
            // so "2" gives (2, 2).
            float[] numbers = ValueParser.Numbers(text.Replace('x', ','));
            return numbers.Length switch { 1 => new Vector2(numbers[0]), 2 => new Vector2(numbers[0], numbers[1]), _ => throw new FormatException() };
        }
        var (min, max) = ParseWords(text);
        // Words such as "wide top" describe a stretch from (0, 1) to (1, 1), not a point, and are
        // refused here.
        return min == max ? min : throw new FormatException();
    }

    static void SetAnchor(Node node, string text)
    {
        if (StartsWithWord(text)) (node.AnchorMin, node.AnchorMax) = ParseWords(text);
        else
        {
            float[] numbers = ValueParser.Numbers(text);
            if (numbers.Length is not (2 or 4)) throw new FormatException();
            // With two numbers, the indices from the start and from the end meet the same pair, so
            // both anchors are equal. With four, the first pair is the minimum and the second the
            // maximum.
            node.AnchorMin = new Vector2(numbers[0], numbers[1]);
            node.AnchorMax = new Vector2(numbers[^2], numbers[^1]);
        }
    }

    static void SetSize(Node node, string text)
    {
        // Starts from the present size, so that "400x" changes only the width and "x120" only the
        // height.
        var size = node.SizeDelta;
        string[] parts = text.Split('x', StringSplitOptions.TrimEntries);
        if (parts.Length > 2) throw new FormatException();
        if (parts[0] != "") size.X = ValueParser.Number(parts[0]);
        // Without an x there is only one part, which is both first and last: "400" sets width and
        // height to 400.
        if (parts[^1] != "") size.Y = ValueParser.Number(parts[^1]);
        node.SizeDelta = size;
    }

    static void SetMargin(Node node, string text)
    {
        var margin = ValueParser.ParseEdges(text);
        node.Fill(margin.X, margin.Y, margin.Z, margin.W);
    }

    /// <summary>
    /// Digits, signs and an empty text lead to the reading of numbers instead.
    /// </summary>
    static bool StartsWithWord(string text) => text.Length > 0 && char.IsLetter(text[0]);

    static (Vector2 Min, Vector2 Max) ParseWords(string text)
    {
        // Both corners start in the centre, and each word changes only its own axis: "top" gives
        // (0.5, 1) for both, "wide bottom" gives (0, 0) and (1, 0). For the same axis, the later
        // word wins. Words must be in lower case.
        Vector2 min = new(0.5f), max = min;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            switch (word)
            {
                case "left": min.X = max.X = 0; break;
                case "right": min.X = max.X = 1; break;
                case "bottom": min.Y = max.Y = 0; break;
                case "top": min.Y = max.Y = 1; break;
                case "center": break;
                case "wide": (min.X, max.X) = (0, 1); break;
                case "tall": (min.Y, max.Y) = (0, 1); break;
                case "fill": (min, max) = (Vector2.Zero, Vector2.One); break;
                default: throw new FormatException();
            }
        }
        return (min, max);
    }
}
