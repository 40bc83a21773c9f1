using engine.draw;
using engine.scene;

namespace views.kit.fitting;

/// <summary>Keeps an effect in the world as large on the screen as it is, however near the camera comes.</summary>
public sealed class UIParticleScaler : BaseViewCoreController
{
    protected override void OnUpdate() => Node.Scale = new(SystemController.CameraManager.MainCamera.HalfHeight * 2 / Screen.Height);
}
