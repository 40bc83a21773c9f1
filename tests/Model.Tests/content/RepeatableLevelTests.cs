using model.config;
using model.content;
using model.events.hub;

namespace tests.content;

/// <summary>Rules for repeated levels.</summary>
public sealed class RepeatableLevelTests
{
    [Theory]
    [InlineData(4, new[] { 5, 12, 16, 20 })]
    [InlineData(0, new[] { 5, 12 })]
    public void Beyond_the_last_listed_level_they_repeat(int step, int[] expected) =>
        Assert.Equal(expected, Enumerable.Range(0, 22).Where(new RepeatableLevelLogic { SpecificLevels = [5, 12], ValueForRepeats = step }.CheckConditions));

    [Fact]
    public void Leftover_items_earn_the_reward_of_every_threshold_below_their_count()
    {
        var model = new FoodEventConvertModel { RewardsByItemCount = { [2] = Stars(1), [5] = Stars(3), [9] = Stars(7) } };
        Assert.Equal([1, 3], model.GetRewardsByItemCount(9).Select(static reward => reward.Value));

        static RewardModel Stars(int count) => new() { rewards = [new StarsRewardItem { type = RewardType.stars, stars = count }] };
    }
}
