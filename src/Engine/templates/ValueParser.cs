/*
 * Turns the text of views into typed values through a table from type to parse function. The
 * constructor fills the table, and later calls of Add and AddValue extend it or replace entries.
 * TryParse uses the enum parser or the table entry and turns a null result or a parse exception
 * into a message. Colors and Materials are looked up while parsing, so names must be in them
 * before values that use them are read. Types should pass Knows first, because TryParse does not
 * catch the exception for a missing entry.
 */
using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.particles;
using engine.tweens;

namespace engine.templates;

/// <summary>Converts values in views. Pictures, fonts and other assets are referred to by name.</summary>
public sealed class ValueParser
{
    static readonly char[] Separators = [' ', ',', ';'];

    readonly Dictionary<Type, Func<string, object?>> _parsers = [];

    public ValueParser()
    {
        // The key is each function's return type, so the order of these calls does not matter, but
        // a second function for one type replaces the first.
        Add<string>(static text => text);
        AddValue(static text => bool.Parse(text));
        AddValue(static text => int.Parse(text, CultureInfo.InvariantCulture));
        AddValue(static text => long.Parse(text, CultureInfo.InvariantCulture));
        AddValue(static text => Number(text));
        AddValue(static text => double.Parse(text, CultureInfo.InvariantCulture));
        AddValue(Place.ParsePoint);
        AddValue(ParseTriple);
        AddValue(ParseEdges);
        AddValue(ParseColor);
        AddValue(ParseRange);
        AddValue(Burst.Parse);
        AddValue(ParseFill);
        Add(ParseCurve);
        Add(text => Gradient.Parse(text, ParseColor));
        // Engine.Current is read when a name is parsed, not here, so the parser can be constructed
        // before the engine is set.
        Add(static name => Engine.Current.Texts.FindFont(name));
        Add(static name => Engine.Current.Texts.FindMaterial(name));
        Add(name => Materials.GetValueOrDefault(name));
    }

    public Dictionary<string, Color> Colors { get; } = new() { ["white"] = Color.White, ["black"] = Color.Black };

    /// <summary>Materials for pictures, by name.</summary>
    public Dictionary<string, Material> Materials { get; } = [];

    /// <summary>Registers a type that is read from text; the function returns null for an unknown name.</summary>
    public void Add<T>(Func<string, T?> parse) where T : class => _parsers[typeof(T)] = parse;

    /// <summary>
    /// The wrapping lambda boxes the result: a function returning a struct does not convert to one
    /// returning object, while Add can store its function directly.
    /// </summary>
    public void AddValue<T>(Func<string, T> parse) where T : struct => _parsers[typeof(T)] = text => parse(text);

    public bool Knows(Type type) => _parsers.ContainsKey(Bare(type)) || Bare(type).IsEnum;

    /// <summary>Returns the expected form if the text is not such a value; null on success.</summary>
    public string? TryParse(Type type, string text, out object? value)
    {
        type = Bare(type);
        try
        {
            // Spaces become commas, the form in which Enum.Parse combines several names, so "Left
            // Top" is read as "Left,Top".
            value = type.IsEnum ? Enum.Parse(type, text.Replace(' ', ','), ignoreCase: true) : _parsers[type](text);
            return value == null ? $"there is no {type.Name} '{text}'" : null;
        }
        catch (Exception failure) when (failure is FormatException or ArgumentException or OverflowException)
        {
            value = null;
            return $"'{text}' is not {Describe(type)}";
        }
    }

    /// <summary>
    /// Commas are not accepted inside a number, whatever the locale, so "1,5" fails here, while
    /// Numbers splits it into 1 and 5.
    /// </summary>
    internal static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    /// <summary>
    /// Empty text gives an empty array, which the patterns of the callers reject by its length.
    /// </summary>
    internal static float[] Numbers(string text) =>
        text.Split(Separators, StringSplitOptions.RemoveEmptyEntries).Select(Number).ToArray();

    /// <summary>One number for all edges, two for sides and for bottom and top, or left, bottom, right, top.</summary>
    internal static Vector4 ParseEdges(string text) => Numbers(text) switch
    {
        [var all] => new Vector4(all),
        [var x, var y] => new Vector4(x, y, x, y),
        [var left, var bottom, var right, var top] => new Vector4(left, bottom, right, top),
        _ => throw new FormatException(),
    };

    static Vector3 ParseTriple(string text) => Numbers(text) is [var x, var y, var z] ? new Vector3(x, y, z) : throw new FormatException();

    static FloatRange ParseRange(string text) => Numbers(text) switch
    {
        [var value] => value,
        [var min, var max] => new FloatRange(min, max),
        _ => throw new FormatException(),
    };

    Color ParseColor(string text)
    {
        // A named colour may be made more transparent: "gold 0.5".
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is 0 or > 2) throw new FormatException();
        // The table comes first, so a name in Colors hides whatever Color.Parse would make of the
        // same text.
        var color = Colors.TryGetValue(parts[0], out var named) ? named : Color.Parse(parts[0]);
        return parts.Length == 2 ? color.WithAlpha(Number(parts[1])) : color;
    }

    /// <summary>
    /// Words may come in any order, and a later one of the same kind wins: "backwards 0.25" turns
    /// Clockwise off and sets Amount to 0.25. Empty text leaves the full fill.
    /// </summary>
    static SpriteFill ParseFill(string text)
    {
        var fill = SpriteFill.Full;
        foreach (string word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // Enum.TryParse also accepts digits, so without the test of the first character "1"
            // could set Kind instead of Amount. A word that matches nothing ends in Number, whose
            // FormatException TryParse reports.
            if (Enum.TryParse(word, ignoreCase: true, out FillKind kind) && !char.IsDigit(word[0])) fill = fill with { Kind = kind };
            else if (Enum.TryParse(word, ignoreCase: true, out FillOrigin origin) && !char.IsDigit(word[0])) fill = fill with { Origin = origin };
            else if (word == "backwards") fill = fill with { Clockwise = false };
            else fill = fill with { Amount = Number(word) };
        }
        return fill;
    }

    /// <summary>Keys with time and value, and the slope if it is not level: "0,0 0.5,1.2,0 1,1".</summary>
    static Curve ParseCurve(string text) => new(text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static key => Numbers(key) switch
    {
        [var time, var value] => new Curve.Key(time, value),
        [var time, var value, var slope] => new Curve.Key(time, value, slope, slope),
        _ => throw new FormatException(),
    }).ToArray());

    static Type Bare(Type type) => Nullable.GetUnderlyingType(type) ?? type;

    /// <summary>
    /// Types without a case here, such as those registered later, are described by their name
    /// alone.
    /// </summary>
    static string Describe(Type type) => type switch
    {
        { IsEnum: true } => $"one of {string.Join(", ", Enum.GetNames(type))}",
        _ when type == typeof(bool) => "true or false",
        _ when type == typeof(int) || type == typeof(long) => "a whole number",
        _ when type == typeof(float) || type == typeof(double) => "a number",
        _ when type == typeof(Vector2) => "a pair such as 10,20 or a point such as 'top left'",
        _ when type == typeof(Vector3) => "three numbers such as 10,20,30",
        _ when type == typeof(Vector4) => "one, two or four numbers for left, bottom, right and top",
        _ when type == typeof(Color) => "a colour: #rrggbb, #rrggbbaa or a name from the styles",
        _ when type == typeof(FloatRange) => "a number or a range such as 0.5 1.2",
        _ when type == typeof(Burst) => "a number of particles such as 30, or 0.2:30 for a later burst",
        _ when type == typeof(Gradient) => "a gradient such as 'gold, white 0.5' or 'pink | gold'",
        _ when type == typeof(Curve) => "a curve: keys of time and value such as 0,0 1,1",
        _ => $"a {type.Name}",
    };
}
