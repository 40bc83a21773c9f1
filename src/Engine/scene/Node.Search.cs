namespace engine.scene;

/// <summary>Finding components by class or interface, and children by name.</summary>
public sealed partial class Node
{
    /// <summary>The first such component of this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    /// <summary>The first such component of this node; its absence is a mistake in the template.</summary>
    public T Require<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}");

    /// <summary>The first such component of this node or the nearest one above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first such component of this node or of those below it, in tree order.</summary>
    public T? GetBelow<T>(bool withInactive = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if ((withInactive || child._activeSelf) && child.GetBelow<T>(withInactive) is { } found) return found;
        return null;
    }

    /// <summary>All such components of this node and of those below it, in tree order.</summary>
    public List<T> AllBelow<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, withInactive);
        return found;
    }

    void Collect<T>(List<T> found, bool withInactive) where T : class
    {
        foreach (var component in _components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        foreach (var child in _children)
            if (withInactive || child._activeSelf) child.Collect(found, withInactive);
    }

    /// <summary>The first node of that name below this one, the nearest levels first.</summary>
    public Node? Find(string name)
    {
        foreach (var child in _children)
            if (child.Name == name) return child;
        foreach (var child in _children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>All nodes below this one that have that name, in whatever case, in tree order.</summary>
    internal IEnumerable<Node> FindAll(string name)
    {
        foreach (var child in _children)
        {
            if (child.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) yield return child;
            foreach (var found in child.FindAll(name)) yield return found;
        }
    }

    /// <summary>The first active node of that name below this one, in tree order.</summary>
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
}
