using System.Globalization;
using core;
using engine.tasks;
using model.config;
using model.events.local;
using rewards;
using shop;

namespace sales;

/// <summary>Handles payment: with real money, with coins, or for free. Goods are marked as sold in the same frame in which they are given.</summary>
partial class ProductSaleWindowBase
{
    /// <summary>Gives free goods, using the rewards window as for purchases.</summary>
    protected virtual void Claim(ProductSaleControllerBase sale, int position) => Give(sale, position, "three_product_sale");

    void Buy(int position)
    {
        if (Sale is not { } sale || sale.Data.IsGoodsPurchased[position] || LocalLock) return;
        var offered = Goods[position];
        switch (offered.saleType)
        {
            case SaleType.HardCurrencyBuy:
                BuyForCoins(sale, position, offered.hardCurrencyOffer!);
                break;
            case SaleType.Free:
                sale.SendStatistic(sale.StatisticsSendName, "claim", offered.StatisticId);
                Claim(sale, position);
                break;
            default:
                BuyForRealCurrency(sale, offered.bankGood!).Forget();
                break;
        }
    }

    Task<bool> BuyForRealCurrency(ProductSaleControllerBase sale, BankGoods goods) => Features.Get<BankController>().BuyFrom(this, goods, () =>
    {
        sale.SendStatistic(sale.StatisticsSendName, "buy", goods.Id, goods.PackId, goods.Currency, goods.StatisticPrice);
        return sale.BuyForRealCurrency(goods);
    });

    /// <summary>Buys goods with coins. Players with too few can get more, and return to the sale afterwards.</summary>
    void BuyForCoins(ProductSaleControllerBase sale, int position, SaleOfferHardCurrency offer)
    {
        var bank = Features.Get<BankController>();
        if (!bank.TryPurchaseVirtualItem(offer, delay: 0))
        {
            bank.Open(new BankOpenParameters(), withHide: ThisWindow);
            return;
        }
        sale.SendStatistic(sale.StatisticsSendName, "purchase", offer.Id, offer.Price.Value.ToString(CultureInfo.InvariantCulture));
        Give(sale, position, "virtual_purchase");
    }

    void Give(ProductSaleControllerBase sale, int position, string source)
    {
        var offered = Goods[position];
        sale.MarkGoodsPurchased(position);
        Features.Get<RewardController>().ApplyReward(new RewardWindowParameter
        {
            RewardModel = offered.Reward!, RewardSource = RewardSource.THREE_PRODUCT,
        }, needWindow: true, new RewardStatisticData(source, offered.StatisticId ?? ""), withHideWindow: ThisWindow);
        sale.AfterSuccessPurchase().Forget();
    }
}
