/*
 * Keeps the price and currency of each bank product in step with the store, with the player's
 * preferences as a cache between runs. Init fills the goods from that cache;
 * GetNotLoadedProductsId then lists the ids to ask the store for, and SetPriceAndCurrency takes in
 * the answer, updates the goods and rewrites the cache.
 */
using System.Globalization;
using core;
using engine;
using model.config;

namespace services.store;

/// <summary>Sets the prices of goods as given by the store. Until the store has answered, the last known ones are used.</summary>
public sealed class GoodsPrices : BaseController
{
    const string CurrencyKey = "BankGoodsCurrency_", PriceKey = "BankGoodsPrice_";

    readonly HashSet<string> _known = [];

    static List<BankGoods> Goods => SystemModel.BankModel.Goods;

    public void Init()
    {
        // Cached prices do not count as known, so after Init every product is requested again.
        _known.Clear();
        var preferences = Engine.Current.Preferences;
        foreach (var goods in Goods)
            if (preferences.GetText(CurrencyKey + goods.Id) is not "" and var currency
                && decimal.TryParse(preferences.GetText(PriceKey + goods.Id), NumberStyles.Number, CultureInfo.InvariantCulture, out decimal price))
                (goods.Price, goods.Currency) = (price, currency);
    }

    /// <summary>Returns products whose price is not known yet.</summary>
    public string[] GetNotLoadedProductsId() => [.. Goods.Select(static goods => goods.Id).Where(id => id != "" && !_known.Contains(id)).Distinct()];

    public void SetPriceAndCurrency(IEnumerable<StoreProduct> products)
    {
        var preferences = Engine.Current.Preferences;
        foreach (var product in products)
        {
            _known.Add(product.ProductId);
            // Several goods may share one id, and all of them get the price.
            foreach (var goods in Goods.Where(goods => goods.Id == product.ProductId))
                (goods.Price, goods.Currency, goods.microPrice) = (product.Price, product.Currency, product.MicroPrice);
            // Written culture-independently, as Init parses it: 4990000 millionths become "4.99"
            // in any locale.
            preferences.Set(PriceKey + product.ProductId, product.Price.ToString(CultureInfo.InvariantCulture));
            preferences.Set(CurrencyKey + product.ProductId, product.Currency);
        }
        preferences.Save();
    }
}
