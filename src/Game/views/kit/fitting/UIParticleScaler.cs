using engine.scene;

namespace views.kit.fitting;

/// <summary>Keeps an effect in the world as large on the screen as it is, however near the camera comes.</summary>
public sealed class UIParticleScaler : BaseViewCoreController
{
    const float UsualHalfHeight = engine.draw.Screen.Height / 2;

    protected override void OnUpdate() => Node.Scale = new(SystemController.CameraManager.MainCamera.HalfHeight / UsualHalfHeight);
}
