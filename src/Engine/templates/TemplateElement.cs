using System.Xml;
using System.Xml.Linq;
using engine.scene;

namespace engine.templates;

/// <summary>An element of a view that is being read.</summary>
sealed class TemplateElement(XElement source, Node node, bool isNested)
{
    public XElement Source { get; } = source;
    public Node Node { get; } = node;

    /// <summary>Whether it is the root of another template.</summary>
    public bool IsNested { get; } = isNested;

    /// <summary>The given name; null if it has none.</summary>
    public string? Name { get; } = source.Attribute("name")?.Value;

    /// <summary>The components that this view adds to the node. Those of a nested template are already bound.</summary>
    public List<Component> Components { get; } = [];

    /// <summary>Fields for which the view gives a value.</summary>
    public HashSet<(Component, TemplateField)> Set { get; } = [];

    /// <summary>Whether no size is written for an axis, so that the content determines it.</summary>
    public bool HasOpenWidth { get; set; }
    public bool HasOpenHeight { get; set; }

    public int Line => ((IXmlLineInfo)Source).LineNumber;

    public bool IsBelow(TemplateElement other)
    {
        for (var above = Node.Parent; above != null; above = above.Parent)
            if (above == other.Node) return true;
        return false;
    }
}
