using System.Reflection;
using engine.scene;
using engine.text;

namespace engine.templates;

/// <summary>Finds component classes by the names that views call them.</summary>
public sealed class ComponentTypes
{
    readonly Dictionary<string, List<Type>> _types = [];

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

    /// <summary>Makes a short name mean this class and no other, such as the game's own kind of button.</summary>
    public void Prefer(string name, Type type) => _types[name] = [type];

    /// <summary>Several classes may share a short name; the full one, with its namespace, finds one at most.</summary>
    public IReadOnlyList<Type> Find(string name) => _types.TryGetValue(name, out var types) ? types : [];

    void Add(string name, Type type)
    {
        if (!_types.TryGetValue(name, out var types)) _types.Add(name, types = []);
        if (!types.Contains(type)) types.Add(type);
    }
}
