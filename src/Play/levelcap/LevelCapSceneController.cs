/*
 * Shows the scene for the level cap and leaves by destroying its node. Show prepares the camera
 * and the levels first, then ends the loading screen, and enters the "road" sound scene only once
 * that has finished.
 */
using core;
using engine.tasks;
using level;
using model.config;
using sound;
using views;
using world;

namespace levelcap;

/// <summary>The high road above the town, for players who have restored all of it.</summary>
public sealed class LevelCapSceneController : BaseViewerController
{
    static LevelCapController LevelCap => Features.Get<LevelCapController>();

    public override async Task Show()
    {
        var cameras = SystemController.CameraManager;
        LevelCap.SendStatistics("level_cap_location", "show");
        cameras.SwitchCamera(cameras.WorldCameraSettings);
        cameras.MainCamera.HalfHeight = WorldController.CameraSize;
        LevelCap.SetupLevels();
        Features.Get<StartPlayController>().ResetCustomStartLevelChecker();
        if (!LevelCap.Data.previewShown)
        {
            // Set and saved only on the first visit. The save is not awaited, so it does not hold
            // up the loading screen.
            LevelCap.Data.previewShown = true;
            SystemController.UserController.SaveUserData().Forget();
        }
        await SystemController.LoaderController.EndLoad(Scene.LevelCap);
        VeilmarkSoundController.EnterMetaScene("road");
    }

    public override Task Hide()
    {
        Node.Destroy();
        return Task.CompletedTask;
    }
}
