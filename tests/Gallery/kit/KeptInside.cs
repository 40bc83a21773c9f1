using System.Numerics;
using engine;
using engine.scene;
using views.kit.fitting;

namespace gallery.kit;

/// <summary>A bubble that follows a moving target, but stays within the edges.</summary>
sealed class KeptInside : Component
{
    [Bound] Node _followed;
    [Bound] UIElementSetter _bubble;

    protected override void OnUpdate()
    {
        float time = (float)Engine.Current.Clock.Time;
        _followed.LocalPosition = new Vector2(MathF.Sin(time * 1.3f) * 360, MathF.Sin(time * 2.1f) * 25 - 60);
        _bubble.SetPosition(_followed.LocalPosition, new Vector2(0, 90));
    }
}
