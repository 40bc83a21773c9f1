using engine.scene;
using views.kit.buttons;
using views.kit.progress;

namespace gallery.kit;

/// <summary>Shows how long a button has been held, as a ring around it.</summary>
sealed class HoldRing : Component
{
    [Bound] CircleFillHandler _ring;

    protected override void OnUpdate() => _ring.SetValue(Node.Require<HoldButton>().Progress);
}
