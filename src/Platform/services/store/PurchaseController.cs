using analytics;
using core;

namespace services.store;

/// <summary>The game's access to the store. It keeps track of purchases that the player has received but the store has not confirmed.</summary>
public sealed class PurchaseController(IStore store) : BaseController
{
    const string Category = "purchase";

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("purchase_logger");

    static List<string> Received => SystemController.User.notConsumedTokens;

    public Task<IReadOnlyList<StoreProduct>> GetProducts(IReadOnlyCollection<string> ids)
    {
        StatisticController.SendActionsEvent(Category, "startProductsLoading", string.Join(',', ids));
        return Report("getProducts", store.GetProducts(ids), static products => products.Select(static product => product.ProductId));
    }

    /// <summary>Returns purchases that were paid for but not received, because the game ended too early. Received ones are confirmed.</summary>
    public async Task<IReadOnlyList<StorePurchase>> GetPurchases()
    {
        string[] received = [.. Received];
        var held = await Report("getPurchases", store.GetPurchases(), static purchases => purchases.Select(static purchase => purchase.ProductId));
        foreach (string token in received)
            if (held.Any(purchase => purchase.PurchaseToken == token)) await ConsumeByToken(token);
            else Received.Remove(token);
        return [.. held.Where(purchase => !received.Contains(purchase.PurchaseToken))];
    }

    public Task<StorePurchase> BuyProductID(string id) => Report("processBilling", store.Process(id));

    /// <summary>If the store cannot be reached now, the purchase is confirmed later.</summary>
    public async Task ConsumeByToken(string token)
    {
        try
        {
            await Report("consume", Consume(token));
        }
        catch (StoreException)
        {
        }
    }

    async Task<string> Consume(string token)
    {
        await store.ConsumePurchase(token);
        Received.Remove(token);
        return token;
    }

    /// <param name="getIds">Returns the product ids in the answer.</param>
    async Task<T> Report<T>(string step, Task<T> answer, Func<T, IEnumerable<string>>? getIds = null)
    {
        try
        {
            var result = await answer;
            _logger.LogInfo($"{step}Success");
            StatisticController.SendActionsEvent(Category, $"{step}Success", string.Join(',', getIds?.Invoke(result) ?? []));
            return result;
        }
        catch (StoreException failure)
        {
            _logger.LogWarn($"{step}Fail by reason: {failure.Code}");
            StatisticController.SendActionsEvent(Category, $"{step}Fail", failure.Code.ToString());
            throw;
        }
    }
}
