using analytics;
using core;
using game.flow;
using model.config;
using model.content;
using model.content.boosters;
using ui.hud;
using ui.shop;
using views;

namespace services;

/// <summary>Sells what is paid with the game's own money. Nothing can be bought for real money yet.</summary>
public sealed class BankController : BaseController
{
    /// <summary>Takes the price and gives the boosters of a pack; anything else is for the caller to give.</summary>
    /// <param name="delay">Seconds before the counters show that the money is gone.</param>
    /// <returns>False when the player has too little.</returns>
    public bool TryPurchaseVirtualItem(IPurchasable item, float delay)
    {
        var price = item.getPrice();
        if (!SystemController.User.money.SpendMoney(price, delay)) return false;
        StatisticController.SendVirtualPurchaseEvent(item.getItemType(), item.getItemSubType(), price.Value);
        if (GetPack(item) is { } pack)
        {
            var statistics = new RewardStatisticData("virtual_purchase", item.getItemSubType());
            SystemController.GameController.RewardController.ApplyReward(new RewardModel { rewards = [pack] }, RewardSource.BANK_REWARD, statistics, forceRelease: true);
        }
        return true;
    }

    /// <summary>Sends the player to where money is sold. Without such a window he stays where he is and sees what he lacks.</summary>
    /// <param name="withHide">The window that makes room.</param>
    public void Open(BankOpenParameters parameters, Window withHide)
    {
        SystemController.ViewManager.Get<HardCurrencyPanelController>(UiPanel.HardCurrencyPanel)?.PointOut();
        SystemController.ViewManager.Show<BaseUIController<BankOpenParameters>, BankOpenParameters>(Window.Bank, parameters, withHide: withHide);
    }

    static RewardItem? GetPack(IPurchasable item) => item switch
    {
        StartBoosterModel booster => new StartBoosterRewardItem { type = RewardType.start_booster, boosterType = booster.type, value = booster.amountInPack },
        GamefieldBoosterModel booster => new GamefieldBoosterRewardItem { type = RewardType.booster, boosterType = booster.type, value = booster.amountInPack },
        _ => null,
    };
}
