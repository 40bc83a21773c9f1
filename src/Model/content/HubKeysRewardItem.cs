/*
 * Turns a count of hub keys into a reward item and leaves the giving to the game's reward
 * features, which receive the count and the source.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>Keys that open events in their hub.</summary>
[MessagePackObject]
public sealed class HubKeysRewardItem : RewardItem
{
    [Key(1)] public int value;
    [Key(3)] public bool isView;

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => game.Rewards.AddHubKeys(value, source);
}
