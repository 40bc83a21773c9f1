using model.config;
using model.content;
using System.Numerics;
using views.kit.characters;

namespace rewards;

/// <summary>The title of the rewards window.</summary>
public enum RewardTextType
{
    None, Reward, Winner, LocationCompleted, FirstPlace, SecondPlace, ThirdPlace, WellDone, GreatChoice, EpisodeCompleted, GrandPrize, WelcomeBack,
    BananaPrize, RocketPrize, StageCompleted, Fantastic, Outstanding, DayCompleted, EventStarted, YouWon, ChaseWinner, FinalVictory, SeasonPrize,
    NewAvatar, DailyBonus, PropellerPrize,
}

/// <summary>Effect that celebrates a reward.</summary>
public enum RewardsWindowVFXType { Fireworks, FireworksSingle, Confetti }

public enum CharacterPlacement { Left, Right }

/// <summary>A character next to the rewards.</summary>
public sealed record RewardCharacterParameters(RewardCharacterAsset RewardCharacterAsset, CharacterPlacement CharacterPlacement);

/// <summary>A reward, and how the rewards window presents it.</summary>
public sealed class RewardWindowParameter
{
    public static IReadOnlyList<RewardsWindowVFXType> DefaultRewardsWindowVFXes { get; } = [RewardsWindowVFXType.FireworksSingle];

    public RewardModel RewardModel { get; set; } = new();

    /// <summary>The source of the rewards, which the window releases.</summary>
    public RewardSource RewardSource { get; set; }

    public RewardTextType RewardTextType { get; set; } = RewardTextType.Reward;

    /// <summary>A text below the rewards, if they only need one row.</summary>
    public string AdditionalDescription { get; set; } = "";

    /// <summary>Moves that text up, in world units.</summary>
    public float AdditionalPanelOffsetY { get; set; }

    /// <summary>A text below the main reward, if there is one.</summary>
    public string MainRewardDescription { get; set; } = "";

    public IReadOnlyList<RewardsWindowVFXType> RewardsWindowVFXTypes { get; set; } = DefaultRewardsWindowVFXes;
    public IReadOnlyList<RewardCharacterParameters> RewardCharactersParameters { get; set; } = [];

    /// <summary>The present that contains the rewards; null for none.</summary>
    public PresentType? PresentType { get; set; }

    /// <summary>Two control points for the flight of the present; empty for those of the window.</summary>
    public IReadOnlyList<Vector2> CustomPresentBezierPoints { get; set; } = [];

    /// <summary>Set if the player can increase the rewards.</summary>
    public RewardMultipliersParameters? RewardMultipliersParameters { get; set; }

    /// <summary>Whether to skip the animations.</summary>
    public bool ShowFinalAnimationStateInstantly { get; set; }

    /// <summary>Seconds before the rewards appear.</summary>
    public float StartDelay { get; set; }

    /// <summary>Seconds until the player can collect the rewards that are shown.</summary>
    public float BeforeCanStartFlyDelay { get; set; }

    /// <summary>Whether the window also waits for the animations that follow the arrival of each reward.</summary>
    public bool LongRewardsEndWaiting { get; set; }

    /// <summary>Called when the player can collect them.</summary>
    public Action? OnCanStartRewardsFly { get; set; }

    /// <summary>Called when the rewards start to fly to the counters.</summary>
    public Action? OnStartFlyCallback { get; set; }

    public Action? CloseCallback { get; set; }

    /// <summary>Opens when the window closes.</summary>
    public Window OpenAfterWindow { get; set; }
}
