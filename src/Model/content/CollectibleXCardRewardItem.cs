/*
 * Adds joker cards to the player's collection while cards can be taken, the same condition that
 * decides whether the reward can be displayed.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>Joker cards, which can be exchanged for any other.</summary>
[MessagePackObject]
public sealed class CollectibleXCardRewardItem : RewardItem
{
    [Key(1)] public bool isView = true;
    [Key(2)] public int value = 1;

    /// <summary>
    /// In the setter, a bare value is the incoming amount; only this.value reaches the field.
    /// </summary>
    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    public override bool CanDisplay(IGameRoot game) => game.Rewards.CanTakeCards;

    public override void Apply(UserData user, RewardSource source, IGameRoot game)
    {
        // If cards can't be taken at this moment, the reward lapses without an error.
        if (game.Rewards.CanTakeCards) user.collectiblesData.AddXCard(this);
    }
}
