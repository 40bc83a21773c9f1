/*
 * Covers a change between two scenes other than NONE and Match3 with a window that fades.
 * StartLoad hides the panels and shows the window; EndLoad brings the panels back before the
 * window goes.
 */
using engine.scene;
using engine.tasks;
using model.config;

namespace views.loader;

/// <summary>The loading screen between two places of the town.</summary>
public sealed class CrossSceneLoaderPresenter : BaseLoaderPresenter
{
    [Bound] CrossSceneLoaderWindow _crossSceneLoaderWindow;

    public override bool LiesBehindCurtain => true;

    public override bool IsEnableCurrentPresenter(Scene currentScene, Scene newScene) =>
        currentScene is not (Scene.NONE or Scene.Match3) && newScene is not (Scene.NONE or Scene.Match3);

    public override Task StartLoad()
    {
        SystemController.ViewManager.HidePanels(instant: true);
        return _crossSceneLoaderWindow.Show();
    }

    public override async Task EndLoad()
    {
        // The panels are updated while the window still covers them, so the change is not seen.
        await Wait.NextFrame();
        SystemController.ViewManager.UpdatePanelsForCurrentScene();
        await _crossSceneLoaderWindow.Hide();
    }

    /// <summary>
    /// Input stays off as long as this element is active; Release deactivates it and so restores
    /// input.
    /// </summary>
    protected override void OnEnable() => SystemController.ViewManager.SetInputEnabled(InputSource.CrossSceneLoader, false);

    protected override void OnDisable() => SystemController.ViewManager.SetInputEnabled(InputSource.CrossSceneLoader, true);
}
