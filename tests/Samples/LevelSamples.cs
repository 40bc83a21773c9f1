/*
 * Opens windows, panels and stickers that belong to a level, without playing up to them. Most
 * openers make one call with parameters taken from the game's own booster models or fixed here.
 * The chest sample differs: it has to load a real level and change its data before the scene
 * appears.
 */
using core;
using engine.tasks;
using hud;
using level.panels;
using match3.model;
using model.config;
using model.content.boosters;
using shop;
using spares.hud;
using spares.windows;

namespace samples;

static class LevelSamples
{
    /// <summary>
    /// The values are plain actions, so openers that start a task drop it with Forget and return
    /// before its work is done.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["UnlockBoosters"] = static game => game.ViewManager.Show<UnlockBoostersWindowController, GamefieldBoosterModel>(
            Window.UnlockBoosters, game.SystemModel.Boosters.GamefieldBoosters[0]),
        ["BoosterPurchase"] = static game => game.ViewManager.Show<BoosterPurchaseWindowController, BoosterPurchaseParameter>(
            Window.BoosterPurchase, new BoosterPurchaseParameter(new BoostersVariant(null, game.SystemModel.Boosters.GamefieldBoosters[1]), Window.Empty)),
        ["Match3ChestBoostersPanel"] = static game => OpenChest(game).Forget(),
        ["Match3LevelLogoMagicTime"] = static game =>
            ((Match3LevelLogoMagicTimeController)game.ViewManager.Show(UiPanel.Match3LevelLogoMagicTime)!).PlayAnimation().Forget(),
        ["MTSticker"] = static game => SampleGame.Create("MTSticker", game.ViewManager.Canvas).Require<HudMTSticker>().EnableAnimation(2),
        ["Match3MechanicTutorialPanel"] = static game => game.ViewManager.Show<Match3MechanicTutorialPanel, LevelData.Mechanics>(
            UiPanel.Match3MechanicTutorialPanel, LevelData.Mechanics.PINATA),
    };

    /// <summary>Starts a level with boosters from a chest.</summary>
    static async Task OpenChest(ISystemController game)
    {
        await game.GameController.StartLevelController.TryLoadLevelByNameOrPath("12");
        // Works on the level data, so the level must be loaded first. The boosters are activated
        // before the scene switch so that they are already in the data when the scene starts.
        game.User.LevelData!.ActivateStartBoosters(LevelData.StartBoosterSourceType.ChestEvent, [TYPE.BOOSTER_1, TYPE.BOOSTER_2, TYPE.BOOSTER_3]);
        await game.ViewManager.SwitchSceneAsync(Scene.Match3);
    }
}
