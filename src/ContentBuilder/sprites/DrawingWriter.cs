/*
 * Walks through a drawing's XML and builds the plain SVG elements for it. The public Write starts
 * one PaintReader per drawing and hands it down the recursion, where each element is written as a
 * picture, as the content of a shape, or as a copy with its children. All attribute values pass
 * through Fill first, with the parameters that are valid at that level. Mistakes are reported at
 * their place in the recipe and replaced by something usable, so that one run finds many of them.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace builder.sprites;

/// <summary>
/// Converts the drawing of a recipe to plain SVG: parameters become values, shapes their elements, and colours their numbers. References to ready
/// pictures are resolved only when drawing.
/// </summary>
sealed partial class DrawingWriter(Palette palette, Shapes shapes, PictureSet pictures, Action<XObject, string> report)
{
    public string Write(XElement drawing, IReadOnlyDictionary<string, string> parameters)
    {
        // A new reader for each drawing, as it numbers the gradients and collects their
        // definitions.
        var paints = new PaintReader(palette);
        var written = Write(drawing, parameters, paints);
        // Definitions is complete only after all elements have been written, because colours add
        // gradients on the way. The private methods therefore return finished arrays; a lazy
        // sequence would leave the definitions empty here.
        return paints.Definitions + string.Concat(written.Select(static element => element.ToString(SaveOptions.DisableFormatting)));
    }

    /// <summary>Replaces expressions in braces by their values.</summary>
    public string Fill(string text, IReadOnlyDictionary<string, string> parameters, XObject place) => Braces().Replace(text, found =>
    {
        try
        {
            // The group holds the text without braces: "{width / 2}px" with a width of 100 becomes
            // "50px".
            return Expression.Evaluate(found.Groups[1].Value, parameters);
        }
        catch (FormatException failure)
        {
            report(place, failure.Message);
            // A number fits most attributes, so the rest of the drawing can still be read.
            return "0";
        }
    });

    /// <summary>
    /// Pictures are checked before shapes, so a shape called "picture" would never be used. Returns
    /// a sequence because a shape may consist of several elements.
    /// </summary>
    IEnumerable<XElement> Write(XElement source, IReadOnlyDictionary<string, string> parameters, PaintReader paints)
    {
        string tag = source.Name.LocalName;
        if (tag == "picture") return [WritePicture(source, parameters)];
        if (shapes.Find(tag) is { } shape) return WriteShape(source, shape, parameters, paints);
        var copy = new XElement(tag);
        foreach (var attribute in source.Attributes())
        {
            string name = attribute.Name.LocalName, value = Fill(attribute.Value, parameters, attribute);
            // Effects are no SVG attributes and are left out. Their values have been filled
            // before, so mistakes in their expressions are still reported.
            if (Effects.Attributes.Contains(name)) continue;
            // One paint may become two attributes, colour and opacity, so the reader writes into
            // the element itself.
            if (PaintReader.IsPaint(name)) Try(attribute, () => paints.Set(copy, name, value));
            else copy.SetAttributeValue(name, value);
        }
        // Only elements are carried over, not text between them.
        foreach (var child in source.Elements()) copy.Add(Write(child, parameters, paints));
        return [copy];
    }

    IEnumerable<XElement> WriteShape(XElement use, XElement shape, IReadOnlyDictionary<string, string> parameters, PaintReader paints)
    {
        // The shape's own attributes are the default values of its parameters.
        var inner = shape.Attributes().Where(static own => own.Name != "name").ToDictionary(static own => own.Name.LocalName, static own => own.Value);
        string? at = null;
        foreach (var attribute in use.Attributes())
        {
            // Values are filled with the parameters of the surrounding drawing, not with those of
            // the shape. With a width of 30, w="{width / 2}" hands 15 to the shape.
            string name = attribute.Name.LocalName, value = Fill(attribute.Value, parameters, attribute);
            if (name == "at") at = value;
            else if (inner.ContainsKey(name)) inner[name] = value;
            else if (!Effects.Attributes.Contains(name))
                report(attribute, $"the shape '{use.Name}' has no '{name}'; it has {string.Join(", ", inner.Keys.Append("at"))}");
        }
        // Inside the shape only its own parameters are known; those of the drawing have to be
        // handed over as attributes.
        var elements = shape.Elements().SelectMany(element => Write(element, inner, paints)).ToArray();
        return at == null ? elements : [new XElement("g", new XAttribute("transform", $"translate({at})"), elements)];
    }

    /// <summary>Writes a reference to a ready picture, with its centre, size, rotation, mirroring and opacity.</summary>
    XElement WritePicture(XElement source, IReadOnlyDictionary<string, string> parameters)
    {
        // These defaults draw the picture upright and opaque around the origin.
        string name = "", place = "0,0", angle = "0", mirror = "", opacity = "1";
        float size = PictureSet.Size;
        foreach (var attribute in source.Attributes())
        {
            string value = Fill(attribute.Value, parameters, attribute);
            switch (attribute.Name.LocalName)
            {
                case "name": name = value; break;
                case "at": place = value; break;
                case "size":
                    // A failed attempt sets the size to 0, so the picture shrinks to nothing.
                    if (!float.TryParse(value, CultureInfo.InvariantCulture, out size)) report(attribute, $"'{value}' is not a number");
                    break;
                case "rotate": angle = value; break;
                case "flip": mirror = value == "true" ? "scale(-1,1)" : ""; break;
                case "opacity": opacity = value; break;
                default:
                    if (!Effects.Attributes.Contains(attribute.Name.LocalName))
                        report(attribute,
                            $"a picture has no '{attribute.Name}'; it has name, at, size, rotate, flip, opacity, {string.Join(", ", Effects.Attributes)}");
                    break;
            }
        }
        // The reference is written even if the name is unknown; the report carries the mistake.
        if (!pictures.Has(name)) report(source, $"the set has no picture '{name}'{Suggest(name)}");
        const int Half = PictureSet.Size / 2;
        string scale = (size / PictureSet.Size).ToString(CultureInfo.InvariantCulture);
        // SVG applies the list from right to left: the picture's centre moves to the origin, then
        // it is mirrored, scaled, rotated and finally moved to its place. In another order it
        // would turn around its corner. Half of PictureSet.Size as size gives a scale of 0.5.
        return new XElement("g",
            new XAttribute("transform", $"translate({place}) rotate({angle}) scale({scale}) {mirror} translate(-{Half},-{Half})"),
            opacity == "1" ? null : new XAttribute("opacity", opacity),
            new XElement("picture", new XAttribute("name", name)));
    }

    string Suggest(string name)
    {
        // Finds names that share a whole word of at least three letters: "gold-ring" suggests
        // "ring-small". Eight at most keep the message short.
        string[] similar = pictures.Names.Where(other => name.Split('-').Any(word => word.Length > 2 && other.Split('-').Contains(word))).Take(8).ToArray();
        return similar.Length == 0 ? "" : $"; it has {string.Join(", ", similar)}";
    }

    /// <summary>
    /// Turns only a FormatException into a report, since its message is written for the author of a
    /// recipe; other failures stop the build step.
    /// </summary>
    void Try(XObject place, Action action)
    {
        try
        {
            action();
        }
        catch (FormatException failure)
        {
            report(place, failure.Message);
        }
    }

    /// <summary>
    /// Excludes braces inside, so a pair within another is found first, and an empty pair stays as
    /// it is.
    /// </summary>
    [GeneratedRegex(@"\{([^{}]+)\}")]
    private static partial Regex Braces();
}
