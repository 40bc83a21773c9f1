/*
 * Slides a panel with an advert button in from above the screen and out again, while the caller
 * supplies the action for a click and reports through ShowConnection whether adverts can be
 * reached.
 */
using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using views;

namespace level;

/// <summary>Offers a life for an advert, next to the window for lives.</summary>
public sealed class LivesRestoreADPanel : BaseUIController<LivesRestoreAdPanelParams>
{
    /// <summary>
    /// With a parent 1000 high and a panel 200 high, Outside gives Y = (1000 + 200) / 2 + 200 =
    /// 800.
    /// </summary>
    const float ShowDelay = 0.2f, ShowTime = 0.4f, HideTime = 0.3f, Margin = 200;

    [Bound] Button _onShowAd;
    [Bound] Label _videoAdButtonText;

    /// <summary>Position above the top edge of the screen.</summary>
    Vector2 Outside => Node.AnchoredPosition with { Y = (Node.Parent!.Rect.Size.Y + Node.Size.Y) / 2 + Margin };

    public void ShowConnection(bool isOnline) =>
        _videoAdButtonText.Text = isOnline ? ScriptLocalization.AdRewardBank_button : ScriptLocalization.Moneybox_window_button_unavailable;

    protected override void HandleArguments(LivesRestoreAdPanelParams? argument)
    {
        if (argument != null) _onShowAd.Clicked.Add(argument.ShowAd);
    }

    /// <summary>
    /// The position from the layout is the target, so it is read before From moves the panel
    /// outside.
    /// </summary>
    protected override void MakeShowAnimation(Sequence sequence) =>
        sequence.Insert(ShowDelay, Node.TweenAnchored(Node.AnchoredPosition, ShowTime).From(Outside).WithEase(Ease.OutBack));

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, Node.TweenAnchored(Outside, HideTime).WithEase(Ease.InBack));
}
