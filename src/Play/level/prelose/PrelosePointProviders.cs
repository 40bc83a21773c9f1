using model.content;

namespace level.prelose;

/// <summary>The mark on the picture of something that the player loses with a level.</summary>
public enum PrelosePointPenaltyIconType
{
    Cross = 0,
    DownArrow = 1,
}

/// <summary>Something that a feature takes away when a level is given up.</summary>
/// <param name="Sprite">Name of the picture.</param>
/// <param name="Count">The amount as text; empty to show none.</param>
/// <param name="Localization">Its displayed name.</param>
/// <param name="HideCountText">Whether the number is hidden unless rewards are currently multiplied.</param>
/// <param name="CustomStagePrefab">The view that shows the possible loss; null for the usual one.</param>
public sealed record PrelosePointData(
    string Sprite, string Count, string Localization, PrelosePointPenaltyIconType PenaltyIconType = PrelosePointPenaltyIconType.Cross,
    bool HideCountText = false, string? CustomStagePrefab = null);

/// <summary>A reward that the player could reach by winning the level.</summary>
/// <param name="Sprite">Name of the picture of what is collected for it.</param>
/// <param name="Count">Amount that the level gives; 0 to show none.</param>
/// <param name="Localization">Its displayed name.</param>
/// <param name="BoxSprite">The package that represents a reward of several things.</param>
public sealed record PreloseWinPointData(
    string Sprite, int Count, string Localization, RewardModel RewardModel, string BoxSprite = PreloseWinPointData.DefaultBox)
{
    public const string DefaultBox = "prelose_reward_box_purple";
}

/// <summary>Features whose progress may be lost, in display order. <see cref="PrelosePoints"/> defines which of them are shown together.</summary>
public enum PreloseProgress
{
    Hub, Race, DailyQuests, InterClan, ClanCascade, ClanRuler, Tournament, TreasureHunt, TreasureEra, Ruler, BattlePass,
}

/// <summary>A feature with progress that a lost level stops.</summary>
public interface IHavePreloseProgress
{
    PreloseProgress PreloseProgress { get; }
}

/// <summary>A feature with something that grows with every level.</summary>
public interface IPreloseRegularPointProvider : IHavePreloseProgress
{
    bool CanShowPreloseRegularPoint();
    PrelosePointData GetPreloseRegularPointData(int levelDifficulty);
}

/// <summary>Consecutive wins that end with a lost level. The player is shown the first ones.</summary>
public enum PreloseStrike
{
    BattleRoyal,
    Cards,
    TournamentFive,
    MetaMechanic,
    StartBoostersThree,
    TournamentFour,
    TournamentThree,
    SkillEvent,
    Dash,
    StartBoostersTwo,
    StartBoostersOne,
    TournamentTwo,
    TournamentOne,
}

/// <summary>A feature whose consecutive wins would end.</summary>
public interface IPreloseStrikePointProvider
{
    PreloseStrike PreloseStrike { get; }
    bool CanShowPreloseStrikePoint();
    PrelosePointData GetPreloseStrikePointData(int levelDifficulty);
}

/// <summary>A feature that rewards longer series of wins more.</summary>
public interface IHavePreloseStrikes
{
    IEnumerable<IPreloseStrikePointProvider> PreloseStrikes { get; }
}

/// <summary>Only the first of several providers with the same key counts.</summary>
public interface IPrelosePointUniqueKeyProvider
{
    string GetKey();
}

/// <summary>A feature with more to lose in a level with its own rewards.</summary>
public interface IPreloseSecondPointProvider
{
    bool CanShowPreloseSecondPoint();
    PrelosePointData GetPreloseSecondPointData(int levelDifficulty);
}

/// <summary>A feature whose next reward is one level away.</summary>
public interface IPreloseWinPointProvider : IHavePreloseProgress
{
    string StatisticName { get; }
    bool CanShowPreloseWinPoint();
    PreloseWinPointData GetPreloseWinPointData();
}

/// <summary>A feature whose levels have rewards of their own.</summary>
public interface IPreloseRewardsProvider
{
    RewardModel PreloseRewards { get; }
    bool CanShowPreloseRewards();
    bool CanShowSecondStage();
}
