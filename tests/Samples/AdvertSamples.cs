/*
 * Opens windows after joining the sample adverts, which Show awaits first so that the provider is
 * there when the window is built. Openers that need a certain state of the player set it before
 * they call Show.
 */
using core;
using model.config;
using model.user;

namespace samples;

/// <summary>The offers of an advert, which only appear with a provider that has adverts.</summary>
static class AdvertSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["PreloseWindow-advert"] = static game =>
        {
            game.User.LevelData!.MovesPurchaseCount = 2;
            // Spends exactly the current balance, so that no hard money is left whatever the
            // player had.
            game.User.money.SpendMoney(new MoneyData(MoneyData.Types.Hard, game.User.money.GetValue(MoneyData.Types.Hard)), 0);
            Show(game, Window.PreloseWindow).Follow();
        },
        ["LivesRestore-advert"] = static game =>
        {
            game.User.additionalLives.GetLifeData(LifeDataType.Default).Value = 0;
            Show(game, Window.LivesRestore).Follow();
        },
        ["Bank-advert"] = static game => Show(game, Window.Bank).Follow(),
        ["QuestsOrganizerWindow-advert"] = static game => Show(game, Window.QuestsOrganizerWindow).Follow(),
    };

    static async Task Show(ISystemController game, Window window)
    {
        await SampleAdverts.Join(game);
        game.ViewManager.Show(window);
    }
}
