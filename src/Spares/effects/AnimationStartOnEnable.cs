using engine.animation.elements;
using engine.scene;

namespace spares.effects;

/// <summary>Restarts the default animation of its element whenever the element becomes active, even if the player itself does not.</summary>
public sealed class AnimationStartOnEnable : Component
{
    ClipPlayer? _animation;
    bool _isDue;

    protected override void OnCreate() => _animation = Node.Get<ClipPlayer>();
    protected override void OnEnable() => _isDue = true;

    /// <summary>The player may be activated after this component, but not later than in the same frame.</summary>
    protected override void OnLateUpdate()
    {
        if (_isDue) _animation?.Play();
        _isDue = false;
    }
}
