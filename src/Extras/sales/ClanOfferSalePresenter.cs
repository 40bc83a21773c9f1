/*
 * Extends the shared sale card with an emblem, an information bubble and a label for the duration
 * of unlimited lives. OnCreate wires the parts that do not depend on the pack, and Init fills the
 * label from the pack's reward.
 */
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using model.content;
using model.events.local;
using views.kit.bubbles;

namespace sales;

/// <summary>A pack for members of a clan, with the emblem next to the time with unlimited lives.</summary>
public sealed class ClanOfferSalePresenter : ProductSalePresenter
{
    [Bound] Image _clanEmblem;
    [Bound] Label _clanRewardCount;
    [Bound] Button _infoButton;
    [Bound] TextBubblePresenter _infoBubble;

    public override void Init(BankGoodsData goods, bool isTaken, Action buy)
    {
        base.Init(goods, isTaken, buy);
        // A pack without an endlessLive reward is formatted as 0 minutes.
        _clanRewardCount.Text = TimeUtility.FormatMinutesToHoursOrMinutes(goods.Reward?.GetRewardByType(RewardType.endlessLive)?.Value ?? 0);
    }

    protected override void OnCreate()
    {
        _infoBubble.Init(autoHide: true);
        _infoButton.Clicked.Add(_infoBubble.Show);
        ClanOfferIconPresenter.ShowEmblem(_clanEmblem);
    }

    /// <summary>
    /// The label already shows this reward, so a cell would repeat it.
    /// </summary>
    protected override bool IsShownAsCell(IReward reward) => reward.Type != RewardType.endlessLive && base.IsShownAsCell(reward);
}
