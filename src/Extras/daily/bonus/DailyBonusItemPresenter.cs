/*
 * Displays one day of the bonus window. Init fills in the fixed content, connects the taps and
 * calls Show, which sets what depends on the state and is called again when the day is claimed.
 * Init must run once per item, since each call adds reward icons and click handlers.
 */
using System.Globalization;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using views.kit.frames;

namespace daily.bonus;

/// <summary>
/// None comes first, so it is the value of State until Init has run.
/// </summary>
public enum DailyBonusItemState { None, Taken, Active, Tomorrow, Closed }

/// <summary>A day of the daily bonus with its reward.</summary>
public sealed class DailyBonusItemPresenter : Component
{
    [Bound] Button _extendedButton, _claimButton;
    [Bound] Node _rewardRoot, _checkMark, _tomorrowLabel;

    /// <summary>Missing on the last day, which keeps its colours.</summary>
    [Bound] Node? _closedMask;

    [Bound] Label _dayText;
    [Bound] Image _ground;
    [Bound] Sprite _activeGround;
    [Bound] RewardItemPresenter _rewardPrefab;

    public DailyBonusItemState State { get; private set; }

    /// <param name="day">Starts at 1.</param>
    public void Init(int day, RewardModel bundle, DailyBonusItemState state, Action tapped)
    {
        _dayText.Text = string.Format(CultureInfo.InvariantCulture, LocalizationManager.GetTranslation("DailyBonus_Day"), day);
        foreach (var reward in bundle.rewards) _rewardPrefab.Clone(reward, _rewardRoot);
        // The picture for the complete week has its own frame.
        if (_closedMask == null) _rewardRoot.GetBelow<ProfileFramePresenter>()?.ChangeFrame(UserFrame.DailyBonus);
        // Both buttons share a callback, which has to check State itself: the claim button is
        // visible only on the active day, the other one reports taps on the rest.
        _extendedButton.Clicked.Add(tapped);
        _claimButton.Clicked.Add(tapped);
        // Set here and not in Show, so the day keeps this background after it is claimed.
        if (state == DailyBonusItemState.Active) _ground.Sprite = _activeGround;
        Show(state);
    }

    public void Show(DailyBonusItemState state)
    {
        State = state;
        _checkMark.ActiveSelf = state == DailyBonusItemState.Taken;
        _rewardRoot.ActiveSelf = state != DailyBonusItemState.Taken;
        _claimButton.Node.ActiveSelf = state == DailyBonusItemState.Active;
        _tomorrowLabel.ActiveSelf = state == DailyBonusItemState.Tomorrow;
        // Tomorrow stays uncovered, unlike the later days.
        _closedMask?.ActiveSelf = state is DailyBonusItemState.Taken or DailyBonusItemState.Closed;
    }
}
