using System.Numerics;
using model.content;

namespace battlepass;

/// <summary>Above the premium track a bubble opens upwards, below the other one downwards.</summary>
public enum BattlePassRewardBubbleType
{
    Top = 0,
    Down = 1,
}

/// <param name="Position">Where the tip of its tail is, in the world.</param>
/// <param name="Localization">What is said about the rewards; empty for nothing.</param>
public readonly record struct BattlePassRewardBubbleParams(BattlePassRewardBubbleType Type, RewardModel RewardModel, Vector2 Position, string Localization);
