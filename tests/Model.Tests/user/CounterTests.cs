/*
 * Checks the player's counters for stars, money and reward multipliers, which keep a stored value
 * apart from the value shown. A change is stored at once, while the display follows after a delay
 * or when the amounts held for a source are released. The Create methods prepare a counter and log
 * its events in _events, so a test can compare their order and amounts. Time.Pass moves the clock
 * for the display, and SystemModel.ServerTime the one for multipliers.
 */
using model.config;
using model.user;
using static model.config.MoneyData.Types;

namespace tests.user;

public class CounterTests : StateTest
{
    readonly List<string> _events = [];

    UserStarsData CreateStars(int value)
    {
        var stars = new UserStarsData();
        // Added before the handlers are attached, so the starting amount is not in the log.
        stars.Add(value, 0f);
        stars.StarsAmountChanged += (old, now) => _events.Add($"stored {old}-{now}");
        stars.ViewStarsAmountChanged += (old, now) => _events.Add($"shown {old}-{now}");
        return stars;
    }

    UserMoneyData CreateMoney(int value)
    {
        var money = new UserMoneyData();
        money.Add(new MoneyData(Hard, value), 0f);
        money.MoneyAmountChanged += (_, old, now) => _events.Add($"stored {old}-{now}");
        money.ViewMoneyAmountChanged += (_, old, now) => _events.Add($"shown {old}-{now}");
        return money;
    }

    [Fact]
    public void Stars_of_a_reward_show_when_it_is_released()
    {
        var stars = CreateStars(10);
        stars.Add(5, RewardSource.LEVEL_REWARD);
        Assert.Equal((15, 10), (stars.GetValue(), stars.GetViewValue()));

        var release = stars.ReleaseDelayedStars(RewardSource.LEVEL_REWARD, 0.5f);
        // 0.4 of the 0.5 seconds is too early; a further 0.2 passes the end.
        Time.Pass(0.4f);
        Assert.Equal(10, stars.GetViewValue());
        Time.Pass(0.2f);
        Assert.True(release.IsCompletedSuccessfully);
        Assert.Equal(15, stars.GetViewValue());
        // Nothing is held for this source any more, so the release ends at once in spite of its
        // delay of 5.
        Assert.True(stars.ReleaseDelayedStars(RewardSource.LEVEL_REWARD, 5).IsCompleted);
        Assert.Equal(["stored 10-15", "shown 10-15"], _events);
    }

    [Fact]
    public void Stars_spent_with_a_delay_or_on_a_quest_remain_visible_until_then()
    {
        var stars = CreateStars(10);
        Assert.True(stars.Spend(4, 1.5f));
        Assert.Equal((6, 10), (stars.GetValue(), stars.GetViewValue()));
        stars.Spend(2, UserStarsData.SPEND_DELAY_TYPE.quest);
        // The two seconds are enough for the delay of 1.5, which shows 10 - 4 = 6. The stars of
        // the quest have no delay and wait for their release.
        Time.Pass(2);
        Assert.Equal((4, 6), (stars.GetValue(), stars.GetViewValue()));
        stars.ReleaseDelayedStars(UserStarsData.SPEND_DELAY_TYPE.quest, 0f);
        Time.Pass(0);
        Assert.Equal(["stored 10-6", "stored 6-4", "shown 10-6", "shown 6-4"], _events);
    }

    [Theory]
    [InlineData(10, true, 0)]
    [InlineData(11, false, 10)]
    [InlineData(-1, false, 10)]
    public void Players_can_only_spend_what_they_have(int price, bool isSpent, int left)
    {
        var (stars, money) = (CreateStars(10), CreateMoney(10));
        Assert.Equal((isSpent, left), (stars.Spend(price, 0f), stars.GetValue()));
        Assert.Equal((isSpent, left), (money.SpendMoney(new MoneyData(Hard, price), 0), money.GetValue(Hard)));
        // Spending does not lower the amount received, which counts what ever came in.
        Assert.Equal(10, stars.GetReceived());
        // Each of the two counters reports a stored and a shown change; a refused price reports
        // nothing.
        Assert.Equal(isSpent ? 4 : 0, _events.Count);
    }

    [Fact]
    public void Money_of_one_source_shows_together_each_amount_with_its_own_step()
    {
        var money = CreateMoney(100);
        money.Add(new MoneyData(Hard, 10), RewardSource.BANK_REWARD);
        var release = money.ReleaseDelayedMoney(RewardSource.BANK_REWARD, 1);
        // Added after the release was called but before it is due, this amount is still shown with
        // it. The 7 of the other source stay hidden.
        money.Add(new MoneyData(Hard, 20), RewardSource.BANK_REWARD);
        money.Add(new MoneyData(Hard, 7), RewardSource.REWARD);
        Assert.Equal((137, 100), (money.GetValue(Hard), money.GetViewValue(Hard)));

        _events.Clear();
        Time.Pass(1);
        Assert.True(release.IsCompletedSuccessfully);
        // The display goes straight to 100 + 10 + 20 = 130. Each event then starts at the new
        // value less its own amount: 130 - 10 and 130 - 20.
        Assert.Equal(["shown 120-130", "shown 110-130"], _events);
    }

    [Fact]
    public void Money_is_announced_stored_first_when_added_and_shown_first_when_spent()
    {
        var money = CreateMoney(5);
        money.Add(new MoneyData(Hard, 1), RewardSource.NONE);
        money.SpendMoney(new MoneyData(Hard, 2), 0);
        money.SpendMoney(new MoneyData(Hard, 3), 2);
        Time.Pass(2);
        // The order turns round just for the immediate spending, 6-4. With a delay of 2 the stored
        // change comes first again and the shown one follows later.
        Assert.Equal(["stored 5-6", "shown 5-6", "shown 6-4", "stored 6-4", "stored 4-1", "shown 4-1"], _events);
        Assert.Equal((5, 6), (money.GetSpentMoneyDataBytType(Hard).Value, money.GetReceivedMoneyDataBytType(Hard).Value));
    }

    [Fact]
    public void A_further_currency_has_its_account_until_it_is_closed()
    {
        var money = RecordJson.Read<UserMoneyData>("""{ "softData": [null, { "Type": 2, "hard": { "type": 2, "Value": 8 } }] }""");
        money.Add(new MoneyData(LevelCapCurrency, 2), 0f);
        // The empty entry is gone, so the account is at index 0, and 8 + 2 are booked there and
        // not as hard money.
        Assert.Equal((10, 10, 0), (money.GetValue(LevelCapCurrency), money.softData[0].hard!.Value, money.GetValue(Hard)));
        money.RemoveMoney(LevelCapCurrency);
        Assert.False(money.IsMoneyExist(LevelCapCurrency));
        Assert.Empty(money.softData);
    }

    [Fact]
    public void A_multiplier_counts_at_once_and_shows_its_whole_time_when_released()
    {
        var multipliers = new RewardsMultiplierUserData();
        Assert.Equal(new MultiAndTime(1, -1), multipliers.GetMax());
        multipliers.Add(2, 10, RewardSource.NONE);
        multipliers.Add(3, 30, RewardSource.REWARD);
        multipliers.Add(2, 10, RewardSource.NONE);

        SystemModel.ServerTime += 4000;
        // The multiplier of 3 already applies although it is held back, but its 30 minutes do not
        // count yet: 4000 milliseconds later its time is -4000.
        Assert.Equal(new MultiAndTime(3, -4000), multipliers.GetMax());
        var release = multipliers.ReleaseDelayedEndless(RewardSource.REWARD, 0);
        Time.Pass(0);
        Assert.True(release.IsCompletedSuccessfully);
        Assert.Equal(new MultiAndTime(3, 30 * 60_000), multipliers.GetMax());
        // The lower one also gains the time of the higher one.
        Assert.Equal(50 * 60_000, multipliers.Get(2).Time);

        // After 31 minutes the 30 of the higher multiplier are over, while the lower one has 19 of
        // its 50 left.
        SystemModel.ServerTime += 31 * 60_000;
        Assert.Equal(2, multipliers.GetMax().Multiplier);
    }
}
