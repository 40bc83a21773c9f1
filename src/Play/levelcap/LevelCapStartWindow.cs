/*
 * Offers to begin a run of the level cap, and leads to its scene only when TryStartLevelCap
 * reports success. Without the packs, Play starts their download instead, with a callback that
 * shows this window again.
 */
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using popups;
using views;

namespace levelcap;

/// <summary>Invites players who have won all levels to the high road.</summary>
public sealed class LevelCapStartWindow : BaseUIController
{
    [Bound] Button _playLevelCap, _closeButton;

    static LevelCapController LevelCap => Features.Get<LevelCapController>();

    protected override void PrepareLinks()
    {
        ActionSystemController.RemoveAction(Priority.LevelCapShowPreviewWindow);
        LevelCap.Data.previewShown = true;
        _closeButton.Clicked.Add(Close);
        _playLevelCap.Clicked.Add(() =>
        {
            ReportAction("play");
            Play().Forget();
        });
    }

    protected override void ReportAction(string action) =>
        StatisticController.SendActionsEvent("level_cap_preview", action, 0, 0, unchecked((int)LevelCap.GetRemainingTime()));

    async Task Play()
    {
        if (LocalLock) return;
        if (!LevelCapController.HasPacks)
        {
            LevelCapController.DownloadPacks(ThisWindow, static () => SystemController.ViewManager.Show(Window.LevelCapStartWindow));
            return;
        }
        // Makes further clicks return at once while the start is awaited. The lock is released
        // only if the window is still active, and before the result is handled, so the player can
        // try again after a failure.
        LocalLock = true;
        bool hasBegun = await LevelCap.TryStartLevelCap(restart: false);
        if (!UiActive()) return;
        LocalLock = false;
        if (hasBegun)
        {
            Close();
            await SystemController.ViewManager.SwitchSceneAsync(Scene.LevelCap);
        }
        else ShowNoInternet();
    }
}
