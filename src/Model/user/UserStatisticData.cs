using model.config;
using model.content;

namespace model.user;

/// <summary>Statistics about the player: how much and how often they have played and paid.</summary>
public sealed class UserStatisticData : BaseModel
{
    public event Action? NewPurchase;

    public string userId = "";
    public int installVersion;

    /// <summary>Device time in Unix seconds; 0 until the first start has been counted.</summary>
    public long installTime;

    /// <summary>Total payments in price points.</summary>
    public long ltv;

    public int transactions;

    /// <summary>Number of times that coins were spent.</summary>
    public int transactionHard;

    public float averagePurchaseValue;
    public int maxPurchaseValue;
    public int maxPurchaseValueCount;
    public int lastPurchaseMoneyRewardValue;

    /// <summary>Server time of the last purchase.</summary>
    public long lastPurchaseTime;

    /// <summary>Number of purchases by price.</summary>
    public Dictionary<int, int> pricesCount = [];

    public int rateUsShowCount;
    public UserAppsFlyerData appsFlyerData = new();
    public int EnterCount;
    public int SessionCount;
    public UserFirebaseData firebaseData = new();
    public int notificationSendCount;

    /// <summary>Purchases in the old format, which the statistics above have replaced.</summary>
    public List<UserPurchaseData> purchases = [];

    /// <summary>Device clock in Unix seconds.</summary>
    public long lastActivityTime;

    /// <summary>Days are counted from the installation.</summary>
    public int lastEnterDay;

    public int enterDayCountWithoutPurchase;
    public int lastPurchaseDay;

    /// <summary>Number of days with purchases below the highest price, since the last one at that price.</summary>
    public int purchaseDayCountWithoutMaxValuePurchase;

    public int GetMaxPurchaseValue() => maxPurchaseValue;
    public int GetMaxPurchaseCount() => maxPurchaseValueCount;
    public float GetAveragePurchaseValue() => averagePurchaseValue;
    public int GetLastPurchasedCashValue() => lastPurchaseMoneyRewardValue;

    public bool IsUserId(string? id) => id == userId;

    /// <summary>Returns whole days since the installation.</summary>
    public int GetLifeTimeInDay()
    {
        if (installTime <= 0) return 0;
        return (int)((DateTimeOffset.UtcNow.ToUnixTimeSeconds() - installTime) / 3600 / 24);
    }

    /// <summary>Counts a day on which the game was started.</summary>
    public void Update()
    {
        var today = GetLifeTimeInDay();
        if (lastEnterDay >= today) return;
        lastEnterDay = today;
        enterDayCountWithoutPurchase++;
    }

    /// <summary>Counts a purchase made with real money.</summary>
    public void AddNewPurchase(BankGoods goods, long serverTime)
    {
        var price = goods.StatisticPrice;
        enterDayCountWithoutPurchase = 0;
        lastPurchaseTime = serverTime;
        averagePurchaseValue = (averagePurchaseValue * transactions + price) / (transactions + 1);
        transactions++;
        CountAgainstHighest(price);
        if (goods.RewardModel?.GetRewardByType<MoneyRewardItem>(RewardType.money) is { } money) lastPurchaseMoneyRewardValue = money.Value;
        pricesCount[price] = pricesCount.GetValueOrDefault(price) + 1;
        NewPurchase?.Invoke();
    }

    /// <summary>Converts the purchases of an old state into statistics, and deletes the list.</summary>
    public void ConvertPurchases()
    {
        if (purchases.Count == 0) return;
        int[] prices = [.. purchases.Select(static purchase => purchase.goods?.StatisticPrice).OfType<int>()];
        averagePurchaseValue = (float)prices.Sum() / purchases.Count;
        maxPurchaseValue = prices.DefaultIfEmpty().Max();
        maxPurchaseValueCount = prices.Count(price => price == maxPurchaseValue);
        pricesCount = prices.CountBy(static price => price).ToDictionary();
        // Finds the last purchase that included coins.
        int withCoins = purchases.FindLastIndex(static purchase => GetMoney(purchase) != null);
        lastPurchaseMoneyRewardValue = withCoins < 0 ? 0 : GetMoney(purchases[withCoins])!.Value;
        lastPurchaseTime = purchases.Skip(withCoins).LastOrDefault(static purchase => purchase.serverTime != 0)?.serverTime ?? 0;
        purchases = [];

        static MoneyRewardItem? GetMoney(UserPurchaseData purchase) => purchase.goods?.RewardModel?.GetRewardByType<MoneyRewardItem>(RewardType.money);
    }

    /// <summary>Returns the most frequent price, the highest of several; 0 without purchases.</summary>
    public int GetMaxUsualStatisticPrice() =>
        pricesCount.OrderByDescending(entry => entry.Value).ThenByDescending(entry => entry.Key).FirstOrDefault().Key;

    /// <summary>Returns milliseconds since the last purchase, or since the installation.</summary>
    public long GetNonPayingPeriod()
    {
        var since = lastPurchaseTime > 0 ? lastPurchaseTime : installTime * 1000;
        return since > 0 ? systemModel.ServerTime - since : 0;
    }

    void CountAgainstHighest(int price)
    {
        var today = GetLifeTimeInDay();
        if (price >= maxPurchaseValue)
        {
            lastPurchaseDay = today;
            purchaseDayCountWithoutMaxValuePurchase = 0;
            maxPurchaseValueCount = price > maxPurchaseValue ? 1 : maxPurchaseValueCount + 1;
            maxPurchaseValue = price;
        }
        else if (lastPurchaseDay < today)
        {
            lastPurchaseDay = today;
            purchaseDayCountWithoutMaxValuePurchase++;
        }
    }
}
