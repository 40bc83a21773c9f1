using engine.scene;
using views.kit.buttons;
using views.kit.progress;

namespace gallery.kit;

/// <summary>Shows around a button how long it has been held.</summary>
sealed class HoldRing : Component
{
    [Bound] CircleFillHandler _ring;

    protected override void OnUpdate() => _ring.SetValue(Node.Require<HoldButton>().Progress);
}
