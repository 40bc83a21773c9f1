/*
 * Covers every change into a level, whichever scene it starts from: StartLoad shows the window,
 * EndLoad hides it, and the panels are switched off while this look is enabled.
 */
using engine.scene;
using model.config;

namespace views.loader;

/// <summary>The loading screen before a level.</summary>
public sealed class Match3LoaderPresenter : BaseLoaderPresenter
{
    [Bound] Match3LoaderWindow _match3LoaderWindow;

    public override bool IsEnableCurrentPresenter(Scene currentScene, Scene newScene) => newScene == Scene.Match3;

    public override Task StartLoad() => _match3LoaderWindow.Show();

    public override Task EndLoad() => _match3LoaderWindow.Hide();

    protected override void OnEnable() => SystemController.ViewManager.ShowPanels = false;

    protected override void OnDisable() => SystemController.ViewManager.ShowPanels = true;
}
