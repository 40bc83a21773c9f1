using System.Collections;
using core;
using engine.tasks;
using model.config;
using world.organizer;
using world.territories;

namespace world;

/// <summary>A finished territory builds itself up again, and the player watches.</summary>
partial class WorldController
{
    const float DelayBeforeReplay = 0.1f;

    bool _isReplayed;

    /// <summary>Lies over the world while it changes; the player can speed the change up.</summary>
    /// <param name="winToHide">Makes room for it.</param>
    /// <param name="showCloseButton">The player ends it; else whoever opened it does.</param>
    public void ShowTapToClose(Window winToHide, bool showCloseButton)
    {
        var views = SystemController.ViewManager;
        if (views.IsShowing(Window.TapToClose)) return;
        // What the player has tapped in passing would open below it, out of his reach.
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
    /// The player may change the looks of what he has just seen, and then comes back to it. The offer lies above the overlay, which is there by now.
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

    /// <summary>Back to the territory that the player restores, or to the high road.</summary>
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
