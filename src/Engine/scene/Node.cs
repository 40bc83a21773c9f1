using engine.draw;
using engine.input;
using engine.ui.layout;

namespace engine.scene;

/// <summary>
/// An object of the scene tree, with a name, a position, children and components. Siblings are drawn in their order. A node is active while it is
/// connected to <see cref="Engine.Root"/> through active parents.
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

    /// <summary>A number that no other node of this run has.</summary>
    public int Id { get; } = Interlocked.Increment(ref _lastId);

    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>
    /// The lists themselves, for code that walks them every frame: unlike the interfaces, they can be enumerated without allocating memory.
    /// </summary>
    internal List<Node> ChildList => _children;
    internal List<Component> ComponentList => _components;

    /// <summary>Whether a component draws something or changes how the part is drawn.</summary>
    internal bool HasLooks { get; private set; }

    /// <summary>Whether a component controls how the part is drawn.</summary>
    internal bool HasScopes { get; private set; }

    /// <summary>Whether a component handles pointer events.</summary>
    internal bool HearsPointer { get; private set; }

    /// <summary>Whether a component takes part in layouts.</summary>
    internal bool HasLayout { get; private set; }

    /// <summary>False as soon as this node or one of its parents is destroyed.</summary>
    public bool Exists
    {
        get
        {
            for (var node = this; node != null; node = node.Parent)
                if (node._isDestroyed) return false;
            return true;
        }
    }

    /// <summary>Whether it is switched on and not destroyed, regardless of its parents.</summary>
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

    /// <summary>Whether this node and all its parents are switched on.</summary>
    public bool Active { get; private set; }

    /// <summary>The names from the root to this node, for messages.</summary>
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

    /// <summary>Raised when children are added, removed or reordered.</summary>
    public event Action? ChildrenChanged;

    public void MoveToFront() => SiblingIndex = int.MaxValue;
    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>Moves the node to another parent, as its last child. It keeps its position on the screen, or its local one.</summary>
    public void SetParent(Node? parent, bool keepWorldPlace = true)
    {
        if (Parent == parent) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Path} cannot be moved below its own child {parent!.Path}");
        var place = keepWorldPlace ? GetWorldPlace() : default;
        Unlink();
        if (parent != null) Link(parent);
        if (keepWorldPlace) SetWorldPlace(place);
        UpdateActivity();
    }

    /// <summary>
    /// Clones the node under another parent, with the same local position. If the parent is active, the clone is created and enabled within this
    /// call.
    /// </summary>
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

    /// <summary>Removes the node and everything below it at the end of the frame. It no longer <see cref="Exists"/> from now on.</summary>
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

    /// <summary>Removes the node completely: runs the last hooks and takes it out of the tree.</summary>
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

    internal void Remove(Component component)
    {
        Activation.Stop(component);
        Bury(component);
        _components.Remove(component);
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

    void Bury()
    {
        foreach (var component in _components.ToArray()) Bury(component);
        foreach (var child in _children.ToArray()) child.Bury();
        _isDestroyed = true;
    }

    static void Bury(Component component)
    {
        component.IsDestroyed = true;
        if (component.IsCreated) Activation.Guard(component, static c => c.OnDestroy());
    }
}
