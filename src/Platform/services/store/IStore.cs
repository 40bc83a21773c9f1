namespace services.store;

/// <summary>Processes payments with real money. It manages its own connection; refusals are thrown as <see cref="StoreException"/>.</summary>
public interface IStore
{
    /// <returns>Those of the products that it sells.</returns>
    Task<IReadOnlyList<StoreProduct>> GetProducts(IReadOnlyCollection<string> ids);

    /// <summary>Returns all paid purchases that have not been consumed, including those of earlier runs.</summary>
    Task<IReadOnlyList<StorePurchase>> GetPurchases();

    /// <summary>Asks the player for the payment.</summary>
    Task<StorePurchase> Process(string productId);

    /// <summary>Confirms that the player has received the product, which can then be bought again.</summary>
    Task ConsumePurchase(string purchaseToken);
}

/// <param name="MicroPrice">In millionths.</param>
public sealed record StoreProduct(string ProductId, long MicroPrice, string Currency)
{
    public decimal Price => MicroPrice / 1_000_000m;
}

/// <param name="PurchaseToken">Identifies the purchase.</param>
/// <param name="OrderId">The number on the player's bill.</param>
public sealed record StorePurchase(string ProductId, string PurchaseToken, string OrderId);

/// <summary>The store's result codes.</summary>
public enum BillingResponseCodes
{
    SERVICE_TIMEOUT = -3,
    FEATURE_NOT_SUPPORTED = -2,
    SERVICE_DISCONNECTED = -1,
    OK = 0,
    USER_CANCELED = 1,
    SERVICE_UNAVAILABLE = 2,
    BILLING_UNAVAILABLE = 3,
    ITEM_UNAVAILABLE = 4,
    DEVELOPER_ERROR = 5,
    ERROR = 6,
    ITEM_ALREADY_OWNED = 7,
    ITEM_NOT_OWNED = 8,
    NETWORK_ERROR = 12,
}

public sealed class StoreException(BillingResponseCodes code) : Exception($"The store answers {code}")
{
    public BillingResponseCodes Code => code;
}
