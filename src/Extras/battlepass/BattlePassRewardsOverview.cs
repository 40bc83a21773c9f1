/*
 * Copies finished texts into four labels; BattlePassTrack.GetAllRewards sums and formats such
 * values, so Init must be called again to show changed rewards.
 */
using engine.scene;
using engine.text;

namespace battlepass;

/// <summary>A summary of the premium track's rewards.</summary>
public sealed class BattlePassRewardsOverview : Component
{
    [Bound] Label _endlessLives, _coins, _fieldBoosters, _startBoosters;

    public void Init(BattlePassRewards rewards)
    {
        _endlessLives.Text = rewards.EndlessLives;
        _coins.Text = rewards.Coins;
        _fieldBoosters.Text = rewards.FieldBoosters;
        _startBoosters.Text = rewards.StartBoosters;
    }
}
