/*
 * Tests how rewards are applied, displayed and released by the reward controller. Applying changes
 * the real balance at once, while the displayed value waits until the reward's source, or one type
 * from it, is released. The tests compare both values, inspect what reaches a substitute rewards
 * window, and follow a multiplier through changes of scene.
 */
using engine.scene;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using rewards;
using tests.views;

namespace tests.rewards;

public sealed class RewardTests : IDisposable
{
    static readonly RewardStatisticData Test = new("test", "1");

    readonly RunningGame _game = new();

    public RewardTests()
    {
        // A bare node with the test window is enough, since the tests read the parameter it
        // receives and not its looks.
        _game.Content["gui", nameof(Window.RewardsWindow)] = new Node(nameof(Window.RewardsWindow)).With(new TestRewardsWindow());
        _game.Start();
    }

    static UserData User => RunningGame.System.User;
    static RewardController Rewards => RunningGame.System.GameController.RewardController;
    /// <summary>
    /// The displayed values, which may lag behind the balances.
    /// </summary>
    static (int Money, int Stars) Shown => (User.money.GetViewValue(MoneyData.Types.Hard), User.stars.GetViewValue());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Counters_update_one_type_after_another()
    {
        var before = Shown;
        Rewards.ApplyReward(MoneyAndStar, RewardSource.BANK_REWARD, Test);
        // The same reward from a second source must stay pending while the first one is released.
        Rewards.ApplyReward(MoneyAndStar, RewardSource.DAILY, Test);
        Assert.Equal(before, Shown);

        // Releases the money of one source, so the display grows by 50 and not by 100, and the
        // star of that source is still in progress.
        Rewards.ReleaseReward(RewardType.money, RewardSource.BANK_REWARD);
        _game.Step(2);
        Assert.Equal((before.Money + 50, before.Stars), Shown);
        Assert.True(Rewards.RewardsInProgress(RewardSource.BANK_REWARD));

        Rewards.ReleaseReward(RewardSource.BANK_REWARD);
        _game.Step(2);
        Assert.Equal((before.Money + 50, before.Stars + 1), Shown);
        Assert.False(Rewards.RewardsInProgress(RewardSource.BANK_REWARD));
        Assert.True(Rewards.RewardsInProgress(RewardSource.DAILY));

        // A forced release leaves nothing in progress, without a separate call.
        Rewards.ApplyReward(MoneyAndStar, RewardSource.BANK_REWARD, Test, forceRelease: true);
        Assert.False(Rewards.RewardsInProgress(RewardSource.BANK_REWARD));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_window_shows_only_rewards_that_can_be_given_now(bool hasThem)
    {
        var configured = MoneyAndStar;
        // This item cannot be given now, so it must be missing from the window.
        configured.rewards.Add(new BattlePassItemRewardItem { type = RewardType.battle_pass_item, value = 5, isView = true });
        var parameter = new RewardWindowParameter { RewardModel = configured, RewardSource = RewardSource.DAILY };
        // Present shows rewards that the player already has, while ApplyReward also gives them.
        // Both must filter in the same way.
        if (hasThem) RewardController.Present(parameter).Forget();
        else Rewards.ApplyReward(parameter, needWindow: true, Test);
        var window = RunningGame.System.ViewManager.Get<TestRewardsWindow>(Window.RewardsWindow);
        Assert.Equal([RewardType.money, RewardType.stars], window!.Parameter!.RewardModel.rewards.Select(static reward => reward.Type));
        // The filter works on another list: the configured reward keeps its 3 entries, and no
        // battle pass item was given.
        Assert.Equal((3, 0), (configured.rewards.Count, User.battlePassData.allItemCount));
    }

    [Fact]
    public void A_window_without_anything_to_show_does_not_open()
    {
        var money = User.money.GetValue(MoneyData.Types.Hard);
        var hidden = MoneyAndStar;
        // Hidden rewards are still paid, as the 50 coins below show, but leave the window nothing
        // to display.
        foreach (var reward in hidden.rewards) reward.IsView = false;
        Rewards.ApplyReward(new RewardWindowParameter { RewardModel = hidden, RewardSource = RewardSource.DAILY }, needWindow: true, Test);
        Assert.False(RunningGame.System.ViewManager.IsShowingAnyWindow);
        Assert.Equal(money + 50, User.money.GetValue(MoneyData.Types.Hard));
    }

    [Fact]
    public void A_multiplier_counts_once_it_is_presented_and_then_for_the_whole_level()
    {
        var multiplier = RunningGame.System.GameController.RewardsMultiplierController;
        User.rewardsMultiplierUserData.Add(2, 10, RewardSource.NONE);
        // The multiplier of 3 comes from a source that is still to be released, so 2 counts until
        // then.
        User.rewardsMultiplierUserData.Add(3, 10, RewardSource.DAILY);
        Assert.Equal(2, multiplier.GetOnlyMultiplier());
        Rewards.ReleaseReward(RewardSource.DAILY);
        _game.Step(2);
        Assert.Equal(3, multiplier.GetOnlyMultiplier());

        GoTo(Scene.World);
        GoTo(Scene.Match3);
        // The time runs out in the middle of the level. The multiplier of 3 was fixed when the
        // level began, so it holds until the return to the world, where it falls to 1.
        foreach (var timer in User.rewardsMultiplierUserData.Multipliers.Values) timer.EndlessTimer = 0;
        Assert.Equal(3, multiplier.GetOnlyMultiplier());
        GoTo(Scene.World);
        Assert.Equal(1, multiplier.GetOnlyMultiplier());
    }

    /// <summary>
    /// Creates a new model on each read, so a test can change its own copy without affecting
    /// others.
    /// </summary>
    static RewardModel MoneyAndStar => new()
    {
        rewards =
        [
            MoneyRewardItem.OfCoins(50),
            new StarsRewardItem { type = RewardType.stars, stars = 1 },
        ],
    };

    void GoTo(Scene scene)
    {
        var switching = RunningGame.System.ViewManager.SwitchSceneAsync(scene);
        // The switch is over when its task has completed and the loading screen is gone.
        _game.StepUntil(() => switching.IsCompleted && !RunningGame.System.LoaderController.IsShowed);
    }
}
