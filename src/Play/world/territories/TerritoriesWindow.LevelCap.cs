/*
 * Adds the level cap card behind the territory cards and decides what a tap on it does. Inside the
 * level cap scene the tap just leaves the map; otherwise it starts the mode if the conditions are
 * met, or else shows a preview. The card is not in _territoryCards, so taps on it come here and
 * not to ClickCard.
 */
using core;
using engine.scene;
using engine.tasks;
using levelcap;
using model.config;

namespace world.territories;

/// <summary>The high road, which follows the last territory.</summary>
partial class TerritoriesWindow
{
    /// <summary>Represents it among the unlocked cards.</summary>
    const string LevelCapId = "levelcap";

    [Bound] TerritoryCard _levelCapCard;
    TerritoryCard _levelCap = null!;

    static LevelCapController LevelCap => Features.Get<LevelCapController>();

    void AddLevelCapCard()
    {
        _levelCap = _levelCapCard.Node.Clone(Strip).Require<TerritoryCard>();
        // Its number continues the count of territory cards, so they must have been added before.
        _levelCap.Init("level_cup_territories", SystemController.LocaleController.GetTranslation("location_name_levelcap"), _territoryCards.Count + 1,
            LevelCap.CheckLevelCapEnd() ? CardStatus.Locked : CardStatus.InProcess, (1, 1), _ => ClickLevelCap());
    }

    void ClickLevelCap()
    {
        if (Views.CurrentScene == Scene.LevelCap)
        {
            Report("level_cap");
            Leave();
        }
        else if (LevelCapController.StartConditionsCompleted())
        {
            Report("level_cap");
            GoToLevelCap().Forget();
        }
        else
        {
            Report("cap_preview");
            Views.Show(Window.LevelCapPreviewWindow, withHide: ThisWindow);
        }
    }

    async Task GoToLevelCap()
    {
        LocalLock = true;
        if (!LevelCapController.HasPacks)
        {
            LevelCapController.DownloadPacks(ThisWindow, static () => Features.Get<TerritoriesController>().OpenTerritoriesWindow());
            return;
        }
        await LevelCap.TryStartLevelCap(restart: false);
        // The window may have gone during the await, in which case nothing more is shown.
        if (UiActive()) Views.Show(Window.LevelCapStartWindow, withHide: ThisWindow);
    }
}
