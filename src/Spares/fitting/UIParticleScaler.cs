using engine.draw;
using engine.scene;
using views;

namespace spares.fitting;

/// <summary>Keeps an effect in the world at a constant size on the screen, regardless of the zoom.</summary>
public sealed class UIParticleScaler : BaseViewCoreController
{
    protected override void OnUpdate() => Node.Scale = new(SystemController.CameraManager.MainCamera.HalfHeight * 2 / Screen.Height);
}
