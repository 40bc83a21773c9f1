using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>One item of a reward.</summary>
[Union(0, typeof(StarsRewardItem))]
[Union(1, typeof(MoneyRewardItem))]
[Union(2, typeof(GamefieldBoosterRewardItem))]
[Union(3, typeof(StartBoosterRewardItem))]
[Union(4, typeof(EndlessLiveRewardItem))]
[Union(5, typeof(EndlessStartBoosterRewardItem))]
[Union(6, typeof(MovesRewardItem))]
[Union(7, typeof(EnergyRewardItem))]
[Union(8, typeof(GoldenFrameRewardItem))]
[Union(9, typeof(MaxLivesRewardItem))]
[Union(10, typeof(BattlePassRewardItem))]
[Union(15, typeof(CollectibleRewardItem))]
[Union(16, typeof(CollectibleXCardRewardItem))]
[Union(18, typeof(UserIconRewardItem))]
[Union(20, typeof(HubKeysRewardItem))]
[Union(22, typeof(BattlePassItemRewardItem))]
[Union(23, typeof(OnlyVisualRewardItem))]
[Union(24, typeof(RewardsMultiplierRewardItem))]
[Union(25, typeof(ClanRewardItem))]
[Union(26, typeof(SkillLevelRewardItem))]
[Union(27, typeof(EventIdRewardItem))]
[Union(28, typeof(LevelCapCrownsRewardItem))]
public interface IReward
{
    RewardType Type { get; }

    /// <summary>Two items with the same text stand for the same thing and may be added up.</summary>
    string SubType { get; }

    /// <summary>The amount, in whatever the kind counts.</summary>
    int Value { get; set; }

    /// <summary>Presented to the player when it is received.</summary>
    bool IsView { get; set; }

    /// <summary>It can be presented now.</summary>
    bool CanDisplay(IGameRoot game);

    /// <summary>Gives it to the player at once. The HUD shows it when the source is released.</summary>
    void Apply(UserData user, RewardSource source, IGameRoot game);

    /// <summary>Gives it to the player at once. The HUD shows it after the delay, in seconds, or at once where it cannot wait.</summary>
    void Apply(UserData user, float delay, IGameRoot game);

    void ApplyVisitor(IRewardVisitor visitor);

    /// <summary>An item of its own, to change without changing the reward that this one belongs to.</summary>
    IReward Copy();
}

/// <summary>An item that is a booster.</summary>
public interface IHaveTYPEReward
{
    boosters.TYPE BoosterType { get; }
}
