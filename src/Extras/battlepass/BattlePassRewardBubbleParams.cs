using System.Numerics;
using model.content;

namespace battlepass;

/// <summary>Bubbles above the premium track open upwards, those below the free one downwards.</summary>
public enum BattlePassRewardBubbleType
{
    Top = 0,
    Down = 1,
}

/// <param name="Position">Tip of its tail, in world coordinates.</param>
/// <param name="Localization">Text about the rewards; empty for none.</param>
public readonly record struct BattlePassRewardBubbleParams(BattlePassRewardBubbleType Type, RewardModel RewardModel, Vector2 Position, string Localization);
