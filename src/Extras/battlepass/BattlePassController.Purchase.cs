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

/// <summary>Sells the premium track, also from other windows.</summary>
partial class BattlePassController
{
    const int MovesWithoutOffer = 5;

    Action? _afterBpClosed;
    bool _needToAppendQuitLevelRewards;

    /// <summary>Whether the locks of the premium track still have to open on the screen.</summary>
    public bool NeedAnimatePremiumUnlock { get; private set; }

    public void MarkPremiumUnlockAnimated() => NeedAnimatePremiumUnlock = false;

    /// <summary>Whether other windows can offer the premium track.</summary>
    public bool CanShowIntegratedPanel() => IsActive() && !HasBoughtPass() && Data.alreadyShownFirstWindow && !CheckTimesUp();

    /// <summary>
    /// Whether the player can buy the premium track. After the season, only players who have reached enough steps for the last offer still can.
    /// </summary>
    public bool IsOnSale() => !HasBoughtPass() && (!CheckTimesUp() || Data.passedStep >= Model!.lastChanceStage);

    /// <summary>Returns the number of moves that the player gets with the premium track when they buy it instead of moves.</summary>
    public static int GetQuitLevelMoves() => Features.Get<PreloseController>().GetPrice()?.RewardModel?.GetRewardByType(RewardType.moves)?.Value ?? MovesWithoutOffer;

    /// <param name="afterBpClosed">Returns the player to where they came from, whether they have bought it or not.</param>
    /// <param name="needAppendQuitLevelRewards">Whether the purchase adds moves to a level that is about to be lost.</param>
    /// <param name="withHide">The window that is hidden for it.</param>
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

    /// <param name="onStartBuy">Called when the player buys it.</param>
    /// <param name="onlyOneGoods">Whether to leave out the pack with medals.</param>
    /// <param name="dontShowProgressWindow">Whether the track does not open afterwards.</param>
    public void ShowBuyWindow(Action? onStartBuy = null, bool onlyOneGoods = false, bool dontShowProgressWindow = false)
    {
        if (Model is { } season)
            Views.Show<BattlePassBuyWindowBase, BattlePassBuyWindowParameters>(
                season.buyWindow, new BattlePassBuyWindowParameters(onStartBuy, onlyOneGoods, dontShowProgressWindow), withHide: season.progressWindow);
    }

    /// <summary>Sells the pass, and replaces the offer by the rewards window. The rewards of steps already reached then wait on the track.</summary>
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

    /// <summary>Called after a purchase, even for one from an earlier run that the store delivers now.</summary>
    void OnBought()
    {
        NeedAnimatePremiumUnlock = true;
        if (Model!.avatars.Count > 0) Data.additionalRewardIndex++;
        Features.Get<ClansController>().ChatController.SendBpMessage(Model.clanMessageType).Forget();
        ActionSystemController.AddAction(
            Priority.BattlePassShowWindowAfterPurchase, _ => Views.Show(Model!.progressWindow), blockByLimit: false, canInvokeWithoutDelay: true);
    }
}
