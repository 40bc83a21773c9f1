/*
 * Shows how full the money box is, whether the premium track is bought, and a tooltip that fits
 * both the purchase and the progress. BattlePassProgressWindowController calls Init while it
 * builds the strip, then sets IsOnSale on every update. The other values are read once in Init and
 * do not follow later changes. Init also adds click handlers, so a second call would add them
 * again.
 */
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using views;
using views.kit.bubbles;
using views.texts;

namespace battlepass;

/// <summary>The end of the track, where medals turn into coins for players with the premium track.</summary>
public sealed class BattlePassProgressWindowMoneybox : BaseViewCoreController
{
    [Bound] Button _button, _tootlipClickBack;
    [Bound] Label _counterText, _inactiveDescription, _activeDescription;
    [Bound] Node _counter, _activeState, _inactiveState;
    [Bound] TextBubblePresenter _bubblePresenter;

    /// <summary>Whether the button that offers the premium track is shown.</summary>
    public bool IsOnSale { set => _inactiveState.ActiveSelf = value; }

    /// <param name="onButtonClick">Opens the offer of the premium track.</param>
    public void Init(BattlePassController pass, Action onButtonClick)
    {
        // The box takes medals only after the track's full cost is collected, so the counter is
        // hidden until then.
        _counter.ActiveSelf = pass.Track.IsMax();
        _counterText.Text = $"{LocalizationManager.FormatNumber(pass.Data.moneyboxCount)}/{LocalizationManager.FormatNumber(pass.Model!.moneyboxLimit)}";
        _activeState.ActiveSelf = pass.HasBoughtPass();
        IsOnSale = pass.IsOnSale();
        _button.Clicked.Add(onButtonClick);
        _inactiveDescription.Text = ScriptLocalization.bp_reskin_safe_description;
        _activeDescription.Text = SetOff(ScriptLocalization.bp_reskin_safe_explanation);
        _bubblePresenter.Init(GetTooltip(pass.HasBoughtPass(), pass.Track.IsMax()), autoHide: true);
        _tootlipClickBack.Clicked.Add(_bubblePresenter.Show);
    }

    /// <summary>
    /// Picks one of four texts: a player with the premium track and steps still ahead gets tooltip
    /// 3.
    /// </summary>
    static string GetTooltip(bool isActivated, bool allStagesPassed) => SetOff((isActivated, allStagesPassed) switch
    {
        (true, true) => ScriptLocalization.bp_reskin_safe_tooltip_4,
        (true, false) => ScriptLocalization.bp_reskin_safe_tooltip_3,
        (false, true) => ScriptLocalization.bp_reskin_safe_tooltip_2,
        _ => ScriptLocalization.bp_reskin_safe_tooltip_1,
    });

    static string SetOff(string text) => TextTagsSetter.GetLoopOnlyFormattedMaterialText(text, MaterialNames.MaterialDarkGreen, TextTagsSetter.FindMax(text));
}
