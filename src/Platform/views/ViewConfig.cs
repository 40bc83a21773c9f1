/*
 * Answers which panels, backdrop and placement a scene, window or panel gets, from fixed tables
 * and patterns. Scenes and windows without an entry get an empty list of their own panels. When
 * ViewManager switches panels, it shows the returned ones and hides the rest, so a panel left out
 * of a scene's list closes on arrival. To choose a panel's parent, it asks IsMatch3Panel first and
 * PanelNotNeedSafeZone only after that.
 */
using model.config;
using static model.config.UiPanel;

namespace views;

/// <inheritdoc/>
public sealed class ViewConfig : IViewConfig
{
    /// <summary>
    /// Corners and Events must stay above OfScenes: static fields are initialised in textual order,
    /// and spreading an array that is still null would throw.
    /// </summary>
    static readonly UiPanel[] Corners = [HudBottomPanel, HudTopPanel, PlayButtonContainer];
    static readonly UiPanel[] Events = [HardCurrencyPanel, SettingsButton, SalesIconsContainer, EventsPanel];

    static readonly Dictionary<Scene, UiPanel[]> OfScenes = new()
    {
        [Scene.World] = [.. Events, .. Corners],
        [Scene.Match3] = [Match3GoalsPanel, Match3SettingsPanel, Match3BoostersPanel, Match3CollectiblesIcon, Match3AttemptIcon, Match3EventHubIcon],
        [Scene.WorldEventFood] = [FoodWorldIcons, .. Events, FoodCurrencyPanel, EventLivesPanel, .. Corners],
        [Scene.Narrative] = [.. Events, EventLivesPanel, NarrativeCurrencyPanel, NarrativeCompleteQuest, .. Corners],
        [Scene.LevelCap] = [.. Events, .. Corners],
        [Scene.DressUpMiniGame] = [DressUpBubble],
    };

    static readonly Dictionary<Window, UiPanel[]> OfWindows = new()
    {
        [Window.NotEnough] = [ResortLevelPanel, LivesPanel, PlayButton, SettingsButton],
        [Window.LevelComplete] = [Match3GoalsPanel, Match3SettingsPanel],
        [Window.PreloseWindow] = [HardCurrencyPanel],
        [Window.Bank] = [HardCurrencyPanel],
        [Window.LivesRestore] = [HardCurrencyPanel],
        [Window.EventLivesRestore] = [EventLivesPanel, HardCurrencyPanel],
        [Window.NotEnoughEventLives] = [HardCurrencyPanel, EventLivesPanel],
        [Window.BoosterPurchase] = [HardCurrencyPanel],
        [Window.Organiser] = [ResortLevelPanel],
        [Window.PreWatch] = [],
        [Window.ClansFreeLivesWindow] = [LivesPanel],
        [Window.FunnyDucksWindow] = [HardCurrencyPanel, LivesPanel],
        [Window.ClanWindow] = [HardCurrencyPanel],
        [Window.QuestsOrganizerWindow] = [ResortLevelPanel, TerritoriesButton, MetaReselect],
        [Window.QuestsReselectIcons] = [BlueGoBackButton],
        [Window.EventHubWindow] = [EventKeysPanel, EventLivesPanel, BlueGoBackButton, EventHubTopPanel],
        [Window.TwoProductsPirate] = [HardCurrencyPanel],
    };

    /// <summary>
    /// Lists exceptions, so a window added to the enum has a backdrop until it is entered here.
    /// </summary>
    static readonly HashSet<Window> WithoutBackdrop =
    [
        Window.CharactersDialog, Window.NarrativeCharactersDialog, Window.PreWatch, Window.TerritoryPreview, Window.LevelGoal,
        Window.TapToContinue, Window.TapToClose, Window.QuestsSelectObject, Window.QuestsReselectIcons,
        Window.BattleRoyalProgress, Window.BattleRoyalLose, Window.SecretRoomGarden, Window.SecretRoomDressUp,
    ];

    static readonly HashSet<Window> WholeScreen =
    [
        Window.BattlePassMasqueradeProgressWindow, Window.MoneyboxMagicTime, Window.EndlessSaleWindow, Window.CompletedLevelMagicTime,
        Window.SecretRoomGarden, Window.SecretRoomDressUp,
    ];

    public IReadOnlyCollection<UiPanel> GetNeededPanels(Scene scene) => OfScenes.GetValueOrDefault(scene, []);

    public IReadOnlyCollection<UiPanel> GetNeededPanels(Window window)
    {
        var panels = OfWindows.GetValueOrDefault(window, []);
        // Bank gives HardCurrencyPanel and BlockingBackground in a new array; QuestsReselectIcons
        // has no backdrop and gives the table's own array, which callers must not change.
        return WindowNeedsBack(window) ? [.. panels, BlockingBackground] : panels;
    }

    public bool WindowNeedsBack(Window window) => !WithoutBackdrop.Contains(window);

    /// <summary>
    /// Match3SettingsPanel is shown in the Match3 scene but does not match here, so ViewManager
    /// places it in the general safe area, not the board's.
    /// </summary>
    public bool IsMatch3Panel(UiPanel panel) =>
        panel is Match3ChestBoostersPanel or Match3CollectiblesIcon or Match3EventHubIcon or Match3GoalsPanel or Match3AttemptIcon or Match3BoostersPanel;

    public bool WindowNotNeedSafeZone(Window window) => WholeScreen.Contains(window);

    public bool PanelNotNeedSafeZone(UiPanel panel) => panel is BlockingBackground or Match3OutOfMovesPanel or PurchasingPanel;
}
