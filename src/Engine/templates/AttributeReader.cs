/*
 * Merges the attributes of an element with those of its styles, places its node and hands the
 * remaining values to the binder together with the component and field they belong to. Read drives
 * this: position first, then the open axes, then Set for each other name. Set follows a dotted
 * path to an element below through SetBelow, which may call Set again, or looks for a field on the
 * node and, failing that, adds a component that has one. Names that lead nowhere go to the report
 * callback with their source.
 */
using System.Xml.Linq;
using engine.scene;

namespace engine.templates;

/// <summary>Finds the target of each attribute of an element: its position, a field of a component, or an element below it.</summary>
sealed class AttributeReader(Templates templates, TemplateBinder binder, Action<XObject, string> report)
{
    static readonly string[] OwnAttributes = ["name", "class", "style"];

    public void Read(TemplateElement element)
    {
        // Styles are entered first, so the element's own attributes overwrite them. A styled value
        // keeps the element as its source, so mistakes in it are reported there.
        var values = new Dictionary<string, (string Value, XObject Source)>();
        if (element.Source.Attribute("style") is { } styles)
            foreach (var attribute in templates.Styles.Find(styles.Value, text => report(element.Source, text)))
                values[attribute.Name.LocalName] = (attribute.Value, element.Source);
        foreach (var attribute in element.Source.Attributes())
            values[attribute.Name.LocalName] = (attribute.Value, attribute);

        Place.Set(element.Node, name => values.TryGetValue(name, out var value) ? value.Value : null, (name, text) => report(values[name].Source, text));
        FindOpenAxes(element, values.TryGetValue("size", out var size) ? size.Value : "");
        foreach (var (name, (value, source)) in values)
            if (!Place.Names.Contains(name) && !OwnAttributes.Contains(name)) Set(element, element.Node, name, value, source);
    }

    /// <summary>Reads a list or map that is written below the element.</summary>
    public void ReadSet(TemplateElement element, XElement source)
    {
        // Unlike Set, this adds no component: the field must belong to one already on the node.
        string name = source.Attribute("field")?.Value ?? "";
        if (FindField(element.Node, name) is { } found) binder.Add(element, found.Component, found.Field, source);
        else report(source, $"<{element.Source.Name}> has no field '{name}'; it has {Describe(element.Node)}");
    }

    public void Set(TemplateElement element, Node node, string name, string value, XObject source)
    {
        // The case of the first letter decides: "caption.text" goes to the element "caption",
        // while "Image.color" names a component. Only the first part is split off, so "a.b.text"
        // looks up "a" and then handles "b.text" in the same way.
        int dot = name.IndexOf('.');
        if (dot > 0 && !char.IsUpper(name[0]))
        {
            SetBelow(element, node, name[..dot], name[(dot + 1)..], value, source);
            return;
        }
        var found = FindField(node, name) ?? Imply(node, name);
        if (found is var (component, field)) binder.Add(element, component, field, value, source);
        else report(source, $"<{element.Source.Name}> has no attribute '{name}'; it has {Describe(node)}");
    }

    static void FindOpenAxes(TemplateElement element, string size)
    {
        if (element.IsNested) return;
        var node = element.Node;
        // An axis is open if the size leaves it out and both anchors coincide on it. "x40" can
        // open only the width, "100x" only the height, an empty size both, and "100x40" neither.
        element.HasOpenWidth = (size == "" || size.StartsWith('x')) && node.AnchorMin.X == node.AnchorMax.X;
        element.HasOpenHeight = (size == "" || size.EndsWith('x')) && node.AnchorMin.Y == node.AnchorMax.Y;
    }

    /// <summary>Applies an attribute such as <c>caption.text</c> to an element inside a nested template.</summary>
    void SetBelow(TemplateElement element, Node node, string child, string name, string value, XObject source)
    {
        // The value is offered only for the name in question; other position names get null.
        if (node.Find(child) is not { } found) report(source, $"there is no element '{child}' in <{element.Source.Name}>");
        else if (Place.Names.Contains(name)) Place.Set(found, asked => asked == name ? value : null, (_, text) => report(source, text));
        else Set(element, found, name, value, source);
    }

    /// <summary>Finds the component and field of an attribute: <c>color</c>, or <c>Image.color</c> if several components have one.</summary>
    static (Component Component, TemplateField Field)? FindField(Node node, string name)
    {
        // Without a dot the index is -1, so the slice below starts at 0 and compares the whole
        // name. If several components match, the first on the node wins.
        int dot = name.IndexOf('.');
        foreach (var component in node.Components)
        {
            if (dot > 0 && component.GetType().Name != name[..dot]) continue;
            foreach (var field in TemplateField.Of(component.GetType()))
                if (field.Name == name[(dot + 1)..]) return (component, field);
        }
        return null;
    }

    (Component Component, TemplateField Field)? Imply(Node node, string name)
    {
        // The order of the list decides which type is added when several have the field. A type
        // that the node already has, even as a subclass, is passed over, so no second one is
        // added.
        foreach (var type in templates.Components.Implied)
        {
            if (!TemplateField.Of(type).Any(field => field.Name == name)) continue;
            if (node.Components.Any(type.IsInstanceOfType)) continue;
            node.Add((Component)BoundFields.Of(type).Create());
            return FindField(node, name);
        }
        return null;
    }

    static string Describe(Node node)
    {
        var fields = node.Components.SelectMany(static component => TemplateField.Of(component.GetType())).Select(static field => field.Name);
        return string.Join(", ", fields.Concat(Place.Names).Distinct().Order(StringComparer.Ordinal));
    }
}
