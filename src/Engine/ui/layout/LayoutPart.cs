using engine.scene;

namespace engine.ui.layout;

/// <summary>A component that sets places or sizes from what it finds around it.</summary>
public abstract class LayoutPart : Component
{
    long _seen;

    /// <summary>Sums up everything that the result depends on, and nothing that only the result changes.</summary>
    internal abstract long GetState();

    internal abstract void SetLayout(int axis);

    internal bool HasChanged => GetState() != _seen;
    internal void Remember() => _seen = GetState();

    protected internal override void OnEnable()
    {
        _seen = 0;
        Engine.Current.Layout.Add(this);
    }

    protected internal override void OnDisable() => Engine.Current.Layout.Remove(this);
}
