/*
 * Describes a challenge to the code that runs levels, through overrides that supply its flags,
 * texts, windows and prize. It keeps no state: the prize and the handling of a loss come from the
 * event controller, which is looked up on each access. Without that controller the prize is null,
 * and giving up or declining does nothing.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using level.kinds;
using model.config;
using model.content;

namespace events.challengelevels;

/// <summary>A level of the challenge. It can only be played once.</summary>
public sealed class ChallengeLevel : LevelKind
{
    public override bool IsFree => true;
    public override bool HasHelp => false;
    public override ColorCode Color => ColorCode.Crimson;
    public override bool CanRetry => false;
    public override string Title =>
        string.Format(CultureInfo.InvariantCulture, LocalizationManager.GetTranslation("challenges_start_window_title"), Progress.GetNextLevel());
    public override string QuitText => LocalizationManager.GetTranslation("challenges_quit");
    public override string WinText => LocalizationManager.GetTranslation("challenges_won");
    public override Window StartWindow => Window.ChallengeLevelsStartMatch3Window;
    public override Window HelpWindow => Window.ChallengeLevelsHelpWindow;
    public override RewardModel? Prize => Event?.LevelReward;
    public override RewardSource PrizeSource => RewardSource.CHALLENGE_LEVELS;

    static ChallengeLevelsEventController? Event => Features.Find<ChallengeLevelsEventController>();

    /// <summary>
    /// Hands the panel's close button to the caller, or null if no panel was created.
    /// </summary>
    public override Button? AddToOffer(Node parent) => SystemController.ResourceManager.InstantiatePrefabByName<ChallengeLevelsPrelosePanel>(
        nameof(ChallengeLevelsPrelosePanel), ResourceGroup.expansion_44_challenge_levels, parent)?.CloseButton;

    public override void AddToGoals(Node parent) => SystemController.ResourceManager.InstantiatePrefabByName<ChallengeLevelsMatch3GoalsPanel>(
        nameof(ChallengeLevelsMatch3GoalsPanel), ResourceGroup.expansion_44_challenge_levels, parent);

    /// <summary>
    /// Giving up counts as a defeat and moves the event to its next step, while declining only
    /// restores the usual levels, so an unlocked challenge that was not started stays available.
    /// </summary>
    public override void GiveUp() => Event?.Lose();
    public override void Decline() => Event?.CloseLevel().Forget();

    protected override bool IsCurrent() => Progress.IsChallenge();
}
