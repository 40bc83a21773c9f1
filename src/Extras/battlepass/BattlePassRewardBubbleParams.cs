using engine.scene;
using model.content;

namespace battlepass;

/// <summary>Bubbles above the premium track open upwards, those below the free one downwards.</summary>
public enum BattlePassRewardBubbleType
{
    Top = 0,
    Down = 1,
}

/// <param name="Target">Place for the tip of its tail.</param>
/// <param name="Localization">Text about the rewards; empty for none.</param>
public readonly record struct BattlePassRewardBubbleParams(BattlePassRewardBubbleType Type, RewardModel RewardModel, Node Target, string Localization);
