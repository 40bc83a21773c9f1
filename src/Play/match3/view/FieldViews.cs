using engine.scene;
using views.resources;

namespace match3.view;

/// <summary>The views of one kind, with a common parent node.</summary>
abstract class FieldViews(string name)
{
    protected IResourceManager Resources { get; private set; } = null!;
    protected Node Layer { get; private set; } = null!;

    public void Init(IResourceManager resources, Node root)
    {
        Resources = resources;
        Layer = new Node(name, root);
    }

    /// <summary>Prepares for a board with this number of cells.</summary>
    public abstract void Begin(int cells);

    /// <summary>Destroys all views, even those that are still disappearing.</summary>
    public virtual void Clear() => Layer.DestroyChildren();
}
