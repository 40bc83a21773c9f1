using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>A purchase as old states list it.</summary>
public sealed class UserPurchaseData
{
    [JsonIgnore] public BankGoods? goods;

    /// <summary>When it was bought, by the server's clock.</summary>
    public long serverTime;

    public string? deviceTime;
}
