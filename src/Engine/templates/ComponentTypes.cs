using System.Reflection;
using engine.draw;
using engine.input;
using engine.scene;
using engine.text;
using engine.ui;
using engine.ui.layout;

namespace engine.templates;

/// <summary>Finds component classes by their names in views.</summary>
public sealed class ComponentTypes
{
    readonly Dictionary<string, List<Type>> _types = [];

    /// <summary>Components that are added to an element when one of their attributes is used.</summary>
    public List<Type> Implied { get; } =
        [typeof(Image), typeof(CanvasGroup), typeof(Canvas), typeof(LayoutItem), typeof(SizeFitter), typeof(TapArea)];

    public ComponentTypes()
    {
        Add(typeof(Component).Assembly);
        Prefer("Text", typeof(Label));
    }

    public void Add(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component))) continue;
            Add(type.Name, type);
            if (type.FullName != type.Name) Add(type.FullName!, type);
        }
    }

    /// <summary>Makes a short name refer to this class only, such as the game's own kind of button.</summary>
    public void Prefer(string name, Type type) => _types[name] = [type];

    /// <summary>Several classes may share a short name; the full name is unique.</summary>
    public IReadOnlyList<Type> Find(string name) => _types.TryGetValue(name, out var types) ? types : [];

    void Add(string name, Type type)
    {
        if (!_types.TryGetValue(name, out var types)) _types.Add(name, types = []);
        if (!types.Contains(type)) types.Add(type);
    }
}
