/*
 * Combines the coins for a hard level with the first multiplied event, and follows the end of a
 * temporary multiplier. Init must come first: it stores the inputs, adds the handlers and calls
 * ShowState, which creates the controller that OnUpdate and ShowBubbleAtFirst read. ShowState also
 * passes the items and the factor on to the bubble. When the multiplier ends, OnUpdate calls
 * Change, which runs ShowState again.
 */
using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using views;
using views.texts;

namespace level;

/// <summary>Shows the reward of a hard level and the events whose points are multiplied. Hidden if there is neither.</summary>
public sealed class HardLevelStickerPresenter : BaseViewCoreController
{
    const float SwingTime = 0.2f, PulseTime = 0.15f;

    [Bound] Button _button;
    [Bound] Label _rewardValue, _timerField;

    /// <summary>Shows what is multiplied, so that the factor is not taken for that of the coins.</summary>
    [Bound] Node _factor;
    [Bound] Node _money, _badge, _timer;
    [Bound] HardLevelBubblePresenter _bubblePresenter;
    HardLevelStickerController _controller = null!;
    int _levelDifficult, _reward;

    static RewardsMultiplierController Multipliers => Features.Get<RewardsMultiplierController>();

    public void Init(int levelDifficult, int rewardValue)
    {
        (_levelDifficult, _reward) = (levelDifficult, rewardValue);
        _button.Clicked.Add(() =>
        {
            StatisticController.SendActionsEvent("pre_start", "multiplier");
            _bubblePresenter.Show();
        });
        _timerField.CountDown(static () => Multipliers.HaveLimited() ? Multipliers.GetRemainingTime() : null);
        ShowState();
    }

    /// <summary>Shakes the sticker to attract attention.</summary>
    public Sequence GetShowAnimation()
    {
        float rest = Node.Angle;
        return new Sequence().WithTarget(Node).Append(TurnTo(rest + 5)).Append(TurnTo(rest - 4)).Append(TurnTo(rest));

        Tween TurnTo(float angle) => Node.TweenAngle(angle, SwingTime).WithEase(Ease.Linear);
    }

    /// <summary>Opens the explanation the first few times.</summary>
    public void ShowBubbleAtFirst()
    {
        // AutoShowTooltip comes last because it counts a showing: a hidden sticker must not use up
        // one of the three.
        if (Exists && Node.ActiveSelf && _controller.AutoShowTooltip()) _bubblePresenter.Show();
    }

    protected override void OnUpdate()
    {
        // The controller read its multiplier once, when it was created, while HaveLimited is
        // current. After Change the new controller holds 1, so this does not repeat in every
        // frame.
        if (_controller.Multiplier > 1 && !Multipliers.HaveLimited()) Change();
    }

    void ShowState()
    {
        _controller = new HardLevelStickerController(_levelDifficult);
        bool hasEvents = _controller.Items.Count > 0, pays = _levelDifficult > 0 && _reward > 0;
        // Events alone need a factor above 1: an ordinary level without a multiplier gives (0 + 1)
        // * 1 = 1 and hides the sticker, a doubled one gives 2 and shows it.
        Node.ActiveSelf = pays || hasEvents && _controller.Factor > 1;
        _money.ActiveSelf = pays;
        // Without coins the badge takes the middle and grows. Nothing has to undo this in a later
        // ShowState, since pays depends only on the values from Init.
        if (!pays) (_badge.AnchoredPosition, _badge.Scale) = (Vector2.Zero, new Vector2(1.8f));
        _badge.ActiveSelf = _button.Interactable = hasEvents;
        string factor = string.Create(CultureInfo.InvariantCulture, $"x{_controller.Factor}");
        _factor.DestroyChildren();
        if (hasEvents) _controller.Items[0].Show(_factor, factor);
        _timer.ActiveSelf = hasEvents && _controller.Multiplier > 1;
        _rewardValue.Text = _reward.ToString(CultureInfo.InvariantCulture);
        _bubblePresenter.Init(_controller.Items,
            TextTagsSetter.GetLoopOnlyFormattedMaterialText(_controller.GetBubbleLocale(), MaterialNames.MaterialDarkGreen, 3), factor);
    }

    /// <summary>Updates the sticker when the multiplier has ended.</summary>
    void Change()
    {
        // An open bubble would keep its old icons, because they are only rebuilt when it is shown
        // again.
        _bubblePresenter.Hide();
        ShowState();
        if (Node.ActiveSelf) Node.TweenScale(1, PulseTime).From(new Vector2(1.2f));
    }
}
