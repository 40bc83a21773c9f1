using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>A purchase in the old format.</summary>
public sealed class UserPurchaseData
{
    [JsonIgnore] public BankGoods? goods;

    /// <summary>Server time of the purchase.</summary>
    public long serverTime;

    public string? deviceTime;
}
