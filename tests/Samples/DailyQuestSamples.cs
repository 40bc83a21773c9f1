/*
 * Puts the user's daily quests into a chosen state and then shows the window, widget or panel that
 * presents them. Most openers that show the quest window call Progress first, adjust a reward or
 * reset the day, and call Open last, so that the window starts from the finished state. The quests
 * are changed in place on the user.
 */
using core;
using daily.quests;
using model.config;
using model.content;
using tutorial;

namespace samples;

/// <summary>The tasks of a day that has just begun, of one that is complete, and of one that ends.</summary>
static class DailyQuestSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["DailyQuestsWindow"] = static game =>
        {
            Progress(game);
            Open(game);
        },
        ["DailyQuestsWindow_done"] = static game => game.GameController.DailyQuestsController.CompleteQuest(),
        ["DailyQuestsWindow_next"] = static game =>
        {
            Progress(game);
            // Runs after Progress, so the day that is replaced already has a completed and a
            // half-done task.
            game.GameController.DailyQuestsController.ResetQuests();
            Open(game);
        },
        ["DailyQuestsWindow_card"] = static game =>
        {
            Progress(game);
            // Replaces the reward of the task that Progress has completed, before the window reads
            // it.
            game.User.dailyQuests_v2.quests[0].reward = new RewardModel { rewards = [new CollectibleRewardItem { type = RewardType.collectible }] };
            Open(game);
        },
        ["DailyQuestsWindow_chest"] = static game =>
        {
            Progress(game);
            // The second task is the one between those that Progress changes, so this reward
            // appears on a task without added progress.
            game.User.dailyQuests_v2.quests[1].reward = new RewardModel
            {
                rewards = [MoneyRewardItem.OfCoins(50), new StarsRewardItem { type = RewardType.stars, stars = 1 }],
            };
            Open(game);
        },
        ["DailyQuestsWidget"] = static game =>
        {
            Progress(game);
            // Opens nothing itself; it only asks for the animation, after the progress to be
            // animated exists.
            game.GameController.DailyQuestsController.NeedsShowProgressAnimation = true;
        },
        ["DailyQuestsAnnounceIcon"] = static game =>
        {
            game.User.MaxCompletedMatch3Level = 19;
            // The panel is hidden at once and shown again so that it appears with the level set
            // above.
            game.ViewManager.Hide(UiPanel.HudBottomPanel, instant: true);
            game.ViewManager.Show(UiPanel.HudBottomPanel);
        },
        ["DailyQuestsHelpWindow"] = static game => game.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            Window.DailyQuestsHelpWindow, new HelpEventWindowParameters(Window.DailyQuestsHelpWindow)),
    };

    /// <summary>Completes one task, and another one half.</summary>
    static void Progress(ISystemController game)
    {
        // Needs at least three quests, as indices 0 and 2 are used.
        var quests = game.User.dailyQuests_v2.quests;
        quests[0].HasReward = true;
        quests[0].notClampedCollectedCount = quests[0].collectedCount = quests[0].targetCount;
        // Half is rounded up, so a target of 5 gives 3. A target of 1 gives 1, which is already
        // the whole task. Both counters get the same value, as they do for the completed task.
        quests[2].notClampedCollectedCount = quests[2].collectedCount = (quests[2].targetCount + 1) / 2;
    }

    static void Open(ISystemController game) => game.ViewManager.Show<DailyQuestsWindowController, bool>(Window.DailyQuestsWindow, false);
}
