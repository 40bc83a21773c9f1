using battlepass;
using core;
using engine.tasks;
using events;
using model.config;
using model.events;

namespace samples;

/// <summary>What is told of the season, and the windows of one that runs.</summary>
static class BattlePassSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["BattlePassAnnounceWindow"] = static game => game.ViewManager.Show<AnnounceEventWindowController, BaseLocalEventAnnounceModel>(
            Window.BattlePassAnnounceWindow, game.SystemModel.LocalEventsAnnounceModel.events.Find(static promise => promise.entityType == AnnounceEntity.BattlePass)),
        ["BattlePassHelpWindow"] = static game => game.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            Window.BattlePassHelpWindow, new HelpEventWindowParameters(Window.BattlePassHelpWindow)),
        ["BattlePassProgressWindow"] = static game => Open(game, Window.BattlePassProgressWindow, medals: 40).Forget(),
        ["BattlePassBuyWindow"] = static game => Open(game, Window.BattlePassBuyWindow).Forget(),
        ["BattlePassMotivationWindow"] = static game => Open(game, Window.BattlePassMotivationWindow).Forget(),
        ["BattlePassLastChanceWindow"] = static game => Open(game, Window.BattlePassLastChanceWindow, medals: 200).Forget(),
    };

    /// <param name="medals">What the player has brought together.</param>
    static async Task Open(ISystemController game, Window window, int medals = 0)
    {
        await ClanSamples.StartServer(game);
        var season = game.GameController.BattlePassController;
        season.Init();
        await Wait.Until(season.IsActive);
        season.TakeMedals(medals, needWindow: false, needIncreaseLastReceived: true);
        game.ViewManager.Show(window, forceOpen: true);
    }
}
