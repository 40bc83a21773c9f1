using System.Xml.Linq;

namespace builder.sprites;

/// <summary>Drawings with parameters that recipes use by name, such as a button of any colour.</summary>
public sealed class Shapes
{
    readonly Dictionary<string, XElement> _shapes = [];

    /// <summary>Reads the shared shapes, which are in files directly inside the folder of sprites.</summary>
    public static Shapes Read(string folder, Report report)
    {
        var shapes = new Shapes();
        if (!Directory.Exists(folder)) return shapes;
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml").Order(StringComparer.Ordinal))
            if (Xml.Load(file, report) is { } root) shapes.Add(root, file, report);
        return shapes;
    }

    public XElement? Find(string name) => _shapes.GetValueOrDefault(name);

    void Add(XElement root, string file, Report report)
    {
        foreach (var shape in root.Elements())
            if (shape.Name.LocalName != "shape" || shape.Attribute("name") is not { } name)
                report.Add(file, shape.Line, $"<{shape.Name}> was found where a <shape name=\"...\"> was expected; sprites go into the folder of their group");
            else if (!_shapes.TryAdd(name.Value, shape)) report.Add(file, shape.Line, $"there are two shapes '{name.Value}'");
    }
}
