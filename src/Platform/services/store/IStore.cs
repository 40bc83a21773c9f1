namespace services.store;

/// <summary>Takes the player's real money. It keeps its own connection; what it refuses ends in a <see cref="StoreException"/>.</summary>
public interface IStore
{
    /// <returns>Those of the products that it sells.</returns>
    Task<IReadOnlyList<StoreProduct>> GetProducts(IReadOnlyCollection<string> ids);

    /// <summary>Everything that is paid and not consumed, from earlier runs too.</summary>
    Task<IReadOnlyList<StorePurchase>> GetPurchases();

    /// <summary>Lets the store ask the player for the payment.</summary>
    Task<StorePurchase> Process(string productId);

    /// <summary>The player has received what he paid for, and may buy it again.</summary>
    Task ConsumePurchase(string purchaseToken);
}

/// <param name="MicroPrice">In millionths.</param>
public sealed record StoreProduct(string ProductId, long MicroPrice, string Currency)
{
    public decimal Price => MicroPrice / 1_000_000m;
}

/// <param name="PurchaseToken">Tells this purchase from all others.</param>
/// <param name="OrderId">What the player finds on his bill.</param>
public sealed record StorePurchase(string ProductId, string PurchaseToken, string OrderId);

/// <summary>How a store answers.</summary>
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
