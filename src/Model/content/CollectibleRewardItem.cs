using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>Cards: a given one, or random ones.</summary>
[MessagePackObject]
public sealed class CollectibleRewardItem : RewardItem
{
    /// <summary>Probability that a random card is a regular one; negative for the configured value.</summary>
    [Key(1)] public float chanceToRegular = -1;

    [Key(2)] public bool isView = true;
    [Key(3)] public int value = 1;
    [Key(4)] public string targetCollectibleId = "";

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    public override bool CanDisplay(IGameRoot game) => game.Rewards.CanTakeCards;

    public override void Apply(UserData user, RewardSource source, IGameRoot game)
    {
        if (game.Rewards.CanTakeCards) user.collectiblesData.AddCollectible(this, true, game.SystemModel.CollectiblesModel);
    }
}
