using System.Xml;
using System.Xml.Linq;
using engine.scene;

namespace engine.templates;

/// <summary>An element of a view that is being read.</summary>
sealed class TemplateElement(XElement source, Node node, bool isNested)
{
    public XElement Source { get; } = source;
    public Node Node { get; } = node;

    /// <summary>The root of another template.</summary>
    public bool IsNested { get; } = isNested;

    /// <summary>The name it was given; null when it only has that of its kind.</summary>
    public string? Name { get; } = source.Attribute("name")?.Value;

    /// <summary>What this view adds to the node. A nested template's own components are bound already.</summary>
    public List<Component> Components { get; } = [];

    /// <summary>Fields that the view sets expressly.</summary>
    public HashSet<(Component, TemplateField)> Set { get; } = [];

    /// <summary>Axes on which no size is written, so that the content decides.</summary>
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
