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

/// <summary>What celebrates a reward.</summary>
public enum RewardsWindowVFXType { Fireworks, FireworksSingle, Confetti }

public enum CharacterPlacement { Left, Right }

/// <summary>Somebody who stands beside the rewards.</summary>
public sealed record RewardCharacterParameters(RewardCharacterAsset RewardCharacterAsset, CharacterPlacement CharacterPlacement);

/// <summary>A reward and how the rewards window presents it.</summary>
public sealed class RewardWindowParameter
{
    static readonly RewardsWindowVFXType[] DefaultRewardsWindowVFXes = [RewardsWindowVFXType.FireworksSingle];

    public RewardModel RewardModel { get; set; } = new();

    /// <summary>What the reward is given under, and the window releases.</summary>
    public RewardSource RewardSource { get; set; }

    public RewardTextType RewardTextType { get; set; } = RewardTextType.Reward;

    /// <summary>A text below the title.</summary>
    public string AdditionalDescription { get; set; } = "";

    /// <summary>Moves that text up, in units of the world.</summary>
    public float AdditionalPanelOffsetY { get; set; }

    public IReadOnlyList<RewardsWindowVFXType> RewardsWindowVFXTypes { get; set; } = DefaultRewardsWindowVFXes;
    public IReadOnlyList<RewardCharacterParameters> RewardCharactersParameters { get; set; } = [];

    /// <summary>The rewards come out of a present of that colour; null for none.</summary>
    public PresentType? PresentType { get; set; }

    /// <summary>Two places that bend the way of the present; the window has its own.</summary>
    public IReadOnlyList<Vector2> CustomPresentBezierPoints { get; set; } = [];

    /// <summary>The rewards grow with something that the player does.</summary>
    public RewardMultipliersParameters? RewardMultipliersParameters { get; set; }

    /// <summary>Everything stands there from the beginning.</summary>
    public bool ShowFinalAnimationStateInstantly { get; set; }

    /// <summary>Seconds before the rewards appear.</summary>
    public float StartDelay { get; set; }

    /// <summary>Seconds until the player can collect them, once they are there.</summary>
    public float BeforeCanStartFlyDelay { get; set; }

    /// <summary>The window also waits for what each reward does when it has landed.</summary>
    public bool LongRewardsEndWaiting { get; set; }

    /// <summary>Called when the player can collect them.</summary>
    public Action? OnCanStartRewardsFly { get; set; }

    /// <summary>Called when the rewards leave for the counters.</summary>
    public Action? OnStartFlyCallback { get; set; }

    public Action? CloseCallback { get; set; }

    /// <summary>Opens when the window closes.</summary>
    public Window OpenAfterWindow { get; set; }
}
