/*
 * Draws the wins of the village games as a bar on their HUD button, starting from the count
 * already seen and moving to the current one when the HUD animates.
 */
using core;
using engine.scene;
using engine.ui;
using engine.ui.controls;
using hud;
using views.texts;

namespace events.challengelevels;

/// <summary>The button of the village games. Its bar fills with the wins that open the next challenge.</summary>
public sealed class ChallengeLevelsIconController : EventIconPresenter
{
    const float FillTime = 0.4f;

    [Bound] Slider _progress;

    protected override bool DestroyOnTimesUp => false;

    ChallengeLevelsEventController Games => (ChallengeLevelsEventController)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        Games.OpenState.SetIconShown();
        // The smaller count keeps fresh wins out until AnimateHudMT adds them, and avoids starting
        // too high when the count has dropped back.
        _progress.Value = GetShare(Math.Min(Games.Data.passedLevelCount, Games.Data.passedLevelCountPrev));
    }

    public override async Task AnimateHudMT()
    {
        float goal = GetShare(Games.Data.passedLevelCount);
        await base.AnimateHudMT();
        // The icon may be gone once the awaited animation ends.
        if (Exists) await _progress.TweenValue(goal, FillTime).Done;
    }

    protected override TimeLeft GetTime(long left) => !WillGain && (Games.HasReward || Games.ChallengeLevelIsAvailable())
        ? LocalizationManager.GetTranslation("icon_timer_reward_ready")
        : base.GetTime(left);

    /// <summary>
    /// The maximum is tested first, so steps isn't indexed then; otherwise 2 wins of 5 give 0.4.
    /// </summary>
    float GetShare(int wins) => Games.IsMax() ? 1 : (float)wins / Games.Proto.steps[Games.Data.currentStep].levelCount;
}
