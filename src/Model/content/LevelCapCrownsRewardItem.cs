/*
 * Stores a number of crowns as a reward item and, when applied, adds them straight to the player's
 * level cap data without using the reward source.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>Crowns for the leaderboard of the level cap.</summary>
[MessagePackObject]
public sealed class LevelCapCrownsRewardItem : RewardItem
{
    [Key(1)] public int count;
    [Key(2)] public bool isView;

    protected override int Amount { get => count; set => count = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => user.levelCapData.Crowns += count;
}
