/*
 * Gives the fields of components their values once all elements of a view exist. While the view is
 * being read, the Add methods store assignments and the reader fills Elements; Bind then runs the
 * assignments and looks for elements that match the remaining fields by name. SetOpenSizes has to
 * come after Bind, because it needs the pictures and skeletons that Bind has set. Problems go to
 * the report action, and the remaining fields are still handled.
 */
using System.Xml.Linq;
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.ui.layout;

namespace engine.templates;

/// <summary>
/// Fills the fields of components with the values in the view, otherwise with the element of the same name. If several components want an element,
/// the nearest one above it gets it.
/// </summary>
sealed class TemplateBinder(Templates templates, Action<XObject, string> report)
{
    /// <summary>
    /// Assignments wait here until Bind, because a text may refer to an element that comes later in
    /// the view.
    /// </summary>
    readonly List<Action> _settings = [];

    /// <summary>
    /// Parents stand before their children. Nodes inside a nested template are not listed, only its
    /// root; they are reached through Node.Find and Node.FindAll.
    /// </summary>
    public List<TemplateElement> Elements { get; } = [];

    public void Add(TemplateElement element, Component component, TemplateField field, string text, XObject source)
    {
        // Marked at once, even if the text turns out to be unreadable, so that Bind does not also
        // search by name and report a second mistake.
        element.Set.Add((component, field));
        _settings.Add(() =>
        {
            // Null means that nothing could be read; the field then keeps the value it had.
            if (Read(field.Info.FieldType, text, element, source) is { } value) field.Info.SetValue(component, value);
        });
    }

    /// <summary>Reads a list or map with one entry per line.</summary>
    public void Add(TemplateElement element, Component component, TemplateField field, XElement entries)
    {
        element.Set.Add((component, field));
        _settings.Add(() => field.Info.SetValue(component, ReadEntries(field.Info.FieldType, entries, element)));
    }

    public void Bind()
    {
        // Written values come first, because IsOpen and BindByName look at what the fields already
        // contain.
        foreach (var set in _settings) set();
        foreach (var element in Elements)
            foreach (var component in element.Node.Components)
                foreach (var field in TemplateField.Of(component.GetType()))
                    if (!element.Set.Contains((component, field)) && IsOpen(element, component, field)) BindByName(element, component, field);
    }

    /// <summary>Without a written size, pictures have their own size and other elements that of their content.</summary>
    public void SetOpenSizes()
    {
        foreach (var element in Elements)
        {
            if (!element.HasOpenWidth && !element.HasOpenHeight) continue;
            var node = element.Node;
            if (node.Get<IMeasured>() != null)
            {
                var fitter = node.GetOrAdd<SizeFitter>();
                // Adds to the axes that the fitter already has, for instance from the template
                // that the node was cloned from.
                fitter.Fit |= (element.HasOpenWidth ? Fit.Width : Fit.None) | (element.HasOpenHeight ? Fit.Height : Fit.None);
            }
            else if ((node.Get<Image>()?.Sprite?.Size ?? node.Get<SkeletonView>()?.Data?.Frame.Size) is { } own)
            {
                var size = node.SizeDelta;
                // With one open axis, the proportions are kept: a picture of 200x100 with a
                // written height of 50 becomes 100 wide. With both open, the width is the
                // picture's own, and the next line derives the height from it, here 200 * 100 /
                // 200 = 100.
                if (element.HasOpenWidth) size.X = element.HasOpenHeight ? own.X : size.Y * own.X / own.Y;
                if (element.HasOpenHeight) size.Y = size.X * own.Y / own.X;
                node.SizeDelta = size;
            }
        }
    }

    /// <summary>Whether this view has to fill the field. The other view, from which an element is inherited, has filled what it could.</summary>
    static bool IsOpen(TemplateElement element, Component component, TemplateField field) =>
        element.Components.Contains(component) || element.IsNested && field.IsOptional && field.Info.GetValue(component) == null;

    /// <summary>
    /// Tries three meanings in turn: a type that the values can parse, a list or map with entries
    /// separated by spaces, and otherwise a reference to an element or template. Entries are read
    /// by the same method, so a list may hold references.
    /// </summary>
    object? Read(Type type, string text, TemplateElement element, XObject source)
    {
        if (templates.Values.Knows(type))
        {
            if (templates.Values.TryParse(type, text, out object? value) is { } problem) report(source, problem);
            return value;
        }
        if (Collections.GetContent(type) is not var (key, item)) return FindReference(type, text, element, source);
        var entries = new List<(object?, object?)>();
        foreach (string entry in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // Only maps look for a colon, and the first one counts: "gold:12" gives the key "gold"
            // and the value "12". For lists it stays -1, so that colon + 1 is 0 and the whole
            // entry is the value.
            int colon = key == null ? -1 : entry.IndexOf(':');
            if (key != null && colon < 0) report(source, $"'{entry}' has no key: write key:value");
            else entries.Add((key == null ? null : Read(key, entry[..colon], element, source), Read(item, entry[(colon + 1)..], element, source)));
        }
        return Collections.Create(type, entries);
    }

    object ReadEntries(Type type, XElement source, TemplateElement element)
    {
        // A type that is neither list nor map is filled as a single record from the same element.
        if (Collections.GetContent(type) is not var (key, item)) return ReadRecord(type, source, element);
        return Collections.Create(type, source.Elements().Select(entry => (
            key == null ? null : Read(key, entry.Attribute("key")?.Value ?? "", element, entry),
            entry.Attribute("value") is { } value ? Read(item, value.Value, element, entry) : ReadRecord(item, entry, element))).ToArray());
    }

    object ReadRecord(Type type, XElement source, TemplateElement element)
    {
        // An entry of a simple type without a value attribute has its value as the text inside the
        // element.
        if (templates.Values.Knows(type)) return Read(type, source.Value, element, source)!;
        // Fields that the entry does not mention keep what the new record contains. The record is
        // held as an object, so if the type is a struct, SetValue changes this one boxed copy.
        object record = Collections.CreateRecord(type);
        var fields = TemplateField.OfEntry(type);
        foreach (var attribute in source.Attributes())
        {
            string name = attribute.Name.LocalName;
            // These belong to the surrounding reading: key is the entry's key in a map, field
            // names the field that a nested set fills.
            if (name is "key" or "field") continue;
            if (Array.Find(fields, field => field.Name == name) is not { } field)
                report(attribute, $"a {type.Name} has no '{name}'; it has {string.Join(", ", fields.Select(static f => f.Name))}");
            else if (Read(field.Info.FieldType, attribute.Value, element, attribute) is { } value) field.Info.SetValue(record, value);
        }
        // Nested set elements fill fields that are lists, maps or records themselves, to any
        // depth.
        foreach (var inner in source.Elements("set"))
            if (Array.Find(fields, field => field.Name == inner.Attribute("field")?.Value) is { } field)
                field.Info.SetValue(record, ReadEntries(field.Info.FieldType, inner, element));
            else report(inner, $"a {type.Name} has no such field; it has {string.Join(", ", fields.Select(static f => f.Name))}");
        return record;
    }

    /// <summary>Finds an element, possibly inside a nested template ("card/icon"), otherwise a template of that name.</summary>
    object? FindReference(Type type, string path, TemplateElement from, XObject source)
    {
        string[] names = path.Split('/');
        // Elements below the one that refers take precedence, so a name may occur again elsewhere
        // in the view. Only if there are none does the whole view count.
        var matches = Elements.FindAll(element => element.Name == names[0] && element.IsBelow(from));
        if (matches.Count == 0) matches = Elements.FindAll(element => element.Name == names[0]);
        if (matches.Count > 1)
        {
            report(source, $"'{names[0]}' may mean {DescribeAll(matches)}: give them different names");
            return null;
        }
        // An element hides a template of the same name.
        var node = matches.Count == 1 ? matches[0].Node : templates.Names.Contains(names[0]) ? templates.Find(names[0]) : null;
        // For "card/icon", card was found above and icon is searched inside its node. Once a step
        // finds nothing, node stays null and the whole path is reported.
        foreach (string name in names.Skip(1)) node = node?.Find(name);
        if (node == null) report(source, $"there is no element or template '{path}'");
        else if (Get(node, type) is { } value) return value;
        else report(source, $"'{path}' has no {type.Name}");
        return null;
    }

    void BindByName(TemplateElement element, Component component, TemplateField field)
    {
        var type = field.Info.FieldType;
        // Only fields for nodes, components and interfaces, or lists and maps of them, can be
        // filled from elements. Others can merely be checked for a missing value.
        if (!IsReference(type) && (Collections.GetContent(type) is not var (_, item) || !IsReference(item)))
        {
            if (!field.IsOptional && field.Info.GetValue(component) == null)
                report(element.Source, $"{component.GetType().Name} needs '{field.Name}', a {type.Name}");
            return;
        }
        // Elements with the right name are kept apart from those that also provide the type, so
        // that the report below can tell a missing element from one without the needed component.
        var named = Elements.FindAll(other => IsNamed(other, field) && other.IsBelow(element) && !IsTaken(other, element, field));
        var matches = named.FindAll(other => Get(other.Node, type) != null);
        // Several candidates are reported rather than guessed at, and the field stays as it was.
        // With none, a component on the same node is tried, then the inside of the nested
        // template. What is still null after that is a mistake if the field is required, or if an
        // element of that name exists below a nested template but does not fit.
        if (matches.Count > 1)
            report(element.Source, $"{component.GetType().Name} finds several elements '{field.Name}': {DescribeAll(matches)}");
        else if (matches.Count == 1) field.Info.SetValue(component, Get(matches[0].Node, type));
        else if ((FindBeside(component, field) ?? FindInside(element, field)) is { } found) field.Info.SetValue(component, found);
        else if (field.Info.GetValue(component) == null && (!field.IsOptional || element.IsNested && named.Count > 0))
            report(element.Source, $"{component.GetType().Name} needs an element '{field.Name}'{Describe(type)} below <{element.Source.Name}>"
                + (named.Count > 0 ? $"; the one in line {named[0].Line} has none" : ""));
    }

    /// <summary>Whether a component in between needs the element for a field of its own.</summary>
    bool IsTaken(TemplateElement wanted, TemplateElement by, TemplateField field) =>
        Elements.Exists(owner => wanted.IsBelow(owner) && owner.IsBelow(by) && owner.Components.Exists(component =>
            Array.Exists(TemplateField.Of(component.GetType()), other => other.Name == field.Name && Get(wanted.Node, other.Info.FieldType) != null)));

    /// <summary>
    /// Only a written name counts. A node without one is named after its tag, but an &lt;image&gt;
    /// without a name does not fill a field "image".
    /// </summary>
    static bool IsNamed(TemplateElement element, TemplateField field) =>
        element.Name != null && string.Equals(element.Name, field.Name, StringComparison.OrdinalIgnoreCase);

    /// <summary>A field named after a component, such as <c>_canvasGroup</c>, refers to that component on the same element.</summary>
    static Component? FindBeside(Component component, TemplateField field)
    {
        // The end of the type name is enough: both "canvasGroup" and "group" fit a CanvasGroup.
        // The first that fits wins, and the component itself is left out.
        foreach (var other in component.Node.Components)
            if (other != component && field.Info.FieldType.IsInstanceOfType(other)
                && other.GetType().Name.EndsWith(field.Name, StringComparison.OrdinalIgnoreCase)) return other;
        return null;
    }

    /// <summary>A component that a variant adds also finds the elements of the view that it is based on.</summary>
    object? FindInside(TemplateElement element, TemplateField field)
    {
        // The inner nodes of a nested template are missing from Elements, so BindByName cannot
        // have seen them.
        if (!element.IsNested) return null;
        var matches = element.Node.FindAll(field.Name).Select(node => Get(node, field.Info.FieldType)).Where(static value => value != null).ToArray();
        // With several matches nothing is chosen, and the caller treats the field as not found.
        return matches.Length == 1 ? matches[0] : null;
    }

    /// <summary>Returns the value that an element provides for a field of that type. Lists and maps take the elements directly below it.</summary>
    object? Get(Node node, Type type)
    {
        if (type == typeof(Node)) return node;
        if (Collections.GetContent(type) is not var (key, item))
        {
            foreach (var component in node.Components)
                if (type.IsInstanceOfType(component)) return component;
            return null;
        }
        var entries = new List<(object?, object?)>();
        foreach (var child in node.Children)
        {
            object? name = null;
            // A child whose name cannot be read as a key is passed over without a report, as is
            // one that does not provide the item type. With three children of which two have an
            // Image, a list of images gets two entries.
            if (key != null && templates.Values.TryParse(key, child.Name, out name) != null) continue;
            if (Get(child, item) is { } value) entries.Add((name, value));
        }
        // An empty result counts as no value, so that an element without suitable children is no
        // match for a list.
        return entries.Count > 0 ? Collections.Create(type, entries) : null;
    }

    /// <summary>
    /// An interface counts because a component may implement it, unless it is itself a kind of list
    /// or map.
    /// </summary>
    static bool IsReference(Type type) =>
        type == typeof(Node) || type.IsAssignableTo(typeof(Component)) || type.IsInterface && Collections.GetContent(type) == null;

    /// <summary>
    /// The part of a message that says what the element must provide; nothing for a Node, which
    /// every element has.
    /// </summary>
    static string Describe(Type type) =>
        type == typeof(Node) ? "" : Collections.GetContent(type) is var (_, item) ? $" with a list of {item.Name}" : $" of type {type.Name}";

    static string DescribeAll(List<TemplateElement> elements) =>
        string.Join(" and ", elements.Select(static element => $"<{element.Source.Name}> in line {element.Line}"));
}
