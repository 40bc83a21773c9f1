/*
 * Reads the style files and answers which attributes a list of style names stands for. Read parses
 * each file and passes its entries to Add; FindProblem checks them and stores colours, materials,
 * letters and pictures on the way, while Add itself keeps the styles. Mistakes are collected with
 * file and line, and reading goes on with the next entry. The order of files and entries matters,
 * because a style may only build on styles already read.
 */
using System.Xml;
using System.Xml.Linq;
using engine.draw;

namespace engine.templates;

/// <summary>Named sets of attributes, colours, materials and looks of letters.</summary>
sealed class StyleSheet
{
    /// <summary>
    /// The whole element is kept; its base styles are looked up again on each Find.
    /// </summary>
    readonly Dictionary<string, XElement> _styles = [];

    public List<TemplateMistake> Mistakes { get; } = [];

    public static StyleSheet Read(IEnumerable<TemplateFile> files, ValueParser values)
    {
        var sheet = new StyleSheet();
        // MaterialReader refuses a name that exists already, so reading the styles again would
        // fail for each material without this.
        values.Materials.Clear();
        foreach (var file in files)
        {
            try
            {
                // The whole text is parsed before the first entry is added, so a file with broken
                // XML contributes nothing but its mistake.
                foreach (var entry in XElement.Parse(file.Text, LoadOptions.SetLineInfo).Elements()) sheet.Add(entry, file, values);
            }
            catch (XmlException failure)
            {
                sheet.Mistakes.Add(new TemplateMistake(file.Path, failure.LineNumber, failure.Message));
            }
        }
        return sheet;
    }

    /// <summary>Returns the attributes of the styles and their base styles. Later ones override earlier ones.</summary>
    public IEnumerable<XAttribute> Find(string names, Action<string> report)
    {
        foreach (string name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!_styles.TryGetValue(name, out var style))
            {
                report($"there is no style '{name}'");
                continue;
            }
            // Base styles come first, so that the style's own attributes follow and override them.
            // The caller has to let the last attribute of a name win. The recursion ends because
            // Add accepts only bases that were there before.
            if (style.Attribute("style") is { } bases)
                foreach (var attribute in Find(bases.Value, report)) yield return attribute;
            foreach (var attribute in style.Attributes())
                if (attribute.Name.LocalName is not ("name" or "style")) yield return attribute;
        }
    }

    void Add(XElement entry, TemplateFile file, ValueParser values)
    {
        // FindProblem does more than check: apart from styles, it has already stored the entry
        // when it returns null.
        if (FindProblem(entry, values) is { } problem)
            Mistakes.Add(new TemplateMistake(file.Path, ((IXmlLineInfo)entry).LineNumber, problem));
        else if (entry.Name.LocalName == "style") _styles.Add(entry.Attribute("name")!.Value, entry);
    }

    string? FindProblem(XElement entry, ValueParser values)
    {
        if (entry.Attribute("name")?.Value is not { } name) return "a style, colour, material or look of letters needs a name";
        switch (entry.Name.LocalName)
        {
            case "color":
                string? expected = values.TryParse(typeof(Color), entry.Attribute("value")?.Value ?? "", out object? color);
                // A colour of the same name is replaced, unlike styles and materials, where a
                // second one is a mistake.
                if (color != null) values.Colors[name] = (Color)color;
                return expected;
            case "style":
                if (_styles.ContainsKey(name)) return $"the style '{name}' exists already";
                // A style may only be based on earlier ones, which rules out circles.
                return entry.Attribute("style")?.Value.Split(' ').Where(style => !_styles.ContainsKey(style))
                    .Select(static style => $"the style '{style}' must be written before those that build on it").FirstOrDefault();
            case "material": return MaterialReader.Read(entry, values);
            case "letters": return LettersReader.Read(entry, values);
            case "pictures":
                AddPictures(name, entry.Attribute("sprites")?.Value ?? "", values);
                return null;
            default: return $"<{entry.Name}> is neither a style, a color, a material, letters nor pictures";
        }
    }

    /// <summary>Adds pictures that texts can show by their number.</summary>
    static void AddPictures(string name, string sprites, ValueParser values)
    {
        string[] names = sprites.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The function keeps the names and finds the sprite only when it is called with an index.
        // It returns null for an index outside the list, for a name that cannot be read, and while
        // sprites are not known to the values.
        Engine.Current.Texts.AddSprites(name, index =>
        {
            if (index < 0 || index >= names.Length || !values.Knows(typeof(Sprite))) return null;
            values.TryParse(typeof(Sprite), names[index], out object? sprite);
            return sprite as Sprite;
        });
    }
}
