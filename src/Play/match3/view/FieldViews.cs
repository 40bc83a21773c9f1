using engine.scene;
using views.resources;

namespace match3.view;

/// <summary>The views of one kind, below a node of their own.</summary>
abstract class FieldViews(string name)
{
    protected IResourceManager Resources { get; private set; } = null!;
    protected Node Layer { get; private set; } = null!;

    public void Init(IResourceManager resources, Node root)
    {
        Resources = resources;
        Layer = new Node(name, root);
    }

    /// <summary>Makes room for a board of so many cells.</summary>
    public abstract void Begin(int cells);

    /// <summary>Destroys all views, also those that are on their way out.</summary>
    public virtual void Clear() => Layer.DestroyChildren();
}
