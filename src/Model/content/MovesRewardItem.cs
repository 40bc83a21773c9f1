using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>Extra moves for the current level.</summary>
[MessagePackObject]
public sealed class MovesRewardItem : RewardItem
{
    [Key(1)] public int count;
    [Key(2)] public bool isView = true;

    protected override int Amount { get => count; set => count = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    /// <summary>If the game is closed before the level continues, the next one gets the moves.</summary>
    public override void Apply(UserData user, RewardSource source, IGameRoot game)
    {
        user.LevelData?.AddPurchasedMoves(count);
        user.restoredMovesCount = count;
    }
}
