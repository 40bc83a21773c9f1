using System.Xml;
using System.Xml.Linq;
using engine.draw;
using engine.input;
using engine.scene;
using engine.ui;
using engine.ui.controls;
using engine.ui.layout;

namespace engine.templates;

/// <summary>
/// Makes the tree of nodes that a written view describes. Names and values are filled in afterwards by the
/// <see cref="TemplateBinder"/>, when all elements exist.
/// </summary>
sealed class TemplateReader
{
    /// <summary>Short names for elements that need more than the component they are named after.</summary>
    static readonly Dictionary<string, Type[]> Kinds = new()
    {
        ["box"] = [],
        ["mask"] = [typeof(RectMask)],
        ["scroll"] = [typeof(ScrollView), typeof(RectMask)],
        ["list"] = [typeof(ListView), typeof(RectMask)],
        ["field"] = [typeof(TextField), typeof(RectMask)],
    };

    /// <summary>Components that an element gets when one of their attributes is written on it.</summary>
    static readonly Type[] Implied =
        [typeof(Image), typeof(CanvasGroup), typeof(Canvas), typeof(LayoutItem), typeof(SizeFitter), typeof(TapArea)];

    static readonly string[] OwnAttributes = ["name", "class", "style"];

    readonly Templates _templates;
    readonly TemplateFile _file;
    readonly TemplateBinder _binder;

    public TemplateReader(Templates templates, TemplateFile file)
    {
        _templates = templates;
        _file = file;
        _binder = new TemplateBinder(templates, Report);
    }

    public List<TemplateMistake> Mistakes { get; } = [];

    /// <summary>Reads everything that can be read, whatever is wrong besides.</summary>
    /// <param name="root">Already known under the view's name, so that views may refer to each other.</param>
    public void Read(Node root)
    {
        try
        {
            var source = XElement.Parse(_file.Text, LoadOptions.SetLineInfo);
            Read(source, root, isNested: false);
            _binder.Bind();
            _binder.SetOpenSizes();
            LayoutStage.Rebuild(root);
        }
        catch (XmlException failure)
        {
            Mistakes.Add(new TemplateMistake(_file.Path, failure.LineNumber, failure.Message));
        }
    }

    void Report(XObject place, string text)
    {
        var mistake = new TemplateMistake(_file.Path, ((IXmlLineInfo)place).LineNumber, text);
        if (!Mistakes.Contains(mistake)) Mistakes.Add(mistake);
    }

    void Read(XElement source, Node node, bool isNested)
    {
        var element = new TemplateElement(source, node, isNested);
        _binder.Elements.Add(element);
        if (!isNested)
            foreach (var type in FindKind(source)) AddComponent(element, type);
        foreach (string name in (source.Attribute("class")?.Value ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (FindType(source, name) is { } type) AddComponent(element, type);
        ReadAttributes(element);
        ReadContent(element);
    }

    void ReadContent(TemplateElement element)
    {
        string text = string.Concat(element.Source.Nodes().OfType<XText>().Select(static part => part.Value)).Trim();
        if (text != "") Set(element, element.Node, "text", text, element.Source);
        // What is written inside a nested template goes into the element that it keeps free for this.
        var parent = element.IsNested ? element.Node.Find("content") ?? element.Node : element.Node;
        foreach (var child in element.Source.Elements())
        {
            string tag = child.Name.LocalName;
            if (tag == "set") ReadSet(element, child);
            else if (_templates.Names.Contains(tag)) ReadNested(child, parent);
            else Read(child, new Node(child.Attribute("name")?.Value ?? tag, parent), isNested: false);
        }
    }

    void ReadNested(XElement source, Node parent)
    {
        if (_templates.FindForNesting(source.Name.LocalName) is not { } prototype)
        {
            Report(source, $"{source.Name} contains itself");
            return;
        }
        var node = prototype.Clone(parent);
        if (source.Attribute("name") is { } name) node.Name = name.Value;
        Read(source, node, isNested: true);
    }

    void ReadSet(TemplateElement element, XElement source)
    {
        string name = source.Attribute("field")?.Value ?? "";
        if (FindField(element.Node, name) is { } found) _binder.Add(element, found.Component, found.Field, source);
        else Report(source, $"<{element.Source.Name}> has no field '{name}'; it has {Describe(element.Node)}");
    }

    IEnumerable<Type> FindKind(XElement source)
    {
        string tag = source.Name.LocalName;
        if (Kinds.TryGetValue(tag, out var types)) return types;
        return FindType(source, char.ToUpperInvariant(tag[0]) + tag[1..]) is { } type ? [type] : [];
    }

    Type? FindType(XElement source, string name)
    {
        var types = _templates.Components.Find(name);
        if (types.Count == 1) return types[0];
        Report(source, types.Count == 0
            ? $"there is no component or template '{name}'"
            : $"'{name}' may mean {string.Join(" or ", types.Select(static type => type.FullName).Order(StringComparer.Ordinal))}: write the full name as class");
        return null;
    }

    void AddComponent(TemplateElement element, Type type)
    {
        try
        {
            element.Components.Add(element.Node.Add((Component)BoundFields.Of(type).Create()));
        }
        catch (Exception failure)
        {
            Report(element.Source, $"a {type.Name} cannot be made: {failure.GetBaseException().Message}");
        }
    }

    void ReadAttributes(TemplateElement element)
    {
        var values = new Dictionary<string, (string Value, XObject Source)>();
        if (element.Source.Attribute("style") is { } styles)
            foreach (var attribute in _templates.Styles.Find(styles.Value, text => Report(element.Source, text)))
                values[attribute.Name.LocalName] = (attribute.Value, element.Source);
        foreach (var attribute in element.Source.Attributes())
            values[attribute.Name.LocalName] = (attribute.Value, attribute);

        Place.Set(element.Node, name => values.TryGetValue(name, out var value) ? value.Value : null, (name, text) => Report(values[name].Source, text));
        FindOpenAxes(element, values.TryGetValue("size", out var size) ? size.Value : "");
        foreach (var (name, (value, source)) in values)
            if (!Place.Names.Contains(name) && !OwnAttributes.Contains(name)) Set(element, element.Node, name, value, source);
    }

    static void FindOpenAxes(TemplateElement element, string size)
    {
        if (element.IsNested) return;
        var node = element.Node;
        element.HasOpenWidth = (size == "" || size.StartsWith('x')) && node.AnchorMin.X == node.AnchorMax.X;
        element.HasOpenHeight = (size == "" || size.EndsWith('x')) && node.AnchorMin.Y == node.AnchorMax.Y;
    }

    void Set(TemplateElement element, Node node, string name, string value, XObject source)
    {
        int dot = name.IndexOf('.');
        if (dot > 0 && !char.IsUpper(name[0]))
        {
            SetBelow(element, node, name[..dot], name[(dot + 1)..], value, source);
            return;
        }
        var found = FindField(node, name) ?? Imply(node, name);
        if (found is var (component, field)) _binder.Add(element, component, field, value, source);
        else Report(source, $"<{element.Source.Name}> has no attribute '{name}'; it has {Describe(node)}");
    }

    /// <summary>An attribute such as <c>caption.text</c> reaches into a nested template.</summary>
    void SetBelow(TemplateElement element, Node node, string child, string name, string value, XObject source)
    {
        if (node.Find(child) is not { } found) Report(source, $"there is no element '{child}' in <{element.Source.Name}>");
        else if (Place.Names.Contains(name)) Place.Set(found, asked => asked == name ? value : null, (_, text) => Report(source, text));
        else Set(element, found, name, value, source);
    }

    /// <summary>The component and field that an attribute means: <c>color</c>, or <c>Image.color</c> where several have one.</summary>
    static (Component Component, TemplateField Field)? FindField(Node node, string name)
    {
        int dot = name.IndexOf('.');
        foreach (var component in node.Components)
        {
            if (dot > 0 && component.GetType().Name != name[..dot]) continue;
            foreach (var field in TemplateField.Of(component.GetType()))
                if (field.Name == name[(dot + 1)..]) return (component, field);
        }
        return null;
    }

    static (Component Component, TemplateField Field)? Imply(Node node, string name)
    {
        foreach (var type in Implied)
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
