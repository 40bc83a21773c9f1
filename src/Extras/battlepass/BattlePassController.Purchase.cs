using clans;
using core;
using engine.tasks;
using level.prelose;
using model.config;
using model.content;
using popups;
using profile;
using shop;

namespace battlepass;

/// <summary>How the premium track is sold, also from within other windows.</summary>
partial class BattlePassController
{
    const int MovesWithoutOffer = 5;

    Action? _afterBpClosed;
    bool _needToAppendQuitLevelRewards;

    /// <summary>The locks of the premium track are still to open before the player's eyes.</summary>
    public bool NeedAnimatePremiumUnlock { get; private set; }

    public void MarkPremiumUnlockAnimated() => NeedAnimatePremiumUnlock = false;

    /// <summary>Other windows may offer the premium track.</summary>
    public bool CanShowIntegratedPanel() => IsActive() && !HasBoughtPass() && Data.alreadyShownFirstWindow && !CheckTimesUp();

    /// <summary>The moves that come with the premium track when it is bought instead of moves.</summary>
    public static int GetQuitLevelMoves() => Features.Get<PreloseController>().GetPrice()?.RewardModel?.GetRewardByType(RewardType.moves)?.Value ?? MovesWithoutOffer;

    /// <param name="afterBpClosed">Leads back to where the player comes from, whether he has bought or not.</param>
    /// <param name="needAppendQuitLevelRewards">The level that he is about to lose goes on with some moves.</param>
    /// <param name="withHide">The window that makes room.</param>
    public void ShowBpBuyFromIntegratedPanel(Action afterBpClosed, bool needAppendQuitLevelRewards, Window withHide)
    {
        _afterBpClosed = afterBpClosed;
        _needToAppendQuitLevelRewards = needAppendQuitLevelRewards;
        Views.Show(Model!.buyWindow, withHide: withHide);
    }

    public bool BpShownFromIntegratedPanel() => _afterBpClosed != null;

    public void CloseBpAfterShownFromIntegratedPanel()
    {
        var leadBack = _afterBpClosed;
        _afterBpClosed = null;
        _needToAppendQuitLevelRewards = false;
        leadBack?.Invoke();
    }

    /// <param name="onStartBuy">Called when the player buys.</param>
    /// <param name="onlyOneGoods">Without the one that holds medals.</param>
    /// <param name="dontShowProgressWindow">The track does not follow.</param>
    public void ShowBuyWindow(Action? onStartBuy = null, bool onlyOneGoods = false, bool dontShowProgressWindow = false)
    {
        if (Model is { } season)
            Views.Show<BattlePassBuyWindowBase, BattlePassBuyWindowParameters>(
                season.buyWindow, new BattlePassBuyWindowParameters(onStartBuy, onlyOneGoods, dontShowProgressWindow), withHide: season.progressWindow);
    }

    /// <summary>The rewards window takes the place of the offer. What is due for the steps behind the player then waits on the track.</summary>
    public async Task<bool> Buy(BankGoods goods)
    {
        if (!await Features.Get<BankController>().BuyConsumable(GetBankGood(goods), CloseBpAfterShownFromIntegratedPanel)) return false;
        Features.Get<ProfileController>().SendProfile().Forget();
        return true;
    }

    BankGoods GetBankGood(BankGoods goods)
    {
        var sold = goods.Copy();
        if (_needToAppendQuitLevelRewards) sold.RewardModel?.rewards.Add(new MovesRewardItem { type = RewardType.moves, count = GetQuitLevelMoves() });
        return sold;
    }

    /// <summary>Called after a purchase, also when the store gives what was paid for in an earlier run.</summary>
    void OnBought()
    {
        NeedAnimatePremiumUnlock = true;
        if (Model!.avatars.Count > 0) Data.additionalRewardIndex++;
        Features.Get<ClansController>().ChatController.SendBpMessage(Model.clanMessageType).Forget();
        ActionSystemController.AddAction(
            Priority.BattlePassShowWindowAfterPurchase, _ => Views.Show(Model!.progressWindow), blockByLimit: false, canInvokeWithoutDelay: true);
    }
}
