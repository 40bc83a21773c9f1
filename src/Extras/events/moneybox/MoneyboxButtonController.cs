/*
 * Shows how full the piggy bank is, and animates the change since the icon was last set up.
 * PrevIconCount in the event's data remembers the amount shown.
 */
using engine.scene;
using engine.ui.controls;
using hud;
using views.kit.recipes;

namespace events.moneybox;

/// <summary>The piggy bank on the HUD, with a bar for its content. It jumps when coins arrive.</summary>
public sealed class MoneyboxButtonController : EventIconPresenter
{
    const float FillDelay = 0.5f, FillTime = 0.5f;

    [Bound] Node _icon;
    [Bound] Slider _progressBar;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        if (source.Owner is not MoneyboxEventController box) return;
        int shown = box.Data.PrevIconCount, amount = box.Data.AccumulatedAmount;
        // With -1 stored there is no earlier amount to start from, so the bar is set directly.
        // With 200 shown, 500 now and a maximum of 1000, it fills from 0.2 to 0.5.
        bool hasChanged = shown != -1 && shown != amount;
        _progressBar.Value = GetShare(hasChanged ? shown : amount);
        if (hasChanged) ReadyToUseAnimations.DoAnimatedFillStaticTime(_progressBar, FillTime, GetShare(amount), playProgressBarSound: false, delay: FillDelay);
        box.Data.PrevIconCount = amount;
        // A full box jumps at each Init, even without new coins.
        if (hasChanged || amount == box.Proto.MaxMoneyAmount) MoneyboxJump.Begin(_icon);
        box.OpenState.SetIconShown();

        float GetShare(int coins) => (float)coins / box.Proto.MaxMoneyAmount;
    }
}
