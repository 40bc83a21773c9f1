/*
 * Connects the event to the HUD: whether its button shows, what a tap opens, which badge it
 * carries and when a new win is animated. The answers are computed from the event data and the
 * open state that the rest of the class maintains.
 */
using engine.tasks;
using hud;
using level.prelose;
using model.config;
using model.content;
using popups;
using views.kit.badges;

namespace events.challengelevels;

/// <summary>The button of the Town Games, and the losses when a challenge is given up.</summary>
partial class ChallengeLevelsEventController : IHaveHudBottomButton, IOpenedByIcon, INotificatorStateProvider, IHudMTController, IPreloseRewardsProvider
{
    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public RewardModel PreloseRewards => LevelReward ?? new RewardModel();

    public HudButton HudButton => HudButton.ChallengeLevels;
    public ShowButton CanShowButton() => new(!OnPause(), "ChallengeLevelsIcon", Proto.ResourceGroup);

    public void OpenByIcon()
    {
        SendStatistic("challenge", "icon");
        if (ChallengeLevelIsAvailable()) OpenLevel().Forget();
        else Views.Show(Proto.MainWindow);
    }

    /// <summary>
    /// The open state must be tested first, because a challenge that was just unlocked is also
    /// available and would otherwise get the ordinary activity badge.
    /// </summary>
    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        return OpenState.Value ? NotificatorState.Open
            : ActionSystemController.HasAction(Priority.ChallengeLevelsPreview) || ChallengeLevelIsAvailable() ? NotificatorState.ActivityBig
            : NotificatorState.Disabled;
    }

    /// <summary>
    /// The two counts differ from a win until the reset makes them equal: with 1 before and 2 now
    /// there is a gain to show. A defeat sets both to 0, so it shows none.
    /// </summary>
    public bool MeetsHudMTConditions() => Data.passedLevelCountPrev < Data.passedLevelCount;
    public void ResetHudMTConditions() => Data.passedLevelCountPrev = Data.passedLevelCount;
    public HudGain GetHudGain() => new("challenge_token", Proto.ResourceGroup, 1);

    public bool CanShowPreloseRewards() => _levels.IsChallenge();
    public bool CanShowSecondStage() => true;

    /// <summary>Only shown next to the window before an ordinary level. In the world, the games have a button.</summary>
    protected override HudIcon? CreateHudIcon() =>
        IsActive() && !_levels.IsChallenge() ? new HudIcon(Kind, "ChallengeLevelsWidget", Proto.ResourceGroup, this, "ChallengeLevelsWidget") : null;
}
