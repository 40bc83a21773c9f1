using System.Xml;
using System.Xml.Linq;
using engine.draw;
using engine.particles;
using engine.scene;
using engine.skeletons;
using engine.ui.controls;
using engine.ui.layout;

namespace engine.templates;

/// <summary>
/// Builds the tree of nodes that a view describes. The <see cref="TemplateBinder"/> fills in names and values afterwards, when all elements exist.
/// </summary>
sealed class TemplateReader
{
    /// <summary>Short names for elements with more than one component.</summary>
    static readonly Dictionary<string, Type[]> Kinds = new()
    {
        ["box"] = [],
        ["mask"] = [typeof(RectMask)],
        ["scroll"] = [typeof(ScrollView), typeof(RectMask)],
        ["list"] = [typeof(ListView), typeof(RectMask)],
        ["field"] = [typeof(TextField), typeof(RectMask)],
        ["particles"] = [typeof(ParticleSystem)],
        ["skeleton"] = [typeof(SkeletonView)],
    };

    readonly Templates _templates;
    readonly TemplateFile _file;
    readonly TemplateBinder _binder;
    readonly AttributeReader _attributes;
    XElement? _source;

    public TemplateReader(Templates templates, TemplateFile file)
    {
        _templates = templates;
        _file = file;
        _binder = new TemplateBinder(templates, Report);
        _attributes = new AttributeReader(templates, _binder, Report);
    }

    public List<TemplateMistake> Mistakes { get; } = [];

    /// <summary>Creates the root node for the view's elements; for a variant of another view, a clone of that one.</summary>
    public Node CreateRoot(string name)
    {
        try
        {
            _source = XElement.Parse(_file.Text, LoadOptions.SetLineInfo);
        }
        catch (XmlException failure)
        {
            Mistakes.Add(new TemplateMistake(_file.Path, failure.LineNumber, failure.Message));
            return new Node(name);
        }
        var root = CreateNode(_source, null);
        root.Name = name;
        return root;
    }

    /// <summary>Reads the view. Mistakes do not stop it from reading the rest.</summary>
    public void Read(Node root)
    {
        if (_source == null) return;
        Read(_source, root);
        _binder.Bind();
        _binder.SetOpenSizes();
        LayoutStage.Rebuild(root);
    }

    void Report(XObject place, string text)
    {
        var mistake = new TemplateMistake(_file.Path, ((IXmlLineInfo)place).LineNumber, text);
        if (!Mistakes.Contains(mistake)) Mistakes.Add(mistake);
    }

    void Read(XElement source, Node node)
    {
        bool isNested = _templates.Names.Contains(source.Name.LocalName);
        var element = new TemplateElement(source, node, isNested);
        _binder.Elements.Add(element);
        var classes = (source.Attribute("class")?.Value ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(name => FindType(source, name)).OfType<Type>().ToList();
        // A class derived from the element's own component replaces it. Both would react to the same taps and drags.
        foreach (var type in isNested ? [] : FindKind(source))
            if (!classes.Exists(type.IsAssignableFrom)) AddComponent(element, type);
        foreach (var type in classes) AddComponent(element, type);
        _attributes.Read(element);
        ReadContent(element);
    }

    void ReadContent(TemplateElement element)
    {
        string text = string.Concat(element.Source.Nodes().OfType<XText>().Select(static part => part.Value)).Trim();
        if (text != "") _attributes.Set(element, element.Node, "text", text, element.Source);
        // Elements written inside a nested template go into its element "content".
        var parent = element.IsNested ? element.Node.Find("content") ?? element.Node : element.Node;
        foreach (var child in element.Source.Elements())
            if (child.Name.LocalName == "set") _attributes.ReadSet(element, child);
            else Read(child, CreateNode(child, parent));
    }

    /// <summary>Creates a node, or clones the template that the tag names.</summary>
    Node CreateNode(XElement source, Node? parent)
    {
        string tag = source.Name.LocalName, name = source.Attribute("name")?.Value ?? tag;
        if (!_templates.Names.Contains(tag)) return new Node(name, parent);
        if (_templates.FindForNesting(tag) is not { } prototype)
        {
            Report(source, $"{tag} contains itself");
            return new Node(name, parent);
        }
        var node = prototype.Clone(parent);
        node.Name = name;
        return node;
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
        var found = types.Select(static type => type.FullName).Order(StringComparer.Ordinal);
        Report(source, types.Count == 0
            ? $"there is no component or template '{name}'"
            : $"'{name}' may mean {string.Join(" or ", found)}: write the full name as class");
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
}
