/*
 * Unlocks the premium side of the battle pass by calling Buy on the player's battle pass data; the
 * amount, the source and the game play no part in it.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>The premium rewards of the running battle pass.</summary>
[MessagePackObject]
public sealed class BattlePassRewardItem : RewardItem
{
    [Key(1)] public int value;
    [Key(2)] public bool isView;

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => user.battlePassData.Buy();
}
