using engine.scene;

namespace engine.ui.layout;

/// <summary>A component that calculates positions or sizes from its surroundings.</summary>
public abstract class LayoutPart : Component
{
    long _seen;

    /// <summary>Hashes everything that the result depends on, but nothing that only the result changes.</summary>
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
