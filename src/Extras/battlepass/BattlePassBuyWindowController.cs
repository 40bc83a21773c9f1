/*
 * Fills the purchase window with the coins, lives, avatar and frame that come with the pass, and
 * lets the rewards hop as it opens. Buying is left to the base class; OnClose decides where the
 * player goes next.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using model.content;
using rewards;
using views;
using views.kit.frames;

namespace battlepass;

/// <summary>Shows the price of the premium track, and what the player gets at once.</summary>
public sealed class BattlePassBuyWindowController : BattlePassBuyWindowBase, ITutorialWindowTarget
{
    const float BetweenHops = 0.4f;

    [Bound] Label _coinsValue, _livesRewardDescription;
    [Bound] RewardItemPresenter _rewardAvatar;

    /// <summary>Jump one by one when the window opens.</summary>
    [Bound] List<Node> _rewards;

    protected override string StatisticName => "battle_pass_purchase";

    /// <summary>
    /// Follows the current layout, so with two offers the tutorial points at the pack with medals.
    /// Other names give null.
    /// </summary>
    public Node? GetTutorialElement(string elementName) => elementName == "buyButton" ? BuyButton.Node : null;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _coinsValue.Text = string.Format(CultureInfo.InvariantCulture, ScriptLocalization.bp_activate_window_reward_1, Coins);
        _livesRewardDescription.Text = string.Format(CultureInfo.InvariantCulture, ScriptLocalization.bp_activate_window_reward_2, Lives);
        // A pass without an icon or a golden frame leaves the avatar as it is in the prefab.
        if (Plain.RewardModel?.GetReward<UserIconRewardItem>() is { } icon) _rewardAvatar.Init(icon);
        if (Plain.RewardModel?.GetReward<GoldenFrameRewardItem>() is { } frame) _rewardAvatar.Node.GetBelow<ProfileFramePresenter>()?.ChangeFrame(frame.frame);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        foreach (var (i, reward) in _rewards.Index())
        {
            // The first reward starts at 0.4 s and the second at 0.8 s. Each hop lasts 0.5 s, so
            // neighbours overlap by 0.1 s.
            float start = BetweenHops * (i + 1);
            // The two moves are relative and must cancel out, 15 and then -15, or the reward would
            // end up displaced.
            sequence.Insert(start, reward.TweenBy(new Vector2(0, 15), 0.2f))
                .Insert(start + 0.2, reward.TweenBy(new Vector2(0, -15), 0.3f).WithEase(Ease.OutBounce));
            sequence.Insert(start, reward.TweenScale(new Vector2(0.95f, 1.05f), 0.1f)).Insert(start + 0.1, reward.TweenScale(1, 0.1f));
        }
    }

    protected override void OnClose()
    {
        // Tested first because a pending way back outranks the arguments. The window closes before
        // the callback runs, since that may open another window.
        if (Pass.BpShownFromIntegratedPanel())
        {
            Close();
            Pass.CloseBpAfterShownFromIntegratedPanel();
        }
        else if (Arguments.DontShowProgressWindow) Close();
        else SystemController.ViewManager.Show(Model.progressWindow, withHide: ThisWindow);
    }
}
