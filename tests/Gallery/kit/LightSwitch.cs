/*
 * Calls SetTarget once, on the first frame, on the controller below it.
 */
using engine.scene;
using spares.effects;

namespace gallery.kit;

/// <summary>Turns the light on.</summary>
sealed class LightSwitch : Component
{
    protected override void OnFirstFrame() => Node.GetBelow<LightVFXController>()!.SetTarget();
}
