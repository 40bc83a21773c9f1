using model.content;

namespace level.prelose;

/// <summary>What is drawn over a thing that goes with a level.</summary>
public enum PrelosePointPenaltyIconType
{
    Cross = 0,
    DownArrow = 1,
}

/// <summary>Something that a feature takes away when a level is given up.</summary>
/// <param name="Sprite">The name of its picture.</param>
/// <param name="Count">How much of it; empty when that does not matter.</param>
/// <param name="Localization">Its name as the player reads it.</param>
/// <param name="HideCountText">The number says nothing unless rewards are multiplied for a while.</param>
/// <param name="CustomStagePrefab">The view that shows it when it is at stake; null for the usual one.</param>
public sealed record PrelosePointData(
    string Sprite, string Count, string Localization, PrelosePointPenaltyIconType PenaltyIconType = PrelosePointPenaltyIconType.Cross,
    bool HideCountText = false, string? CustomStagePrefab = null);

/// <summary>A reward that the level would bring within reach.</summary>
/// <param name="Sprite">The name of the picture of what is collected for it.</param>
/// <param name="Count">How much the level gives of that; 0 when it does not matter.</param>
/// <param name="Localization">Its name as the player reads it.</param>
/// <param name="BoxSprite">What a reward of several things is packed in.</param>
public sealed record PreloseWinPointData(
    string Sprite, int Count, string Localization, RewardModel RewardModel, string BoxSprite = PreloseWinPointData.DefaultBox)
{
    public const string DefaultBox = "prelose_reward_box_purple";
}

/// <summary>Whose progress is at stake. <see cref="PrelosePoints"/> has the order in which the player is told.</summary>
public enum PreloseProgress
{
    Other, Hub, Race, DailyQuests, InterClan, ClanCascade, ClanRuler, Tournament, TreasureHunt, TreasureEra, Ruler, BattlePass,
}

/// <summary>A feature that has a place among those which a lost level holds up.</summary>
public interface IHavePreloseProgress
{
    PreloseProgress PreloseProgress => PreloseProgress.Other;
}

/// <summary>A feature with something that grows with every level.</summary>
public interface IPreloseRegularPointProvider : IHavePreloseProgress
{
    bool CanShowPreloseRegularPoint();
    PrelosePointData GetPreloseRegularPointData(int levelDifficulty);
}

/// <summary>The rows of wins that end with a lost level. The player is told of the first ones.</summary>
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

/// <summary>A feature with a row of wins that would end.</summary>
public interface IPreloseStrikePointProvider
{
    PreloseStrike PreloseStrike { get; }
    bool CanShowPreloseStrikePoint();
    PrelosePointData GetPreloseStrikePointData(int levelDifficulty);
}

/// <summary>A feature whose row of wins counts for more the longer it is.</summary>
public interface IHavePreloseStrikes
{
    IEnumerable<IPreloseStrikePointProvider> PreloseStrikes { get; }
}

/// <summary>Of several providers with one key only the first counts.</summary>
public interface IPrelosePointUniqueKeyProvider
{
    string GetKey();
}

/// <summary>A feature with something more to lose in a level with rewards of its own.</summary>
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
