/*
 * Opens the album, its pages and the presentation of new cards. Add changes the album quietly
 * before a page is shown, while Give applies cards as rewards and then starts their presentation.
 * PlayWithCard instead loads a level and lets a bot play it, so that a card turns up during play.
 */
using collectibles;
using core;
using engine;
using engine.scene;
using engine.tasks;
using model.config;
using model.content;
using rewards;
using tutorial;

namespace samples;

/// <summary>The album of a player who has been collecting for a while, and new cards.</summary>
static class CollectiblesSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["CollectiblesWindow"] = static game => game.GameController.CollectiblesController.TryShowCollectiblesWin(),
        ["CollectiblesGroupWindow"] = static game => OpenPage(game, 1),
        ["CollectiblesGroupWindow_new"] = static game =>
        {
            // The cards are added before the page opens, so that it already contains them when it
            // is built.
            Add(game, "bee", "pie", "opera_grapes");
            OpenPage(game, 1);
        },
        ["CollectiblesGroupWindow_full"] = static game =>
        {
            Add(game, "dove", "golden_nib");
            OpenPage(game, 0);
        },
        ["CollectiblesXCardWindow"] = static game =>
        {
            // Set directly, without giving any cards, because the window is opened right after it.
            game.User.collectiblesData.CollectedXCards = 2;
            CollectiblesController.ShowXCardWindow(null, Window.Empty);
        },
        ["CollectiblesMT"] = static game => Give(game, "teapot"),
        ["CollectiblesMT_rare"] = static game => Give(game, "crown"),
        ["CollectiblesMT_five"] = static game => Give(game, "moon", "quill", "octopus", "cherries", "cupcake"),
        ["CollectiblesMT_seven"] = static game => Give(game, "moon", "quill", "octopus", "cherries", "cupcake", "teapot", "crown"),
        ["Match3CollectiblesIcon"] = static game => PlayWithCard(game, level: "12", stops: true).Forget(),
        ["Match3CollectiblesIcon_won"] = static game => PlayWithCard(game, level: "12").Forget(),
        ["Match3CollectiblesIcon_lost"] = static game => PlayWithCard(game, level: "15", isTireless: false).Forget(),
        ["CollectiblesHelpWindow"] = static game => game.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            Window.CollectiblesHelpWindow, new HelpEventWindowParameters(Window.CollectiblesHelpWindow)),
        ["RewardsWindow_cards"] = static game => game.GameController.RewardController.ApplyReward(
            new RewardWindowParameter
            {
                RewardSource = RewardSource.REWARD,
                RewardModel = new RewardModel
                {
                    rewards =
                    [
                        new CollectibleRewardItem { type = RewardType.collectible, value = 2 },
                        new CollectibleXCardRewardItem { type = RewardType.collectible_x_card },
                    ],
                },
            }, needWindow: true, new RewardStatisticData("gallery", "1")),
    };

    /// <summary>
    /// Puts the cards into the user's data by id, without a notification. The model is passed along
    /// so that the ids can be matched to its cards.
    /// </summary>
    static void Add(ISystemController game, params string[] cards)
    {
        foreach (string card in cards)
            game.User.collectiblesData.AddCollectible(
                new CollectibleRewardItem { targetCollectibleId = card }, needNotification: false, game.SystemModel.CollectiblesModel);
    }

    static void Give(ISystemController game, params string[] cards)
    {
        // All cards are applied first and ShowMT is called once afterwards, so five cards make one
        // presentation and not five.
        foreach (string card in cards)
            new CollectibleRewardItem { targetCollectibleId = card }.Apply(game.User, RewardSource.NONE, game);
        game.GameController.CollectionsRewardMTController.ShowMT().Forget();
    }

    /// <summary>Starts a level with a hidden card.</summary>
    /// <param name="stops">Whether the bot stops when the card appears.</param>
    static async Task PlayWithCard(ISystemController game, string level, bool stops = false, bool isTireless = true)
    {
        // Must be switched on before the level is loaded, so that the chance already applies when
        // the level is set up.
        TestSwitches.Current.MaxChanceToShow = true;
        await game.GameController.StartLevelController.TryLoadLevelByNameOrPath(level);
        // The bot is created only after the change of scene has completed, so it does not start
        // while the level is still being opened.
        await game.ViewManager.SwitchSceneAsync(Scene.Match3);
        var bot = new Node("bot", Engine.Current.Root).Add(new LevelBot { Rest = 2, IsTireless = isTireless });
        // Destroying the bot's node ends its play as soon as the card is shown, which leaves the
        // level standing with the card in view. Without this the bot plays on, as the won and lost
        // samples need.
        if (stops) game.GameController.GameFieldConfigurationController.Collections.MkShown += bot.Node.Destroy;
    }

    /// <summary>
    /// The group is a position in CollectiblesGroups, counted from 0 and not checked, so it must
    /// exist in the content.
    /// </summary>
    static void OpenPage(ISystemController game, int group) => game.ViewManager.Show<CollectiblesGroupWindowController, CollectiblesGroupWindowParams>(
        Window.CollectiblesGroupWindow, new CollectiblesGroupWindowParams(game.SystemModel.CollectiblesModel.CollectiblesGroups[group]));
}
