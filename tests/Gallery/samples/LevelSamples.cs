/*
 * Opens the purchase window for the second of the game's field boosters, so the model has to hold
 * at least two.
 */
using core;
using model.config;
using ui.shop;

namespace gallery.samples;

static class LevelSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["BoosterPurchase"] = static game => game.ViewManager.Show<BoosterPurchaseWindowController, BoosterPurchaseParameter>(
            Window.BoosterPurchase, new BoosterPurchaseParameter(new BoostersVariant(null, game.SystemModel.Boosters.GamefieldBoosters[1]), Window.Empty)),
    };
}
