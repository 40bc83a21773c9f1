/*
 * Starts a download for the requested resource groups and then follows its status object every
 * frame. The window is in one of two states, progress or full disk, and _hasSpace decides which;
 * ShowState redraws everything when it changes. Both buttons close the window and hand the outcome
 * to the caller's callback, and each step is reported to statistics.
 */
using analytics;
using content;
using core;
using engine;
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace views.dialogs;

/// <summary>Downloads content that the player needs, and shows the progress or a message about a full disk.</summary>
public sealed class AssetsLoaderPanelController : BaseUIController<AssetsLoaderPanelControllerParams>
{
    /// <summary>Seconds between checks of the free space.</summary>
    const float SpaceCheckInterval = 5;

    [Bound] Button _closeButton, _okButton;
    [Bound] Slider _progressBar;
    [Bound] Label _progressText, _infoText, _title, _subtitleText;
    [Bound] Node _defeatIcon;
    AssetsLoaderPanelControllerParams _parameters = new([], null, false);
    RemotePacksStatus _packs = new([], 0, static () => 0);
    bool _hasSpace = true;
    float _sinceSpaceCheck;
    (float Progress, bool IsOnline)? _shown;

    /// <summary>
    /// Asked anew on each use, for the disk check as well as for the statistics.
    /// </summary>
    float MissingSize => SystemController.ExpansionController.GetPacksSizeToLoad(_packs.Packs);

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(AssetsLoaderPanelControllerParams? parameters)
    {
        // Without arguments the previous ones stay, at first an empty list without a callback.
        if (parameters != null) _parameters = parameters;
        _packs = SystemController.ExpansionController.DownloadsPacks(_parameters.RequiredResourceGroup);
        _closeButton.Clicked.Set(() => CloseBy("close"));
        _okButton.Clicked.Set(() => CloseBy("click"));
        // Needs _packs from above, and must come before the report, which sends the result.
        _hasSpace = HasSpace();
        Report("show");
        ShowState();
    }

    protected override void OnUpdate()
    {
        // While the disk is full, the progress must not overwrite the message.
        if (_hasSpace) ShowProgress();
        _sinceSpaceCheck += Engine.Current.Clock.Delta;
        if (_sinceSpaceCheck <= SpaceCheckInterval) return;
        _sinceSpaceCheck = 0;
        // Only a change of state redraws the window, for example when the player has freed enough
        // space.
        if (HasSpace() == _hasSpace) return;
        _hasSpace = !_hasSpace;
        ShowState();
    }

    bool HasSpace() => DiskSpace.HasRoom(MissingSize);

    void ShowState()
    {
        _defeatIcon.ActiveSelf = !_hasSpace;
        // Forgetting the last values forces ShowProgress to write the labels again after the
        // full-disk message has replaced them.
        _shown = null;
        if (_hasSpace)
        {
            _title.Text = ScriptLocalization.expansion_window_title;
            _subtitleText.Text = ScriptLocalization.expansion_window_body;
            ShowProgress();
            return;
        }
        _title.Text = ScriptLocalization.NotEnoughSpaceWindow_Title;
        _subtitleText.Text = ScriptLocalization.NotEnoughSpaceWindow_Subtitle;
        _progressText.Text = ScriptLocalization.NotEnoughSpaceWindow_DownloadPaused;
        _infoText.Text = ScriptLocalization.NotEnoughSpaceWindow_Text.Replace(
            "{}", LocalizationManager.FormatNumber(_packs.TotalSize, "0.00"), StringComparison.Ordinal);
    }

    void ShowProgress()
    {
        var (progress, isOnline) = (_packs.Progress, SystemController.ServerController.CheckInternet());
        // Runs every frame, so the texts are only rebuilt when the progress or the connection has
        // changed.
        if (_shown == (progress, isOnline)) return;
        _shown = (progress, isOnline);
        _progressBar.Value = progress;
        _progressBar.Node.ActiveSelf = isOnline;
        _progressText.Text =
            $"{LocalizationManager.FormatNumber(_packs.TotalSize * progress, "0.00")} / {LocalizationManager.FormatNumber(_packs.TotalSize, "0.00")} MB";
        // Once everything is loaded, a lost connection no longer matters for the text.
        _infoText.Text = isOnline || _packs.IsPacksLoaded
            ? ScriptLocalization.expansion_window_yes_internet
            : ScriptLocalization.expansion_window_no_internet;
    }

    void CloseBy(string button)
    {
        Report(button);
        // Hiding starts before the callback, which gets the running task and can await the end of
        // the animation.
        var hiding = SystemController.ViewManager.AsyncHide(ThisWindow);
        _parameters.CloseCallback?.Invoke(hiding, _packs.IsPacksLoaded);
    }

    /// <summary>
    /// Progress is sent as a whole percentage: 0.456 becomes 46.
    /// </summary>
    void Report(string action) => StatisticController.SendActionsEvent("content_download", action,
        _hasSpace ? 0 : 1, _parameters.BackgroundLoading ? 0 : 1, (int)MathF.Round(MissingSize), (int)MathF.Round(_packs.Progress * 100), _packs.PacksNames);
}
