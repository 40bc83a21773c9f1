/*
 * Opens the rewards window and the daily bonus with prepared gifts. Most openers take gifts from
 * one shared array and pass them to Give, which completes the parameter and has the game's reward
 * controller both apply the gifts and show the window. GiveInLevel does the same after switching
 * to a level. FinishTerritory hands over no gifts itself: it completes the quests of the current
 * territory and lets the game's own quest logic lead to the window.
 */
using core;
using core.validation;
using daily.bonus;
using engine.tasks;
using engine.ui.controls;
using model.config;
using model.content;
using model.content.boosters;
using rewards;
using scenario;
using views.kit.characters;
using world.organizer;

namespace samples;

/// <summary>Gifts of every size, which the player really receives.</summary>
static class RewardSamples
{
    /// <summary>
    /// The openers pick by position, so a new gift belongs at the end. [..4] is coins, stars and
    /// the first two boosters, [2..5] the three level boosters, [6] an endless start booster and
    /// [8] the endless lives. The same objects are handed out on each opening.
    /// </summary>
    static readonly IReward[] Many =
    [
        MoneyRewardItem.OfCoins(250),
        new StarsRewardItem { type = RewardType.stars, stars = 2 },
        new GamefieldBoosterRewardItem { type = RewardType.booster, boosterType = TYPE.BOOSTER_1, value = 3 },
        new GamefieldBoosterRewardItem { type = RewardType.booster, boosterType = TYPE.BOOSTER_2, value = 2 },
        new GamefieldBoosterRewardItem { type = RewardType.booster, boosterType = TYPE.BOOSTER_3, value = 1 },
        new StartBoosterRewardItem { type = RewardType.start_booster, boosterType = TYPE.BOOSTER_1, value = 2 },
        new EndlessStartBoosterRewardItem { type = RewardType.endlessStart_Booster, boosterType = TYPE.BOOSTER_2, value = 60 },
        new EndlessStartBoosterRewardItem { type = RewardType.endlessStart_Booster, boosterType = TYPE.BOOSTER_3, value = 30 },
        new EndlessLiveRewardItem { type = RewardType.endlessLive, value = 90 },
        new RewardsMultiplierRewardItem { type = RewardType.rewards_multiplier, multiplier = 2, value = 45 },
    ];

    /// <summary>
    /// Each opener builds its parameter inside the lambda because Give writes into it. In
    /// "RewardsWindow_grown" the dictionary holds half of each gift's Value, in whole numbers: 250
    /// gives 125, and 3 would give 1. "RewardsWindow_to_grow" passes an empty dictionary and false
    /// instead.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["RewardsWindow"] = static game => Give(game, new RewardWindowParameter(), Many[0]),
        ["RewardsWindow_four"] = static game =>
            Give(game, new RewardWindowParameter
            {
                RewardTextType = RewardTextType.EpisodeCompleted, AdditionalDescription = "Every duck found! They are rather pleased with you.",
            }, Many[..4]),
        ["RewardsWindow_present"] = static game => Give(game, new RewardWindowParameter { PresentType = PresentType.Present_1 }, Many[2..5]),
        ["RewardsWindow_grown"] = static game => Give(game, new RewardWindowParameter
        {
            PresentType = PresentType.Present_2, RewardMultipliersParameters = new RewardMultipliersParameters(
                Many[..2].ToDictionary(static reward => reward, static reward => reward.Value / 2), RewardsImproveActive: true, 2),
        }, Many[..2]),
        ["RewardsWindow_to_grow"] = static game => Give(game, new RewardWindowParameter
        {
            ShowFinalAnimationStateInstantly = true,
            RewardMultipliersParameters = new RewardMultipliersParameters(new Dictionary<IReward, int>(), RewardsImproveActive: false, 2),
        }, Many[..2]),
        ["RewardsWindow_in_level"] = static game => GiveInLevel(game).Forget(),
        ["RewardsWindow_territory"] = static game => FinishTerritory(game).Forget(),
        ["DailyBonus"] = static game => ShowDay(game, 2),
        ["DailyBonus_last_day"] = static game => ShowDay(game, 6),
        ["RewardsWindow_ten"] = static game => Give(game, new RewardWindowParameter
        {
            RewardTextType = RewardTextType.GrandPrize,
            AdditionalDescription = "Everything you had not collected yet, and the savings of the Moneybox on top!",
            RewardsWindowVFXTypes = [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti],
        }, Many),
        ["RewardsWindow_portrait"] = static game => Give(game, new RewardWindowParameter
        {
            RewardTextType = RewardTextType.NewAvatar,
            RewardsWindowVFXTypes = [RewardsWindowVFXType.Confetti],
            RewardCharactersParameters =
            [
                new RewardCharacterParameters(SkeletonCharAssetsData.HappyVuzCharacterAsset, CharacterPlacement.Left),
                new RewardCharacterParameters(SkeletonCharAssetsData.VozezaRewardCharacterAsset, CharacterPlacement.Right),
            ],
        }, new UserIconRewardItem { type = RewardType.user_icon, iconId = "profile_avatar_Unicorn" }, MoneyRewardItem.OfCoins(100),
        Many[6], new CollectibleRewardItem { type = RewardType.collectible }),
    };

    static async Task GiveInLevel(ISystemController game)
    {
        await game.ViewManager.SwitchSceneAsync(Scene.Match3);
        await Wait.Seconds(2);
        Give(game, new RewardWindowParameter(), MoneyRewardItem.OfCoins(20), Many[3], Many[8]);
    }

    static async Task FinishTerritory(ISystemController game)
    {
        // ToList fixes the selection before the replay below changes which quests are uncompleted.
        // At least one must be left, or quests[^1] throws.
        var quests = game.GameController.QuestsOrganizerController.GetUncompletedQuestsForCurrentTerritory().ToList();
        var replay = new QuestReplay(game.User, game.SystemModel);
        // With five open quests this completes four; the last one is kept for the game's own
        // logic.
        foreach (var quest in quests.SkipLast(1)) replay.Complete(quest);
        // Restarts the scene after the replay, so the world is built with all but the last quest
        // done.
        await game.ViewManager.Show(Scene.World, needToRestartScene: true);
        replay.Complete(quests[^1]);
        var last = new CompleteQuestController(quests[^1].id);
        last.QuestCompleteLogic();
        // Has to run beside the next line: awaited here, it would wait for a window that only the
        // callback below can lead to.
        SkipDialogues(game).Forget();
        await last.ProcessQuestCallback(fastInstantiateOnLocationEnd: true);
    }

    /// <summary>Skips all dialogues on the way.</summary>
    static async Task SkipDialogues(ISystemController game)
    {
        // Tries once a second until the rewards window shows. A round without an open dialogue or
        // an active button presses nothing.
        while (!game.ViewManager.IsShowing(Window.RewardsWindow))
        {
            game.ViewManager.Get<CharactersDialogController>(Window.CharactersDialog)?.Node.FindActive("skipButton")?.Require<Button>().Clicked.Invoke();
            await Wait.Seconds(1);
        }
    }

    /// <summary>
    /// The day is also the index into the model's days, so it counts from zero: 2 is the third day
    /// and 6 the seventh.
    /// </summary>
    static void ShowDay(ISystemController game, int day) => game.ViewManager.Show<DailyBonusWindowController, DailyBonusWindowController.Args>(
        Window.DailyBonus, new DailyBonusWindowController.Args(day, game.SystemModel.DailyBonus.days[day]));

    static void Give(ISystemController game, RewardWindowParameter parameter, params IReward[] rewards)
    {
        // Overwrites any model the caller has set. The spread copies the list, so the shared array
        // keeps its order and length, but the gifts themselves are not copied.
        parameter.RewardModel = new RewardModel { rewards = [.. rewards] };
        parameter.RewardSource = RewardSource.REWARD;
        game.GameController.RewardController.ApplyReward(parameter, needWindow: true, new RewardStatisticData("gallery", "1"));
    }
}
