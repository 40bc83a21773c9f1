/*
 * Plays a battle pass season inside a started game. The constructor supplies the configuration and
 * views, starts the game, enters the season into the player's data and reloads the world until the
 * controller is active. Tests then hand out medals with Take, change Data directly and compare
 * steps, savings, money or windows. Pass, Data and Money read the state of the running game, so
 * they work only after the start. Money begins at 300, and a step pays 10 for free and 100 as
 * premium.
 */
using System.Numerics;
using battlepass;
using cheats;
using daily.quests;
using engine.scene;
using engine.text;
using engine.ui.controls;
using hud;
using match3.model;
using model.config;
using model.content;
using model.user;
using rewards;

namespace tests.battlepass;

/// <summary>A season of four steps, which cost 0, 2, 2 and 3 medals.</summary>
public sealed class BattlePassTests : IDisposable
{
    readonly RunningGame _game = new();

    public BattlePassTests()
    {
        // The costs add up, so the steps numbered 0 to 3 are reached with 0, 2, 4 and 7 medals in
        // total.
        var season = new BattlePassModel
        {
            id = "spring", packId = "plain", packId2 = "bonus", moneyboxRewardMultiplier = 2, moneyboxLimit = 7,
            steps = [CreateStep(0), CreateStep(2), CreateStep(2), CreateStep(3)],
        };
        // This replaces the configuration that RunningGame has set, so it has to happen before
        // Start.
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new Match3Levels { Quantity = 50 }, BattlePassesModel = new BattlePassesModel { availableAtLevel = 1, list = [season] },
            BankModel = new BankModel
            {
                Goods = [new BankGoods { Id = "plain", PackId = "plain", Price = 5 }, new BankGoods { Id = "bonus", PackId = "bonus", Price = 8 }],
            },
        });
        foreach (string group in (string[])["shop", "expansion_22_battle_pass", "kit"])
            foreach (var (name, view) in AuthoredViews.FindAll(group)) _game.Content["gui", name] = view;
        _game.Content["expansion_22_battle_pass", "BattlePassStartMatch3Panel"] = AuthoredViews.Find("BattlePassStartMatch3Panel");
        _game.Start();
        (Data.id, Data.endTimestamp) = (season.id, long.MaxValue);
        // The id and the end time are set first. The completed level below then meets
        // availableAtLevel, and the reloaded world lets the controller become active.
        Data.Init();
        RunningGame.System.User.MaxCompletedMatch3Level = 1;
        var showing = RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted && Pass.IsActive());
    }

    static BattlePassController Pass => RunningGame.System.GameController.BattlePassController;
    static BattlePassData Data => Pass.Data;
    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Dropping_all_events_deletes_the_season_without_paying_for_it()
    {
        RunningGame.System.SystemModel.LivesModel.Lives[LifeDataType.Default] = new LifeModel { MaxLives = 5 };
        Take(5);
        Data.Buy();
        Data.moneyboxCount = 7;
        // At this point there are unclaimed rewards, a bought pass and savings of 7. Money must
        // still be 300 afterwards, so none of them is paid out.
        var dropping = CheatCommands.Run("dropall");
        _game.StepUntil(() => dropping.IsCompleted);
        Assert.Null(dropping.Result);
        Assert.Equal((0, 0, 0, false, 300), (Data.allItemCount, Data.passedStep, Data.moneyboxCount, Data.alreadyBuy, Money));
    }

    [Fact]
    public void A_step_is_rewarded_once_and_its_premium_reward_needs_the_pass()
    {
        Take(5);
        // Of the 5 medals, 2 + 2 pay for steps 1 and 2. One is left towards step 3, which costs 3.
        Assert.Equal((2, 1), (Data.passedStep, Data.notUsedItemCount));
        Assert.True(Pass.Claim(1, isPremium: false));
        Assert.False(Pass.Claim(1, isPremium: false));
        Assert.False(Pass.Claim(1, isPremium: true));
        Assert.False(Pass.Claim(3, isPremium: false));
        // Of the four claims only the first pays: 300 + 10. The others fail because the reward is
        // already taken, the pass is not bought, or step 3 is not reached.
        Assert.Equal(310, Money);

        // The rewards for steps already reached can be collected at once.
        Data.Buy();
        Assert.Equal([1, 2], Data.notReceivedPremiumSteps);
        Assert.True(Pass.Claim(1, isPremium: true));
        Assert.False(Pass.Claim(1, isPremium: true));
        // Buying the pass pays nothing by itself; the one premium claim adds 100 to 310.
        Assert.Equal(410, Money);
    }

    [Fact]
    public void Daily_tasks_promise_no_stamps_on_the_last_day()
    {
        var tasks = RunningGame.System.SystemModel.DailyQuestsModel;
        tasks.baseQuestsTarget = [1];
        tasks.questsByThemes = [new() { quests = [new() { type = DailyQuestType.WinLevel }] }];
        tasks.possibleRewardsForQuest = [new() { questIndex = 0, rewards = [new BattlePassItemRewardItem { type = RewardType.battle_pass_item }] }];
        Assert.Single(Promise());
        // The season now ends in less than a day. The same generator seed is used as before, so
        // the end time is what removes the reward.
        Data.endTimestamp = DateTimeOffset.UtcNow.AddHours(12).ToUnixTimeMilliseconds();
        Assert.Empty(Promise());

        static List<IReward> Promise() => new DailyQuestsGenerator(new Random(1)).Generate()[0].reward?.rewards ?? [];
    }

    [Fact]
    public void The_pass_is_offered_before_a_level_once_and_only_after_a_new_step()
    {
        // With the first window marked as shown, an offer can only come from a new step. The first
        // 2 medals reach step 1 and bring it; the next 2 reach step 2 but bring no second one.
        Data.alreadyShownFirstWindow = true;
        Assert.False(IsOffered());
        Take(2);
        Assert.True(IsOffered());
        Take(2);
        Assert.False(IsOffered());

        bool IsOffered() => Pass.OfferBesideStart(_game.Engine.Root, Window.StartMatch3Level, static () => { }) != null;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_offer_after_the_last_move_names_its_moves_and_shows_the_picture_that_comes_with_the_pass(bool hasPicture)
    {
        var picture = hasPicture ? new UserIconRewardItem { iconId = "lion" } : null;
        if (picture != null) Pass.Model!.bankGood = new BankGoods { RewardModel = new RewardModel { rewards = [picture] } };
        var offer = AuthoredViews.Find("BattlePassQuitLevelPanel").Clone(_game.Engine.Root);
        var description = offer.Find("movesCountDescription")!.Require<Label>();
        // Init fills in the number of moves, so the text with its placeholder has to be there
        // before.
        description.Text = "{0} moves";
        offer.Require<EventIconPresenter>().Init(new HudIcon("BattlePass", "", ResourceGroup.gui, Pass));
        // Without a picture, avatarImage must not be active, so FindActive returns null and equals
        // the missing reward.
        Assert.Equal(("5 moves", picture), (description.Text, offer.FindActive("avatarImage")?.Require<RewardItemPresenter>().Reward));
    }

    [Fact]
    public void Medals_beyond_the_last_step_become_savings_up_to_a_limit()
    {
        Take(6);
        Take(3);
        // Nine medals were given but the last step needs 7 in total. The other 2 are dropped,
        // because there are no savings without the pass.
        Assert.Equal((3, 7, 0), (Data.passedStep, Data.allItemCount, Data.moneyboxCount));
        Data.Buy();
        Take(2);
        // With the pass, medals count double in the savings: 2 × 2 = 4.
        Assert.Equal((4, 2), (Data.moneyboxCount, Data.lastLevelReceivedMedals));
        // The limit is 7: one more medal makes 4 + 2 = 6 and fits, but two would make 8.
        Assert.True(Pass.Track.CanGiveItem(1));
        Assert.False(Pass.Track.CanGiveItem(2));
        Take(5);
        // Five medals would add 10 to the 4, so the savings stop at 7.
        Assert.Equal(7, Data.moneyboxCount);
        Assert.True(Pass.Track.CantEarnMedal());
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(3, 1, 0.5f)]
    [InlineData(4, 2, 0)]
    [InlineData(7, 3, 1)]
    public void The_progress_to_the_next_step_is_calculated(int medals, int step, float share)
    {
        Take(medals);
        // For example, 3 medals are 1 beyond step 1, and step 2 costs 2, which gives 0.5. After
        // the last step the share is 1, since no step is left to fill.
        Assert.Equal((step, share), Pass.Track.GetProgress());
        Assert.Equal((0, 0), Pass.Track.GetProgress(without: medals));
    }

    [Fact]
    public void An_offer_counts_as_taken_only_when_a_payment_begins()
    {
        int taken = 0;
        Pass.Model!.buyWindow = Window.BattlePassBuyWindow;
        var goods = Pass.Model.bankGood!;
        // The count runs on through both rounds. The click at price 0 must leave it at 0, and the
        // one at price 5 must raise it to 1.
        foreach (var (price, expected) in new[] { (0m, 0), (5m, 1) })
        {
            goods.Price = price;
            Pass.ShowBuyWindow(() => taken++, onlyOneGoods: true);
            _game.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.BattlePassBuyWindow));
            _game.Step(90);
            _game.Find("BattlePassBuyWindow")!.Find("buyButton")!.Require<Button>().Clicked.Invoke();
            _game.Step(90);
            Assert.Equal(expected, taken);
            // A NoInternet window from this round would otherwise remain open in the next.
            RunningGame.System.ViewManager.Hide(Window.NoInternet);
            _game.Step(90);
        }
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(1)]
    public void Bubbles_at_the_edge_stay_in_the_window(int side)
    {
        RunningGame.System.ViewManager.Show(Window.BattlePassProgressWindow);
        _game.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.BattlePassProgressWindow));
        _game.Step(90);
        var bubble = _game.Engine.Root.AllBelow<BattlePassRewardBubblePresenter>().First();
        var window = bubble.Node.Parent!;
        // The target lies 50 units inside the left or right edge, or in the middle for 0. A bubble
        // centred on it could stick out at the sides.
        var target = new Node("target", window) { LocalPosition = new Vector2(side * (window.Size.X / 2 - 50), 0) };
        bubble.BattlePassInit(new BattlePassRewardBubbleParams(
            BattlePassRewardBubbleType.Top, RewardModel.OfCoins(10), target, "A few more stamps, and it is yours!"));
        bubble.ShowAt(target);
        _game.Step(60);
        float left = bubble.Node.LocalPosition.X + bubble.Node.Rect.Left;
        // The largest allowed left edge is the window's right edge minus the bubble's width, so
        // the whole bubble fits inside. The tail must still point at the target when the bubble is
        // shifted.
        Assert.InRange(left, window.Rect.Left - 0.1f, window.Rect.Right - bubble.Node.Size.X + 0.1f);
        Assert.Equal(target.Position.X, bubble.Node.Find("tail")!.Position.X, 0.1f);
    }

    [Fact]
    public void Medals_count_for_the_tasks_of_the_day()
    {
        var quest = new DailyQuestData { type = DailyQuestType.GetBattlePassItems, targetCount = 3 };
        using var counter = DailyQuestKinds.Create(quest)!;
        // The counter is initialized before the medals are given, so that it counts them. It goes
        // from 2 to 3, not 4, and stays at the target of 3.
        counter.Init();
        Take(2);
        Assert.Equal((2, false), (quest.collectedCount, quest.HasReward));
        Take(2);
        Take(2);
        Assert.Equal((3, true), (quest.collectedCount, quest.HasReward));
    }

    [Fact]
    public void A_season_that_is_no_longer_configured_is_removed_when_its_time_is_up()
    {
        (Data.id, Data.endTimestamp) = ("forgotten", long.MaxValue);
        Pass.Init();
        // An unknown season is kept while its end lies ahead. The end time of 1 millisecond after
        // 1970 is long past, so the second Init clears the data.
        Assert.Equal((true, "forgotten"), (Data.isInited, Data.id));
        Data.endTimestamp = 1;
        Pass.Init();
        Assert.Equal((false, ""), (Data.isInited, Data.id));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pass_that_is_delivered_before_the_season_starts_includes_its_picture(bool hasAnotherPass)
    {
        Pass.Model!.avatars = ["lion", "owl"];
        // The running controller is disposed first, so the purchase reaches the data while no
        // season is being run. The new controller then picks it up from the same data.
        Pass.Dispose();
        Data.Buy();
        if (hasAnotherPass) Data.additionalRewardIndex++;
        using var pass = new BattlePassController();
        pass.Init();
        _game.StepUntil(pass.IsActive);
        Assert.Contains("lion", RunningGame.System.User.userProfile.openIcons);
        // Both cases must end with the first picture and index 1, although one has already raised
        // the index before the season starts.
        Assert.Equal((-1, 1), (Data.savedAdditionalRewardIndex, Data.additionalRewardIndex));
    }

    [Fact]
    public void A_new_reward_is_announced_until_the_next_scene_even_after_a_restart_and_then_counted()
    {
        // StartAgain replaces this variable, and the local functions use whichever controller it
        // holds. The static Pass still refers to the game's own controller, which the first
        // restart disposes.
        var pass = Pass;
        Take(2);
        ShowWorld();
        Assert.Equal((NotificatorState.Open, 0), GetBadge());
        StartAgain();
        Assert.Equal((NotificatorState.Open, 0), GetBadge());
        ShowWorld();
        Assert.Equal((NotificatorState.Open, 0), GetBadge());
        ShowWorld();
        // The count of 2 stands for the free rewards of steps 0 and 1.
        Assert.Equal((NotificatorState.ActivityBig, 2), GetBadge());

        // Take would go to the disposed controller, so the medals are given to the current one.
        // They reach step 2 and raise the count to 3.
        pass.TakeMedals(2, needWindow: false, needIncreaseLastReceived: true);
        ShowWorld();
        pass.SetRewardsSeen();
        StartAgain();
        Assert.Equal((NotificatorState.ActivityBig, 3), GetBadge());
        // The last controller was created here and not by the game, so the test has to dispose it.
        pass.Dispose();

        void StartAgain()
        {
            pass.Dispose();
            pass = new BattlePassController();
            pass.Init();
            _game.StepUntil(pass.IsActive);
        }

        void ShowWorld()
        {
            var showing = RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true);
            _game.StepUntil(() => showing.IsCompleted);
        }

        (NotificatorState, int) GetBadge() => (pass.GetNotificatorState(out int count), count);
    }

    /// <summary>
    /// No window opens, so a test can go on at once. The medals also count as received in the last
    /// level, which lastLevelReceivedMedals shows.
    /// </summary>
    static void Take(int medals) => Pass.TakeMedals(medals, needWindow: false, needIncreaseLastReceived: true);

    static BattlePassStepModel CreateStep(int cost) =>
        new() { Cost = cost, RewardModelFree = RewardModel.OfCoins(10), RewardModelPremium = RewardModel.OfCoins(100) };
}
