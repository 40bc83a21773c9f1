namespace engine.scene;

/// <summary>Finds components by class or interface, and children by name.</summary>
public sealed partial class Node
{
    /// <summary>Returns this node's first component of that kind.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    /// <summary>Returns this node's first component of that kind, after adding one if there is none.</summary>
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Returns this node's first component of that kind. Throws if there is none, as that is a mistake in the template.</summary>
    public T Require<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}");

    /// <summary>Returns the nearest component of that kind, upwards from this node.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Returns the first component of that kind on this node or below it, in tree order.</summary>
    public T? GetBelow<T>(bool withInactive = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if ((withInactive || child._activeSelf) && child.GetBelow<T>(withInactive) is { } found) return found;
        return null;
    }

    /// <summary>Returns all components of that kind on this node and below it, in tree order.</summary>
    public List<T> AllBelow<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, withInactive);
        return found;
    }

    /// <summary>Returns the first node of that name below this one, nearest levels first.</summary>
    public Node? Find(string name)
    {
        foreach (var child in _children)
            if (child.Name == name) return child;
        foreach (var child in _children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>Returns the first active node of that name below this one, in tree order.</summary>
    public Node? FindActive(string name)
    {
        foreach (var child in _children)
        {
            if (!child._activeSelf) continue;
            if (child.Name == name) return child;
            if (child.FindActive(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>Returns all nodes of that name below this one in tree order, ignoring case.</summary>
    internal IEnumerable<Node> FindAll(string name)
    {
        foreach (var child in _children)
        {
            if (child.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) yield return child;
            foreach (var found in child.FindAll(name)) yield return found;
        }
    }

    void Collect<T>(List<T> found, bool withInactive) where T : class
    {
        foreach (var component in _components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        foreach (var child in _children)
            if (withInactive || child._activeSelf) child.Collect(found, withInactive);
    }
}
