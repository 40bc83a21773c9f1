using rewards;
using views;

namespace tests.rewards;

/// <summary>Stores its argument.</summary>
sealed class TestRewardsWindow : BaseUIController<RewardWindowParameter>
{
    public RewardWindowParameter? Parameter { get; private set; }

    protected override void HandleArguments(RewardWindowParameter? argument) => Parameter = argument;
}
