/*
 * Draws the event's progress on its HUD button, starting at the wins already shown and filling up
 * to the current ones when the gain is animated.
 */
using core;
using hud;
using views.texts;

namespace events.challengelevels;

/// <summary>The button of the Town Games. Its bar shows the wins until the next challenge.</summary>
public sealed class ChallengeLevelsIconController : BarIconPresenter
{
    const float FillTime = 0.4f;

    ChallengeLevelsEventController Games => (ChallengeLevelsEventController)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        Games.OpenState.SetIconShown();
        // With 1 win shown and 2 of 4 reached, the bar starts at 0.25 and later fills to 0.5.
        Progress = GetShare(Math.Min(Games.Data.passedLevelCount, Games.Data.passedLevelCountPrev));
    }

    public override async Task AnimateHudMT()
    {
        float goal = GetShare(Games.Data.passedLevelCount);
        await base.AnimateHudMT();
        if (Exists) await Fill(goal, FillTime);
    }

    protected override TimeLeft GetTime(long left) => !WillGain && (Games.HasReward || Games.ChallengeLevelIsAvailable())
        ? TimeLeft.Say(LocalizationManager.GetTranslation("icon_timer_reward_ready"))
        : base.GetTime(left);

    /// <summary>
    /// The check for the last step comes first, since the index would then be out of range.
    /// </summary>
    float GetShare(int wins) => Games.IsMax() ? 1 : (float)wins / Games.Proto.steps[Games.Data.currentStep].levelCount;
}
