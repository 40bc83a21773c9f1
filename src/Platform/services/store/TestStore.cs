using core;
using engine;
using engine.tasks;
using Newtonsoft.Json;

namespace services.store;

/// <summary>
/// The store on a desktop: no money is taken, and the player chooses the result of each payment. Like a real store, it takes time, has prices of its
/// own and remembers payments, whatever happens to the game.
/// </summary>
/// <param name="pay">Asks the player for the result.</param>
public sealed class TestStore(Func<StoreProduct, Task<BillingResponseCodes>> pay) : BaseController, IStore
{
    const double AnswerTime = 0.3;

    static string Ledger => Path.Combine(Engine.Current.Application.DataFolder, "test_store.json");

    public async Task<IReadOnlyList<StoreProduct>> GetProducts(IReadOnlyCollection<string> ids)
    {
        await Wait.Seconds(AnswerTime);
        return [.. ids.Select(FindProduct).OfType<StoreProduct>()];
    }

    public async Task<IReadOnlyList<StorePurchase>> GetPurchases()
    {
        await Wait.Seconds(AnswerTime);
        return Read();
    }

    public async Task<StorePurchase> Process(string productId)
    {
        await Wait.Seconds(AnswerTime);
        var product = FindProduct(productId) ?? throw new StoreException(BillingResponseCodes.ITEM_UNAVAILABLE);
        if (Read().Exists(held => held.ProductId == productId)) throw new StoreException(BillingResponseCodes.ITEM_ALREADY_OWNED);
        var answer = await pay(product);
        if (answer != BillingResponseCodes.OK) throw new StoreException(answer);
        var purchase = new StorePurchase(productId, Guid.NewGuid().ToString(), $"TEST-{DateTime.UtcNow:yyMMdd-HHmmss}");
        Write([.. Read(), purchase]);
        await Wait.Seconds(AnswerTime);
        return purchase;
    }

    public async Task ConsumePurchase(string purchaseToken)
    {
        await Wait.Seconds(AnswerTime);
        var held = Read();
        if (held.RemoveAll(purchase => purchase.PurchaseToken == purchaseToken) == 0) throw new StoreException(BillingResponseCodes.ITEM_NOT_OWNED);
        Write(held);
    }

    /// <summary>Stores have price levels, which statistics use, too: level 5 costs 4.99.</summary>
    static StoreProduct? FindProduct(string id) =>
        SystemModel.BankModel.GetGoodsById(id) is { StatisticPrice: > 0 } goods
            ? new StoreProduct(id, goods.StatisticPrice * 1_000_000L - 10_000, "USD")
            : null;

    /// <summary>A damaged list of purchases is put aside, so that the store stays usable.</summary>
    static List<StorePurchase> Read()
    {
        if (!File.Exists(Ledger)) return [];
        try
        {
            return JsonConvert.DeserializeObject<List<StorePurchase>>(File.ReadAllText(Ledger)) ?? [];
        }
        catch (JsonException damage)
        {
            DamagedFile.KeepAside(Ledger, damage);
            return [];
        }
    }

    static void Write(List<StorePurchase> purchases)
    {
        try
        {
            File.WriteAllText(Ledger + ".new", JsonConvert.SerializeObject(purchases));
            File.Move(Ledger + ".new", Ledger, overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"Writing {Ledger}");
            throw new StoreException(BillingResponseCodes.ERROR);
        }
    }
}
