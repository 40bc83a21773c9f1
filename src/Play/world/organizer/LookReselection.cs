/*
 * Takes the player through one change of look. Open hides the buildings that stand in the way,
 * creates a LookTrial, which brings the camera close and swaps the previews, and shows the choice
 * window. Confirming a different look leads to Apply, which stores it and shows the construction;
 * confirming the stored look or closing the window leads to Restore. Both paths end by moving the
 * camera back, showing the hidden buildings again and reopening the window of marks with its
 * earlier argument.
 */
using analytics;
using core;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using views;
using world.territories;

namespace world.organizer;

/// <summary>Lets the player change the look of an existing building, or cancel. Both return to the marks over the buildings.</summary>
sealed class LookReselection(
    CompleteQuestController quest, BuildingModel building, TerritoryState territory, WorldController world, QuestsReselectIconsWindowParams? iconsArgument)
{
    /// <summary>
    /// Read once, before any trial, so that a confirmed look can be compared with it: an equal
    /// index changes nothing and goes to Restore.
    /// </summary>
    readonly int _stored = territory.SelectedVariants[building.ID];

    static ViewManager Views => BaseController.SystemController.ViewManager;
    static TerritoriesController Territories => Features.Get<TerritoriesController>();

    public void Open()
    {
        foreach (string id in FindInTheWay()) world.HidePreviewBuilding(id);
        var trial = new LookTrial(world, building, _stored);
        Report("open", _stored);
        var choice = new QuestsSelectObjectParams(trial.Show, trial.SpritesNames)
        {
            NeedShowClose = true,
            SelectedIndex = _stored,
            OnConfirm = look =>
            {
                Report("chose", look);
                (look == _stored ? Restore(trial) : Apply(trial, look)).Forget();
            },
            OnClose = look =>
            {
                Report("quit", look);
                Restore(trial).Forget();
            },
        };
        Views.Show<QuestsSelectObject, QuestsSelectObjectParams>(
            Window.QuestsSelectObject, choice, withHide: Window.QuestsReselectIcons, blockSwitchPanel: true);
    }

    async Task Restore(LookTrial trial)
    {
        // Comes from the territory's state and not from the trial, so the looks that were only
        // tried are dropped.
        string shown = territory.TryGetVariantName(building);
        ShowWhatWasInTheWay();
        await Task.WhenAll(world.ShowPreviewBuilding(shown, withAnim: false, withBounce: false), trial.ResetCamera());
        // Runs after the stored look is back, so the place does not stay empty meanwhile. With
        // looks a, b and c and b stored, this hides a and c, whichever was tried last.
        foreach (string look in building.Variants!.Where(look => look != shown)) world.HidePreviewBuilding(look);
        ShowIcons(Window.QuestsSelectObject);
    }

    /// <summary>Shows the construction of the building again.</summary>
    async Task Apply(LookTrial trial, int look)
    {
        string shown = building.GetVariantName(look);
        // Remembered because the panels may already be off; the finally block puts back this value
        // instead of simply true.
        bool showPanels = Views.ShowPanels;
        quest.ReselectBuildingLogic(look);
        Territories.ReselectInProgress = true;
        try
        {
            // The chosen look is still on show from the trial. It is hidden first so that it can
            // appear again with its animation once the window is gone.
            world.HidePreviewBuilding(shown);
            Views.ShowPanels = false;
            Views.HidePanels(instant: false);
            await Views.AsyncHide(Window.QuestsSelectObject);
            await world.ShowPreviewBuilding(shown, withAnim: true, withBounce: false);
            if (territory.OverridedBuildingAnimIndices.Find(index => index.BuildingId == building.ID) is { } own)
                await world.UpdateBuildingAnim(shown, own.AnimIndex, transition: true);
            await trial.ResetCamera();
            ShowWhatWasInTheWay();
        }
        finally
        {
            // Reset even if a step above throws, so that the flag and the panels do not stay in
            // their temporary state.
            Territories.ReselectInProgress = false;
            Views.ShowPanels = showPanels;
        }
        // The choice window was already hidden above, so there is nothing to replace; Restore
        // names that window instead.
        ShowIcons(Window.Empty);
    }

    void ShowIcons(Window withHide) =>
        Views.Show<QuestsReselectIconsWindowController, QuestsReselectIconsWindowParams>(Window.QuestsReselectIcons, iconsArgument, withHide: withHide);

    void ShowWhatWasInTheWay()
    {
        // Buildings that the territory has not opened stay hidden, although Open hid their
        // previews too.
        foreach (string id in FindInTheWay().Where(territory.OpenedBuildings.Contains))
            world.ShowPreviewBuilding(id, withAnim: false, withBounce: false).Forget();
    }

    /// <summary>
    /// Gives the names of the current looks, not the building ids. OfType drops ids for which no
    /// building is found.
    /// </summary>
    IEnumerable<string> FindInTheWay() =>
        building.HideInReselect.Select(BaseController.SystemController.SystemModel.WorldModel.GetBuildingByID)
            .OfType<BuildingModel>().Select(territory.TryGetVariantName);

    void Report(string action, int look) =>
        StatisticController.SendDecorEvent(quest.QuestInProgress.id, action, "re_choose", building.GetVariantName(look), look);
}
