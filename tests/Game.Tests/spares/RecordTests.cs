/*
 * Exercises the rules of four data models directly, without starting a game. Each test builds a
 * small record by hand, calls its methods and compares the results with values that can be worked
 * out from the input. The cases concentrate on the edges: overfilling, the end of a sequence,
 * missing ids, indices out of range and a count equal to a threshold.
 */
using model.config;
using model.content;
using spares.characters;
using spares.records;

namespace tests.spares;

/// <summary>Rules of records that the game does not use.</summary>
public sealed class RecordTests
{
    [Fact]
    public void A_full_helper_throws_once()
    {
        var helper = new LevelGameFieldPersonageData { fillCount = 3 };
        var told = new List<string>();
        helper.PersonageCountChange += delay => told.Add($"{helper.fillValue}");
        helper.PersonageActivated += delay => told.Add($"throws after {delay}");
        // With room for 3, the fill of 2 is reported as it is, the first 5 is capped to 3 and sets
        // off the throw, the second 5 changes nothing and stays silent, and 0 is reported as a
        // change again.
        foreach (int fill in (int[])[2, 5, 5, 0]) helper.SetFill(fill, 1);
        Assert.Equal(["2", "3", "throws after 1", "0"], told);
    }

    [Fact]
    public void States_of_a_character_in_town_follow_each_other_until_one_restarts()
    {
        QuestPersonageState[] states = [new(), new(), new QuestRepeatState()];
        var model = new CharacterQuestStateModel();
        model.Init(null, states);
        // The repeat state at the end sends the fourth switch back to the first state.
        Assert.Equal([states[0], states[1], states[2], states[0]], Enumerable.Range(0, 4).Select(_ => model.SwitchNextState()));
        model.Init(states[1], states[..2]);
        // Without a repeat state, switching past the last one returns null but keeps the current
        // state.
        Assert.Equal((null, states[1]), (model.SwitchNextState(), model.CurrentPersonageState));
    }

    [Fact]
    public void Rewards_of_days_are_found_by_id()
    {
        var rewards = new RewardsModel
        {
            DayRewards = [new() { parts = [new() { id = "a" }, new() { id = "b" }] }, new(), new() { parts = [new() { id = "b" }] }],
        };
        // Both the first and the third day contain "b"; the earliest match wins.
        Assert.Equal((0, 1, rewards.DayRewards[0].parts[1]), rewards.GetReward("b"));
        // A missing id also gives the indices 0 and 0, which are those of "a", so only the null
        // reward tells the two apart.
        Assert.Equal((0, 0, null), rewards.GetReward("c"));
        Assert.Equal((2, 0), (rewards.GetDayParts(0), rewards.GetDayParts(1)));
        Assert.Equal([null, rewards.DayRewards[2], null], new[] { -1, 2, 3 }.Select(rewards.GetDayRewards));
    }

    [Fact]
    public void Leftover_items_earn_the_reward_of_every_threshold_below_their_count()
    {
        var model = new FoodEventConvertModel { RewardsByItemCount = { [2] = Stars(1), [5] = Stars(3), [9] = Stars(7) } };
        // A count of 9 passes 2 and 5 but not 9 itself, so the threshold must be exceeded, not
        // just reached.
        Assert.Equal([1, 3], model.GetRewardsByItemCount(9).Select(static reward => reward.Value));

        static RewardModel Stars(int count) => new() { rewards = [new StarsRewardItem { type = RewardType.stars, stars = count }] };
    }
}
