using System.Collections;
using core;
using engine.tasks;
using model.config;
using world.organizer;
using world.territories;

namespace world;

/// <summary>Replays the construction of a finished territory for the player.</summary>
partial class WorldController
{
    const float DelayBeforeReplay = 0.1f;

    bool _isReplayed;

    /// <summary>Shows an overlay while the world changes, with which the player can speed it up.</summary>
    /// <param name="winToHide">Hidden for it.</param>
    /// <param name="showCloseButton">Whether the player ends it. Otherwise the caller does.</param>
    public void ShowTapToClose(Window winToHide, bool showCloseButton)
    {
        var views = SystemController.ViewManager;
        if (views.IsShowing(Window.TapToClose)) return;
        // Windows that the player has requested in the meantime would open below the overlay, out of reach.
        views.ClearWindowsQueue();
        views.HidePanels(instant: false);
        views.WindowShown -= TapToCloseShown;
        if (showCloseButton) views.WindowShown += TapToCloseShown;
        views.Show<TapToCloseWindowController, Func<Task, Task>>(Window.TapToClose, OnHideTapToClose, withHide: winToHide);
    }

    protected override void OnDestroy() => SystemController.ViewManager.WindowShown -= TapToCloseShown;

    void TapToCloseShown(Window window)
    {
        if (window != Window.TapToClose) return;
        SystemController.ViewManager.WindowShown -= TapToCloseShown;
        var overlay = SystemController.ViewManager.Get<TapToCloseWindowController>(window);
        overlay?.ShowCloseButton();
        if (!_isReplayed) return;
        overlay?.Complete();
        OfferReselect();
    }

    void ProcessReshowInstantiating(string territoryId)
    {
        var (risen, hidden) = FindBuildUp(World.GetTerritoryByID(territoryId)!, SystemController.User.worldState.GetTerritoryByID(territoryId));
        SystemController.ViewManager.HidePanels(instant: false);
        InstantiateInProcessFlag = true;
        Run(Replay());

        IEnumerator Replay()
        {
            ActiveTerritory.HideBuildings();
            yield return new Pause(DelayBeforeReplay);
            ShowTapToClose(Window.Empty, showCloseButton: true);
            yield return ActiveTerritory.FastInstantiateBuildings(risen, hidden);
            _isReplayed = true;
            if (SystemController.ViewManager.Get<TapToCloseWindowController>(Window.TapToClose) is not { } overlay) yield break;
            overlay.Complete();
            OfferReselect();
        }
    }

    /// <summary>
    /// Offers to change the looks of the buildings, and returns here afterwards. The offer is drawn above the overlay, which already exists.
    /// </summary>
    void OfferReselect()
    {
        var views = SystemController.ViewManager;
        views.Show<QuestsReselectObjectPanel, QuestsReselectObjectPanelParams>(UiPanel.MetaReselect, new QuestsReselectObjectPanelParams(() =>
        {
            views.Hide(UiPanel.MetaReselect);
            var icons = new QuestsReselectIconsWindowParams(() => ShowTapToClose(Window.QuestsReselectIcons, showCloseButton: true));
            views.Show<QuestsReselectIconsWindowController, QuestsReselectIconsWindowParams>(Window.QuestsReselectIcons, icons, withHide: Window.TapToClose);
        }))?.SetPosAtRightBottomCorner();
    }

    /// <summary>Returns to the territory that the player is restoring, or to the high road.</summary>
    async Task OnHideTapToClose(Task hiding)
    {
        var views = SystemController.ViewManager;
        var territories = Features.Get<TerritoriesController>();
        string shown = _currentTerritoryToShow;
        territories.ResetCurrentTerritory();
        var reload = LevelCap.CheckLevelCapEnd() ? views.ReloadScene() : views.SwitchSceneAsync(Scene.LevelCap);
        InstantiateInProcessFlag = false;
        await hiding;
        await reload;
        views.ShowPanels = true;
        territories.OpenTerritoriesWindow(customTerritoryId: shown);
    }
}
