/*
 * Turns a text into a list of pieces for characters, sprites and gaps, each with the style in
 * force at its place. Read offers what stands between brackets to TryTag, which hands it to
 * TryOpen or TryClose; these change the stacks and counters or add a piece, and GetStyle combines
 * the stack tops into the next style. Each piece keeps its index in the text, from which Label
 * finds caret positions. Read does not reset the stacks, so each text needs a new reader.
 */
using System.Globalization;
using System.Text;

namespace engine.text;

/// <summary>
/// Reads the tags of a text. Each kind of tag has its own stack, so tags may close in any order. A closing tag without an opening one is ignored;
/// unknown tags are printed.
/// </summary>
sealed class TagReader(TextAssets assets, Font font)
{
    readonly Stack<(Font Font, TextMaterial? Material)> _fonts = new();
    readonly Stack<Color> _colors = new();
    readonly Stack<float> _sizes = new();
    readonly Stack<(float Value, bool InSizes)> _rises = new();
    readonly Stack<float> _pitches = new();
    readonly Stack<string> _links = new();
    int _bold, _together;
    List<TextPiece> _pieces = [];

    public List<TextPiece> Read(string text, bool withTags)
    {
        _pieces = new List<TextPiece>(text.Length);
        var style = GetStyle();
        for (int i = 0; i < text.Length;)
        {
            // If the tag is refused, only its '<' is printed and reading goes on behind it, so in
            // "<a <b>" the inner tag still takes effect. Without a '>' the index is -1, and the
            // bracket is printed too.
            if (withTags && text[i] == '<' && text.IndexOf('>', i) is var end and > 0 && TryTag(text.AsSpan(i + 1, end - i - 1), i))
            {
                i = end + 1;
                style = GetStyle();
                continue;
            }
            // A surrogate pair gives one piece and a length of 2; an unpaired surrogate gives the
            // replacement character and a length of 1, so the loop still moves on.
            Rune.DecodeFromUtf16(text.AsSpan(i), out var character, out int length);
            // Replaced only after the test for tags, so this bracket cannot open one.
            if (character.Value == RichText.LiteralBracket) character = new Rune('<');
            if (character.Value != '\r') _pieces.Add(new TextPiece(i, character, null, 0, false, style));
            i += length;
        }
        return _pieces;
    }

    TextStyle GetStyle()
    {
        var (current, material) = _fonts.TryPeek(out var named) ? named : (font, null);
        // Bold is applied after the font is chosen, so the two tags may nest either way; a font
        // without a bold version stays as it is.
        if (_bold > 0 && current.Bold != null) current = current.Bold;
        var (rise, inSizes) = _rises.TryPeek(out var top) ? top : default;
        // A size of 1 equals 100%, and only the top entry counts, so nested sizes are not
        // multiplied. The rise fills one of two places: 0.5em gives 0.5 and 0, while 12 gives 0
        // and 12.
        return new TextStyle(current, material, _colors.TryPeek(out var color) ? color : null, _sizes.TryPeek(out float size) ? size : 1,
            inSizes ? rise : 0, inSizes ? 0 : rise, _pitches.TryPeek(out float pitch) ? pitch : 0, _together > 0,
            _links.TryPeek(out var link) ? link : null);
    }

    bool TryTag(ReadOnlySpan<char> tag, int source)
    {
        bool closes = tag.StartsWith("/");
        if (closes) tag = tag[1..];
        int nameEnd = tag.IndexOfAny('=', ' ');
        var name = nameEnd < 0 ? tag : tag[..nameEnd];
        var value = nameEnd < 0 ? "" : tag[(nameEnd + 1)..];
        return closes ? TryClose(name) : TryOpen(name, value, source);
    }

    /// <summary>
    /// Returns true even if nothing was open, so that a stray closing tag vanishes instead of being
    /// printed.
    /// </summary>
    bool TryClose(ReadOnlySpan<char> name)
    {
        switch (name)
        {
            case "font": _fonts.TryPop(out _); break;
            case "color": _colors.TryPop(out _); break;
            case "size": _sizes.TryPop(out _); break;
            case "voffset": _rises.TryPop(out _); break;
            case "mspace": _pitches.TryPop(out _); break;
            case "link": _links.TryPop(out _); break;
            // Without the lower limit of 0, a stray closing tag would cancel the next opening one.
            case "b": _bold = Math.Max(0, _bold - 1); break;
            case "nobr": _together = Math.Max(0, _together - 1); break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// A tag whose value cannot be read falls through to the default and is printed, except for
    /// font and sprite, which accept any value.
    /// </summary>
    bool TryOpen(ReadOnlySpan<char> name, ReadOnlySpan<char> value, int source)
    {
        switch (name)
        {
            case "b": _bold++; return true;
            case "nobr": _together++; return true;
            case "br": Add(new Rune('\n'), source); return true;
            case "font": return TryFont(value);
            case "sprite": return TrySprite(value, source);
            case "link": _links.Push(Unquoted(value).ToString()); return true;
            case "color" when TryColor(Unquoted(value), out var color): _colors.Push(color); return true;
            case "size" when TryLength(value, out float size, out var unit):
                // The sign tells the unit: 120% is kept as 1.2 and 1.5em as 1.5, both factors,
                // while 24 becomes -24 for a size in units.
                _sizes.Push(unit == '%' ? size / 100 : unit == 'e' ? size : -size);
                return true;
            case "voffset" when TryLength(value, out float rise, out var unit): _rises.Push((rise, unit == 'e')); return true;
            case "mspace" when TryLength(value, out float pitch, out _): _pitches.Push(pitch); return true;
            case "space" when TryLength(value, out float gap, out var unit):
                _pieces.Add(new TextPiece(source, default, null, gap, unit == 'e', GetStyle()));
                return true;
            default: return false;
        }
    }

    void Add(Rune character, int source) => _pieces.Add(new TextPiece(source, character, null, 0, false, GetStyle()));

    bool TryFont(ReadOnlySpan<char> value)
    {
        string fontName = FirstValue(value).ToString();
        string? materialName = Attribute(value, "material");
        var (current, material) = _fonts.TryPeek(out var top) ? top : (font, null);
        if (assets.FindFont(fontName) is { } found) current = found;
        if (materialName != null)
        {
            material = assets.FindMaterial(materialName);
            if (material == null) Log.Warning($"There is no text material '{materialName}'");
        }
        // Pushed even if neither name was found, so that the closing tag removes this entry and
        // not an outer one.
        _fonts.Push((current, material));
        return true;
    }

    /// <summary>
    /// Takes "3" for sprite 3 of the default list, or a list name with an index attribute; a
    /// missing or unreadable index gives 0.
    /// </summary>
    bool TrySprite(ReadOnlySpan<char> value, int source)
    {
        var first = FirstValue(value);
        string list = TextAssets.DefaultSprites;
        if (!int.TryParse(first, NumberStyles.Integer, CultureInfo.InvariantCulture, out int index))
        {
            list = first.ToString();
            _ = int.TryParse(Attribute(value, "index"), NumberStyles.Integer, CultureInfo.InvariantCulture, out index);
        }
        if (assets.FindSprite(list, index) is { } sprite)
            _pieces.Add(new TextPiece(source, new Rune('\ufffc'), sprite, 0, false, GetStyle()));
        else Log.Warning($"There is no text sprite {index} in '{list}'");
        return true;
    }

    /// <summary>Returns the value directly after the tag's name, before further attributes.</summary>
    static ReadOnlySpan<char> FirstValue(ReadOnlySpan<char> value)
    {
        value = value.TrimStart();
        if (value.StartsWith("\""))
        {
            int end = value[1..].IndexOf('"');
            return end < 0 ? value[1..] : value.Slice(1, end);
        }
        int blank = value.IndexOf(' ');
        return blank < 0 ? value : value[..blank];
    }

    static string? Attribute(ReadOnlySpan<char> value, string name)
    {
        int start = value.IndexOf(name + "=");
        return start < 0 ? null : FirstValue(value[(start + name.Length + 1)..]).ToString();
    }

    static ReadOnlySpan<char> Unquoted(ReadOnlySpan<char> value) => value.Trim().Trim('"');

    /// <summary>Reads "120%", "0.5em" or "12"; the unit is '%', 'e' or none.</summary>
    static bool TryLength(ReadOnlySpan<char> value, out float length, out char unit)
    {
        value = Unquoted(value);
        // The number ends with the last digit: "120%" gives 3 and '%', "0.5em" gives 3 and 'e'.
        // Without a digit the number is empty, and parsing fails.
        int digits = value.LastIndexOfAnyInRange('0', '9') + 1;
        unit = digits == value.Length ? '\0' : value[digits] == '%' ? '%' : 'e';
        return float.TryParse(value[..digits], NumberStyles.Float, CultureInfo.InvariantCulture, out length);
    }

    /// <summary>
    /// These names are fixed and separate from the colours of ValueParser; for one that is not
    /// listed the result is false, and the tag is printed.
    /// </summary>
    static bool TryColor(ReadOnlySpan<char> value, out Color color)
    {
        if (value.StartsWith("#")) return Color.TryParse(value, out color);
        (bool known, color) = value switch
        {
            "white" => (true, new Color(1, 1, 1)),
            "black" => (true, new Color(0, 0, 0)),
            "red" => (true, new Color(0.94f, 0.21f, 0.35f)),
            "green" => (true, new Color(0.18f, 0.64f, 0.18f)),
            "blue" => (true, new Color(0.11f, 0.51f, 0.82f)),
            "yellow" => (true, new Color(1, 0.83f, 0.42f)),
            "orange" => (true, new Color(0.94f, 0.5f, 0.1f)),
            "purple" => (true, new Color(0.58f, 0.4f, 0.94f)),
            "brown" => (true, new Color(0.42f, 0.2f, 0.09f)),
            "grey" or "gray" => (true, new Color(0.5f, 0.5f, 0.5f)),
            _ => (false, default),
        };
        return known;
    }
}
