using MessagePack;
using model.config;
using model.user;
using Newtonsoft.Json;

namespace model.content;

/// <summary>Medals for the running battle pass.</summary>
[MessagePackObject]
public sealed class BattlePassItemRewardItem : RewardItem
{
    [Key(1)] public int value;
    [Key(2)] public string eventId = "";
    [Key(3)] public bool isView;
    [Key(4)] public bool needToShowWindow;
    [Key(5)] public bool needIncreaseLastReceived;

    /// <summary>The picture of the medals; each pass has its own.</summary>
    [IgnoreMember, JsonIgnore] public string IconName = "bp_medal_big_reward";

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    public override bool CanDisplay(IGameRoot game) => game.Rewards.CanTakeMedals;

    /// <summary>Without a current pass, the medals count towards the next one.</summary>
    public override void Apply(UserData user, RewardSource source, IGameRoot game)
    {
        if (game.Rewards.TakeMedals(value, needToShowWindow, needIncreaseLastReceived)) return;
        user.battlePassData.lastLevelReceivedMedals = value;
        user.battlePassData.allItemCount += value;
        user.battlePassData.notUsedItemCount += value;
    }

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
