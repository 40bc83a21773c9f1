/*
 * Covers the way out of a level: IsEnableCurrentPresenter notes the target scene, StartLoad looks
 * up the level's picture and fades its copy in, and EndLoad destroys that picture.
 */
using engine.scene;
using model.config;

namespace views.loader;

/// <summary>The loading screen after a level, which also removes the level's picture.</summary>
public sealed class Match3ToWorldLoaderPresenter : BaseLoaderPresenter
{
    [Bound] Match3LoaderWindow _match3LoaderWindow;
    Match3BackgroundLoader? _background;
    Scene _newScene;

    public override bool IsEnableCurrentPresenter(Scene currentScene, Scene newScene)
    {
        // StartLoad needs it, because the way to BattleRoyal shows no window.
        _newScene = newScene;
        return currentScene == Scene.Match3;
    }

    public override Task StartLoad()
    {
        _background = Node.GetAbove<LoaderViewController>()?.Node.Parent?.GetBelow<Match3BackgroundLoader>();
        _background?.FakeFade(1);
        return _newScene == Scene.BattleRoyal ? Task.CompletedTask : _match3LoaderWindow.Show();
    }

    public override async Task EndLoad()
    {
        var views = SystemController.ViewManager;
        bool showPanels = views.ShowPanels;
        // Panels stay off while the window hides; the former value returns before they are
        // updated.
        views.ShowPanels = false;
        _background?.Node.Destroy();
        if (_match3LoaderWindow.ShowStarted) await _match3LoaderWindow.Hide();
        views.ShowPanels = showPanels;
        views.UpdatePanelsForCurrentScene();
    }
}
