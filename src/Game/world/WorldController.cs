using engine.tasks;
using model.config;
using sound;
using views;

namespace world;

/// <summary>The world around the lake. So far it is only a picture.</summary>
public sealed class WorldController : BaseViewerController
{
    public override Task Show()
    {
        SystemController.CameraManager.SwitchCamera(SystemController.CameraManager.WorldCameraSettings);
        SystemController.LoaderController.EndLoad(Scene.World).Forget();
        VeilmarkSoundController.EnterMetaScene();
        return Task.CompletedTask;
    }

    public override Task Hide()
    {
        Node.Destroy();
        return Task.CompletedTask;
    }
}
