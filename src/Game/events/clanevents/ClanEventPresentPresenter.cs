using System.Globalization;
using System.Numerics;
using engine;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.content;
using rewards;
using views;
using views.kit.recipes;

namespace events.clanevents;

/// <summary>What a clan gets for a stage. A tap tells what is in it; once the stage is reached it can be taken.</summary>
public sealed class ClanEventPresentPresenter : BaseViewCoreController
{
    [Bound] Button _rewardButton, _buttonGet;
    [Bound] RewardBubblePresenter _rewardBubble;
    [Bound] Node _glow, _checkmark, _activeGift;
    [Bound] Label _text;

    /// <summary>The player takes it.</summary>
    public event Action? Taken;

    /// <param name="place">From 0 to 1 along the bar.</param>
    public void Init(LeaderboardEventReward stage, float place, bool isTaken, bool canBeTaken)
    {
        bool isNew = canBeTaken && !_buttonGet.Node.ActiveSelf;
        (Node.AnchorMin, Node.AnchorMax) = (new Vector2(place, Node.AnchorMin.Y), new Vector2(place, Node.AnchorMax.Y));
        _rewardBubble.Init(stage.rewardModel, autoHide: true);
        _text.Text = stage.min.ToString(CultureInfo.InvariantCulture);
        _text.Node.ActiveSelf = !isTaken && !canBeTaken;
        _checkmark.ActiveSelf = isTaken;
        _buttonGet.Node.ActiveSelf = _glow.ActiveSelf = canBeTaken;
        if (isNew) ReadyToUseAnimations.DoJumpingSequence(_activeGift);
    }

    protected override void OnCreate()
    {
        _rewardButton.Clicked.Add(() => _rewardBubble.Show());
        _buttonGet.Clicked.Add(() => Taken.Tell());
    }
}
