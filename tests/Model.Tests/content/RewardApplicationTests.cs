/*
 * Applies rewards to the User that StateTest provides and checks what the player owns afterwards.
 * The Apply helper wraps the items in a RewardModel and applies them with a source, passing the
 * test itself as the context. Failures inside an item show up in Errors rather than as exceptions.
 */
using match3.model;
using model.config;
using model.content;
using model.content.boosters;
using tests.user;

namespace tests.content;

public class RewardApplicationTests : StateTest
{
    [Fact]
    public void Rewards_reach_the_player_at_once_and_the_display_later()
    {
        User.money.Add(new MoneyData(MoneyData.Types.Hard, 100), RewardSource.NONE);
        Apply(RewardSource.DAILY, new StarsRewardItem { stars = 3 }, new MoneyRewardItem { reward = new MoneyData(MoneyData.Types.Hard, 50) });
        // With the source DAILY the value rises at once while the displayed value stays at 0.
        Assert.Equal((3, 0), (User.stars.GetValue(), User.stars.GetViewValue()));

        Apply(RewardSource.NONE, new StarsRewardItem { stars = 2 });
        // With NONE the new 2 stars are displayed at once, but the 3 from before are still held
        // back: 5 owned, 2 shown.
        Assert.Equal((5, 2), (User.stars.GetValue(), User.stars.GetViewValue()));
    }

    [Fact]
    public void An_item_that_fails_does_not_affect_the_others()
    {
        // The money item has no amount and fails. It comes first, so the stars show that the rest
        // is still applied, and the failed item stays in the list.
        var reward = Apply(RewardSource.NONE, new MoneyRewardItem(), new StarsRewardItem { stars = 1 });
        Assert.Equal(1, User.stars.GetValue());
        Assert.Single(Errors);
        Assert.Equal(2, reward.rewards.Count);
    }

    [Fact]
    public void Boosters_go_to_every_stock_of_their_kind()
    {
        User.boosters = [new() { type = TYPE.BOOSTER_1, value = 1 }, new() { type = TYPE.BOOSTER_2 }, new() { type = TYPE.BOOSTER_1 }];
        User.start_boosters = [new() { type = TYPE.BOOSTER_3 }];
        Apply(RewardSource.NONE,
            new GamefieldBoosterRewardItem { boosterType = TYPE.BOOSTER_1, value = 5 },
            new StartBoosterRewardItem { boosterType = TYPE.BOOSTER_3, value = 2 },
            new EndlessStartBoosterRewardItem { boosterType = TYPE.BOOSTER_3, value = 30 });
        // Both stocks of the first kind get the 5: 1 + 5 and 0 + 5. The other kind stays at 0.
        Assert.Equal([6, 0, 5], User.boosters.Select(stock => stock.value));
        // The endless reward makes the stock infinite without adding its 30 to the count.
        Assert.Equal((2, true), (User.start_boosters[0].value, User.start_boosters[0].IsInfinite()));
    }

    [Fact]
    public void Moves_go_to_the_level_being_played()
    {
        // These moves come before the level is set and are dropped without an error, so the level
        // ends with 5 and not 10.
        Apply(RewardSource.NONE, new MovesRewardItem { count = 5 });
        User.LevelData = new LevelData();
        Apply(RewardSource.NONE, new MovesRewardItem { count = 5 });
        Assert.Equal(5, User.LevelData.PurchasedMovesCount);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Medals_wait_for_the_next_battle_pass()
    {
        var medals = new BattlePassItemRewardItem { value = 4 };
        Assert.False(medals.CanDisplay(this));
        Apply(RewardSource.NONE, medals);
        // The medals cannot be displayed, but they are still counted in both totals.
        Assert.Equal((4, 4), (User.battlePassData.allItemCount, User.battlePassData.notUsedItemCount));
    }

    [Fact]
    public void A_quest_is_paid_with_stars()
    {
        var quest = new CoreQuestItemModel { id = "sweep", cost = 3 };
        Apply(RewardSource.NONE, new StarsRewardItem { stars = 4 });
        Assert.True(quest.CanBeCompleted(User));
        // The first payment leaves 1 of 4 stars; the second needs 3, is refused and takes nothing.
        Assert.Equal([true, false], new[] { quest.TrySpend(User), quest.TrySpend(User) });
        Assert.Equal(1, User.stars.GetValue());
    }

    RewardModel Apply(RewardSource source, params IReward[] items)
    {
        var reward = new RewardModel { rewards = [.. items] };
        reward.Apply(User, source, this);
        return reward;
    }
}
