using model.config;

namespace level;

/// <summary>The icon of an event for which the next level counts several times.</summary>
/// <param name="MultiplyRewardName">Its view; the first text in it tells how many times.</param>
public sealed record MultiplyRewardItem(string MultiplyRewardName, ResourceGroup ResourceGroup);

/// <summary>An event that hard levels and multipliers bring several steps ahead.</summary>
public interface IHaveMultiplyRewards
{
    /// <summary>Null while there is nothing to multiply.</summary>
    MultiplyRewardItem? GetMultiplyRewardItem();
}
