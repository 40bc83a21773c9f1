/*
 * Shows download progress: Prepare fetches the status of the running downloads and sizes the bar
 * by it, then OnUpdate passes its progress to the bar.
 */
using content;
using engine.scene;
using engine.tasks;
using model.config;
using views.kit.progress;

namespace views.loader;

/// <summary>Shows the progress of downloading the game's content.</summary>
public sealed class BundlesLoaderPresenter : BaseLoaderPresenter
{
    [Bound] ProgressBar _progressBar;
    [Bound] LoaderSettingsPanelController _settings;
    RemotePacksStatus? _packs;

    public override bool LeavesScene => false;

    /// <summary>
    /// Both scenes of the pattern are tested before the &amp;&amp;, so World to NONE, as
    /// LoaderController.ShowPacksLoading requests, matches.
    /// </summary>
    public override bool IsEnableCurrentPresenter(Scene currentScene, Scene newScene) =>
        currentScene is Scene.World or Scene.WorldEventFood && newScene == Scene.NONE;

    public override Task Prepare()
    {
        _packs = SystemController.ExpansionController.GetAllDownloadInProgress();
        _progressBar.ResetProgress();
        _progressBar.SetSize(_packs.TotalSize);
        _settings.Show().Forget();
        return Task.CompletedTask;
    }

    protected override void OnUpdate()
    {
        // Null until Prepare has run; without packs the bar is left alone.
        if (_packs is { Packs.Count: > 0 }) _progressBar.SetAccuratePercent(_packs.Progress);
    }
}
