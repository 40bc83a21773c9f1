/*
 * Copies the four ready-made texts of a BattlePassRewards into the bound labels; Init computes and
 * formats nothing, so changed sums need another call.
 */
using engine.scene;
using engine.text;

namespace battlepass;

/// <summary>What the premium track pays, summed up.</summary>
public sealed class BattlePassRewardsOverview : Component
{
    [Bound] Label _endlessLives, _coins, _fieldBoosters, _startBoosters;

    public void Init(BattlePassRewards rewards) =>
        (_endlessLives.Text, _coins.Text, _fieldBoosters.Text, _startBoosters.Text) = (rewards.EndlessLives, rewards.Coins, rewards.FieldBoosters, rewards.StartBoosters);
}
