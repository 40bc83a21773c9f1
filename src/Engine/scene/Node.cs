using engine.draw;
using engine.input;
using engine.ui.layout;

namespace engine.scene;

/// <summary>
/// An object of the scene tree: a name, a place, children and components. Sibling order is draw order. A node lives
/// while it hangs, through active parents, below <see cref="Engine.Root"/>.
/// </summary>
public sealed partial class Node
{
    static int _lastId;

    readonly List<Node> _children = [];
    readonly List<Component> _components = [];
    bool _activeSelf = true;
    bool _isDestroyed;

    public Node(string name, Node? parent = null)
    {
        Name = name;
        if (parent == null) return;
        Link(parent);
        UpdateActivity();
    }

    public string Name { get; set; }

    /// <summary>A number no other node of this run has.</summary>
    public int Id { get; } = Interlocked.Increment(ref _lastId);

    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>The same lists, for the walk that draws every frame.</summary>
    internal List<Node> ChildList => _children;
    internal List<Component> ComponentList => _components;

    /// <summary>Some component shows something or changes how the part is drawn.</summary>
    internal bool HasLooks { get; private set; }

    /// <summary>Some component decides how the part is drawn.</summary>
    internal bool HasScopes { get; private set; }

    /// <summary>Some component hears of the pointer.</summary>
    internal bool HearsPointer { get; private set; }

    /// <summary>Some component takes part in layouts.</summary>
    internal bool HasLayout { get; private set; }

    /// <summary>False from the moment this node or one above it is destroyed, for everyone who still holds it.</summary>
    public bool Exists
    {
        get
        {
            for (var node = this; node != null; node = node.Parent)
                if (node._isDestroyed) return false;
            return true;
        }
    }

    /// <summary>Switched on and not destroyed, whatever the nodes above it are.</summary>
    internal bool IsPresent => _activeSelf && !_isDestroyed;

    /// <summary>The node's own switch.</summary>
    public bool ActiveSelf
    {
        get => _activeSelf;
        set
        {
            if (_activeSelf == value) return;
            _activeSelf = value;
            UpdateActivity();
        }
    }

    /// <summary>Switched on itself and through all parents up to the root.</summary>
    public bool Active { get; private set; }

    /// <summary>Names from the root down, for messages.</summary>
    public string Path => Parent is { IsRoot: false } parent ? $"{parent.Path}/{Name}" : Name;

    internal bool IsRoot { get; init; }

    internal static Node CreateRoot(string name) => new(name) { IsRoot = true, Active = true };

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            parent.ChildrenChanged?.Invoke();
        }
    }

    /// <summary>Raised when children come, go or change places; layouts listen.</summary>
    public event Action? ChildrenChanged;

    public void MoveToFront() => SiblingIndex = int.MaxValue;
    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>Hangs the node under another one, as its last child, keeping its place on screen or its local placement.</summary>
    public void SetParent(Node? parent, bool keepWorldPlace = true)
    {
        if (Parent == parent) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Path} cannot hang under its own child {parent!.Path}");
        var place = keepWorldPlace ? GetWorldPlace() : default;
        Unlink();
        if (parent != null) Link(parent);
        if (keepWorldPlace) SetWorldPlace(place);
        UpdateActivity();
    }

    /// <summary>A copy under another parent, with the same local placement. It comes to life within this call if the parent is active.</summary>
    public Node Clone(Node? parent)
    {
        var copy = Copier.Copy(this);
        copy.SetParent(parent, keepWorldPlace: false);
        return copy;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.Node = this;
        _components.Add(component);
        HasLooks |= component is Drawable or IDrawScope;
        HasScopes |= component is IDrawScope;
        HearsPointer |= component is IPointerHandler;
        HasLayout |= component is LayoutPart or LayoutItem or IMeasured;
        if (Active)
        {
            Activation.Create(component);
            Activation.Refresh(component);
        }
        return component;
    }

    /// <summary>Removes the node and all below it at the end of the frame; from now on it no longer <see cref="Exists"/>.</summary>
    public void Destroy()
    {
        if (_isDestroyed || IsRoot) return;
        _isDestroyed = true;
        Engine.Current.DestroyLater(this);
    }

    public void DestroyChildren()
    {
        foreach (var child in _children.ToArray()) child.Destroy();
    }

    void Link(Node parent)
    {
        Parent = parent;
        parent._children.Add(this);
        MarkMoved();
        parent.ChildrenChanged?.Invoke();
    }

    void Unlink()
    {
        if (Parent is not { } parent) return;
        parent._children.Remove(this);
        Parent = null;
        MarkMoved();
        parent.ChildrenChanged?.Invoke();
    }

    void UpdateActivity()
    {
        bool isActive = IsRoot || _activeSelf && !_isDestroyed && Parent is { Active: true };
        if (isActive == Active) return;
        SetActivity(isActive);
        if (isActive) Activation.Activate(this);
        else Activation.Deactivate(this);
    }

    void SetActivity(bool isActive)
    {
        Active = isActive;
        foreach (var child in _children)
            if (child._activeSelf && !child._isDestroyed) child.SetActivity(isActive);
    }

    /// <summary>Ends the node for good: hooks, components and place in the tree.</summary>
    internal void Remove()
    {
        _isDestroyed = true;
        if (Active)
        {
            SetActivity(false);
            Activation.Deactivate(this);
        }
        Bury();
        Unlink();
    }

    void Bury()
    {
        foreach (var component in _components.ToArray()) Bury(component);
        foreach (var child in _children.ToArray()) child.Bury();
        _isDestroyed = true;
    }

    internal void Remove(Component component)
    {
        Activation.Stop(component);
        Bury(component);
        _components.Remove(component);
    }

    static void Bury(Component component)
    {
        component.IsDestroyed = true;
        if (component.IsCreated) Activation.Guard(component, static c => c.OnDestroy());
    }
}
