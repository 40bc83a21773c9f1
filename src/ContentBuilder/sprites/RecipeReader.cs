/*
 * Turns one XML recipe file into a list of sprite recipes. The root's attributes become defaults,
 * and ReadAll walks the elements below it, passing these defaults and the current loop parameters
 * down; loops call ReadAll again with more parameters. ReadSprite and ReadPictures override the
 * defaults with their own attributes, have the drawing writer produce the SVG of each layer and
 * hand the result to Add, which checks it and collects it. Mistakes go to the report with file and
 * line, and reading continues, so one run can show several of them.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace builder.sprites;

/// <summary>The sprites of one recipe file, which share an atlas name.</summary>
/// <param name="IsClosed">Whether their names only need to be unique within the file.</param>
public sealed record RecipeFile(string Atlas, bool IsClosed, IReadOnlyList<SpriteRecipe> Sprites);

/// <summary>Reads recipes of sprites; <c>content/sprites/README.md</c> describes the format.</summary>
public sealed class RecipeReader
{
    static readonly Dictionary<string, string> NoParameters = [];

    readonly string _file;
    readonly Report _report;
    readonly Palette _palette;
    readonly DrawingWriter _drawings;
    readonly List<SpriteRecipe> _sprites = [];

    RecipeReader(string file, Palette palette, Shapes shapes, PictureSet pictures, Report report)
    {
        _file = file;
        _report = report;
        _palette = palette;
        // The writer gets this reader's Report method, so that its messages also carry the file
        // and the line of the element concerned.
        _drawings = new DrawingWriter(palette, shapes, pictures, Report);
    }

    /// <summary>
    /// Returns null if the file cannot be loaded. A recipe with mistakes still gives a result,
    /// which lacks the sprites that Add turned down.
    /// </summary>
    public static RecipeFile? Read(string file, Palette palette, Shapes shapes, PictureSet pictures, Report report)
    {
        if (Xml.Load(file, report) is not { } root) return null;
        var reader = new RecipeReader(file, palette, shapes, pictures, report);
        // The nameless recipe without size or layers is only a base for defaults; Add refuses
        // sprites that still lack these. "closed" is named here so that it does not count as an
        // unknown attribute, and is read separately below.
        var defaults = reader.ReadAttributes(root, new SpriteRecipe("", Vector2.Zero, [], Effects.None), NoParameters, "closed");
        reader.ReadAll(root, defaults, NoParameters);
        return new RecipeFile(Path.GetFileNameWithoutExtension(file), root.Attribute("closed")?.Value == "true", reader._sprites);
    }

    void ReadAll(XElement source, SpriteRecipe defaults, IReadOnlyDictionary<string, string> parameters)
    {
        foreach (var element in source.Elements())
        {
            switch (element.Name.LocalName)
            {
                case "sprite": ReadSprite(element, defaults, parameters); break;
                case "pictures": ReadPictures(element, defaults, parameters); break;
                case "for": ReadLoop(element, defaults, parameters); break;
                default: Report(element, $"<{element.Name}> was found where <sprite>, <pictures> or <for> was expected"); break;
            }
        }
    }

    /// <summary>Repeats the contents for every value in the lists of its attributes, which are read in parallel.</summary>
    void ReadLoop(XElement source, SpriteRecipe defaults, IReadOnlyDictionary<string, string> parameters)
    {
        // The lists are filled with the parameters of the outer loops, so an inner list can depend
        // on an outer value, but not on another list of the same element.
        var lists = source.Attributes().ToDictionary(static list => list.Name.LocalName,
            list => _drawings.Fill(list.Value, parameters, list).Split(' ', StringSplitOptions.RemoveEmptyEntries));
        // Without attributes the count is 0, and the contents are not read at all.
        int count = lists.Values.Select(static list => list.Length).DefaultIfEmpty().Max();
        if (lists.Values.Any(list => list.Length != count))
        {
            Report(
                source, $"the lists of a <for> are equally long, but {string.Join(", ", lists.Select(static list => $"{list.Key} has {list.Value.Length}"))}");
            return;
        }
        for (int i = 0; i < count; i++)
        {
            // Each round works on a copy, so its values hide outer ones of the same name without
            // changing them for later siblings. With i="1 2" and c="red blue", the rounds see 1
            // with red, then 2 with blue.
            var inner = new Dictionary<string, string>(parameters);
            foreach (var (name, values) in lists) inner[name] = values[i];
            ReadAll(source, defaults, inner);
        }
    }

    void ReadSprite(XElement source, SpriteRecipe defaults, IReadOnlyDictionary<string, string> parameters)
    {
        var recipe = ReadAttributes(source, defaults, parameters, "name", "picture");
        var layers = new List<Layer>();
        // The picture from the attribute comes first and so lies below the drawings of the child
        // elements, because layers are painted in list order.
        if (source.Attribute("picture") is { } picture)
            layers.Add(new Layer(_drawings.Write(FillWith(source, recipe.Size, picture.Value), parameters), Effects.None));
        foreach (var drawing in source.Elements())
        {
            // Effects on a child start from none and apply to its layer alone. Those of the
            // sprite, inherited ones included, stay in the recipe and are applied to all layers
            // together.
            var effects = Effects.None;
            foreach (var attribute in drawing.Attributes())
                if (Effects.Attributes.Contains(attribute.Name.LocalName)) effects = ReadEffect(effects, attribute, parameters);
            layers.Add(new Layer(_drawings.Write(drawing, parameters), effects));
        }
        Add(source, recipe with { Layers = layers }, _drawings.Fill(source.Attribute("name")?.Value ?? "", parameters, source));
    }

    /// <summary>Reads a list of ready pictures that are used unchanged: "coin heart=red-heart".</summary>
    void ReadPictures(XElement source, SpriteRecipe defaults, IReadOnlyDictionary<string, string> parameters)
    {
        var recipe = ReadAttributes(source, defaults, parameters);
        foreach (string entry in _drawings.Fill(source.Value, parameters, source).Split([' ', '\n', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            // "heart=red-heart" gives the sprite heart with the picture red-heart. In "coin" the
            // first and last part are the same, so it serves as both names.
            string[] names = entry.Split('=');
            string drawing = _drawings.Write(FillWith(source, recipe.Size, names[^1]), parameters);
            Add(source, recipe with { Layers = [new Layer(drawing, Effects.None)] }, names[0]);
        }
    }

    /// <summary>
    /// All sprites pass through here, whether they come from a single element or a list. File and
    /// line are stored with the recipe, so that it can be traced back to its source.
    /// </summary>
    void Add(XElement source, SpriteRecipe recipe, string name)
    {
        if (name == "") Report(source, "a sprite needs a name");
        else if (recipe.Size.X <= 0 || recipe.Size.Y <= 0) Report(source, $"'{name}' needs a size such as 120x80");
        else if (recipe.Layers.Count == 0) Report(source, $"'{name}' draws nothing");
        else _sprites.Add(recipe with { Name = name, File = _file, Line = source.Line });
    }

    /// <summary>Creates a picture that fills the whole size.</summary>
    static XElement FillWith(XElement source, Vector2 size, string picture)
    {
        // A size of 120x80 gives the centre "60,40" and the size 80: the shorter side decides, so
        // the picture fits inside. The invariant culture matters because a decimal comma would be
        // confused with the comma between the coordinates.
        var element = new XElement("picture", new XAttribute("name", picture),
            new XAttribute("at", string.Create(CultureInfo.InvariantCulture, $"{size.X / 2},{size.Y / 2}")),
            new XAttribute("size", Math.Min(size.X, size.Y).ToString(CultureInfo.InvariantCulture)));
        // Messages then refer to the line of the sprite.
        element.AddAnnotation(source);
        return element;
    }

    /// <summary>
    /// Returns a copy of the given recipe with the element's attributes laid over it. An attribute
    /// that is invalid or unknown is reported and leaves the inherited value in place. Names in
    /// others belong to the caller and are skipped.
    /// </summary>
    SpriteRecipe ReadAttributes(XElement source, SpriteRecipe recipe, IReadOnlyDictionary<string, string> parameters, params string[] others)
    {
        foreach (var attribute in source.Attributes())
        {
            string name = attribute.Name.LocalName, text = _drawings.Fill(attribute.Value, parameters, attribute);
            if (others.Contains(name)) continue;
            try
            {
                switch (name)
                {
                    case "size":
                        // "120x80" becomes two numbers. A single number such as "64" is both first
                        // and last, which makes a square.
                        float[] size = Numbers(text.Replace('x', ' '), 1, 2);
                        recipe = recipe with { Size = new Vector2(size[0], size[^1]) };
                        break;
                    case "border": recipe = recipe with { Border = ReadBorder(Numbers(text, 1, 2, 4)) }; break;
                    case "pivot":
                        float[] pivot = Numbers(text, 2);
                        recipe = recipe with { Pivot = new Vector2(pivot[0], pivot[1]) };
                        break;
                    case "density": recipe = recipe with { Density = (int)Numbers(text, 1)[0] }; break;
                    case "alone": recipe = recipe with { StandsAlone = text == "true" }; break;
                    case "page": recipe = recipe with { Page = text }; break;
                    case var _ when Effects.Attributes.Contains(name):
                        // Effects build on the inherited ones, attribute by attribute. ReadEffect
                        // takes the attribute itself, since it fills in the parameters and reports
                        // format mistakes on its own.
                        recipe = recipe with { Effects = ReadEffect(recipe.Effects, attribute, parameters) };
                        break;
                    default:
                        string[] known = [.. others, "size", "border", "pivot", "density", "alone", "page", .. Effects.Attributes];
                        Report(attribute, $"<{source.Name}> has no '{name}'; it has {string.Join(", ", known)}");
                        break;
                }
            }
            catch (FormatException failure)
            {
                Report(attribute, $"'{text}' is not a valid {name}: {failure.Message}");
            }
        }
        return recipe;
    }

    Effects ReadEffect(Effects effects, XAttribute attribute, IReadOnlyDictionary<string, string> parameters)
    {
        try
        {
            return effects.With(attribute.Name.LocalName, _drawings.Fill(attribute.Value, parameters, attribute), _palette);
        }
        catch (FormatException failure)
        {
            Report(attribute, failure.Message);
            return effects;
        }
    }

    /// <summary>
    /// The order is left, bottom, right, top. One number holds for all edges; "12,8" means 12 at
    /// left and right, 8 at bottom and top. Numbers has already refused other counts than 1, 2 and
    /// 4.
    /// </summary>
    static Vector4 ReadBorder(float[] numbers) => numbers.Length switch
    {
        1 => new Vector4(numbers[0]),
        2 => new Vector4(numbers[0], numbers[1], numbers[0], numbers[1]),
        _ => new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]),
    };

    /// <summary>
    /// Words that are not numbers become NaN, so that one check covers them all. A wrong count,
    /// including that of an empty text, throws a FormatException, which ReadAttributes reports.
    /// </summary>
    static float[] Numbers(string text, params int[] counts)
    {
        float[] numbers = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(static word =>
            float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number : float.NaN).ToArray();
        return counts.Contains(numbers.Length) && !numbers.Any(float.IsNaN)
            ? numbers
            : throw new FormatException($"{string.Join(" or ", counts)} numbers were expected");
    }

    void Report(XObject place, string text)
    {
        // An element made by FillWith has no line of its own, so the sprite's element that was
        // attached to it is used instead.
        var source = place is XElement element && element.Annotation<XElement>() is { } origin ? origin : place;
        _report.Add(_file, source.Line, text);
    }
}
