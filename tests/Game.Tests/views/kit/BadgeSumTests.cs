/*
 * Checks how the badges of several providers combine into one state and count. Each case wraps
 * fixed answers in the nested provider and compares them with the pair that BadgeSum.Of returns.
 */
using model.config;
using views.kit.badges;
using static model.config.NotificatorState;

namespace tests.views.kit;

public class BadgeSumTests
{
    [Theory]
    [InlineData(Reward, 2, ActivityBig, 0, Reward, 2)]
    [InlineData(ActivityBig, 0, ActivityBig, 3, ActivityBig, 2)]
    [InlineData(Open, 5, Disabled, 0, ActivityBig, 5)]
    [InlineData(ActivityBig, 0, Reward, 3, Reward, 3)]
    [InlineData(Reward, 0, Open, 0, Disabled, 0)]
    public void Rewards_count_before_everything_else(
        NotificatorState first, int firstCount, NotificatorState second, int secondCount, NotificatorState state, int count) =>
        Assert.Equal((state, count), BadgeSum.Of([new Badge(first, firstCount), new Badge(second, secondCount)]));

    /// <summary>
    /// The null state makes the first badge throw when it is asked, and the sum must still give the
    /// reward of the second one with its count of 2.
    /// </summary>
    [Fact]
    public void A_failing_badge_does_not_affect_the_others() => Assert.Equal((Reward, 2), BadgeSum.Of([new Badge(null, 0), new Badge(Reward, 2)]));

    sealed class Badge(NotificatorState? state, int waiting) : INotificatorStateProvider
    {
        public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

        public NotificatorState GetNotificatorState(out int count)
        {
            count = waiting;
            return state ?? throw new InvalidOperationException("The feature is not ready");
        }
    }
}
