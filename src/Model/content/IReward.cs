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

    /// <summary>Items with the same text are the same thing and can be added up.</summary>
    string SubType { get; }

    /// <summary>The amount, in whatever the kind counts.</summary>
    int Value { get; set; }

    /// <summary>Whether it is presented to the player.</summary>
    bool IsView { get; set; }

    /// <summary>Whether it can be presented now.</summary>
    bool CanDisplay(IGameRoot game);

    /// <summary>Gives it to the player immediately. The HUD shows it when the source is released.</summary>
    void Apply(UserData user, RewardSource source, IGameRoot game);

    /// <summary>Gives it to the player immediately. The HUD shows it after the delay in seconds, or at once if it cannot wait.</summary>
    void Apply(UserData user, float delay, IGameRoot game);

    void ApplyVisitor(IRewardVisitor visitor);

    /// <summary>Creates a copy that can be changed without affecting the original reward.</summary>
    IReward Copy();
}

/// <summary>An item that contains boosters.</summary>
public interface IHaveTYPEReward
{
    boosters.TYPE BoosterType { get; }
}
