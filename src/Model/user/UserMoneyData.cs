using System.Runtime.Serialization;
using model.config;

namespace model.user;

/// <summary>
/// The player's currencies. Amounts change immediately and can be spent at once; the counters follow when a reward has been presented or a delay is
/// over.
/// </summary>
public sealed class UserMoneyData
{
    public MoneyData hard = new(MoneyData.Types.Hard, 0);
    public MoneyData hardSpent = new(MoneyData.Types.Hard, 0);
    public MoneyData hardReceived = new(MoneyData.Types.Hard, 0);

    /// <summary>One account for each additional currency.</summary>
    public List<SoftData> softData = [];

    readonly Dictionary<MoneyData.Types, SoftData> _accounts = [];
    readonly List<MoneyDataDelay> _delaysByTime = [];
    readonly Dictionary<RewardSource, List<MoneyDataDelay>> _delaysById = [];

    public UserMoneyData() => OpenAccounts();

    /// <summary>Raised with the currency, and the amount before and after.</summary>
    public event Action<MoneyData.Types, int, int>? MoneyAmountChanged;

    /// <summary>
    /// The same for the displayed amount. Other changes may still be held back, so displays should read <see cref="GetViewValue"/>.
    /// </summary>
    public event Action<MoneyData.Types, int, int>? ViewMoneyAmountChanged;

    public int GetValue(MoneyData.Types type) => GetMoneyDataBytType(type).Value;

    public int GetViewValue(MoneyData.Types type) => GetValue(type) - GetDelayedValues(type);

    public int GetDelayedValues(MoneyData.Types type) =>
        _delaysById.Values.Append(_delaysByTime).Sum(held => held.Where(delay => delay.Type == type).Sum(delay => delay.Value));

    public MoneyData GetMoneyDataBytType(MoneyData.Types type) => _accounts[type].hard!;
    public MoneyData GetSpentMoneyDataBytType(MoneyData.Types type) => _accounts[type].spend!;
    public MoneyData GetReceivedMoneyDataBytType(MoneyData.Types type) => _accounts[type].received!;

    public bool IsMoneyExist(MoneyData.Types type) => _accounts.ContainsKey(type);

    public bool EnoughMoney(MoneyData price) => GetValue(price.type) >= price.Value;

    /// <summary>The displayed amount changes when the source is released.</summary>
    public void Add(MoneyData money, RewardSource source)
    {
        Add(money);
        if (source == RewardSource.NONE)
        {
            AnnounceAdded(money);
            return;
        }
        if (!_delaysById.TryGetValue(source, out var held)) _delaysById[source] = held = [];
        held.Add(new MoneyDataDelay(money.type, money.Value));
    }

    /// <summary>The displayed amount changes after the given seconds.</summary>
    public void Add(MoneyData money, float delay)
    {
        Add(money);
        if (delay > 0) AddDelayWithTime(new MoneyDataDelay(money.type, money.Value), delay).Forget();
        else AnnounceAdded(money);
    }

    /// <summary>Returns false if the amount is too small or the price is negative.</summary>
    public bool SpendMoney(MoneyData price, float delay)
    {
        if (price.Value < 0 || !EnoughMoney(price)) return false;
        var (type, old) = (price.type, GetValue(price.type));
        GetMoneyDataBytType(type).Value = old - price.Value;
        GetSpentMoneyDataBytType(type).Value += price.Value;
        if (delay > 0) AddDelayWithTime(new MoneyDataDelay(type, -price.Value), delay).Forget();
        else ViewMoneyAmountChanged?.Invoke(type, old, old - price.Value);
        MoneyAmountChanged?.Invoke(type, old, old - price.Value);
        return true;
    }

    /// <summary>Shows everything that is held back for the source after the given seconds.</summary>
    public async Task ReleaseDelayedMoney(RewardSource source, float delay)
    {
        if (!_delaysById.ContainsKey(source)) return;
        await GameTime.Delay(delay);
        if (!_delaysById.Remove(source, out var held)) return;
        foreach (var released in held) AnnounceRelease(released);
    }

    /// <summary>Removes the account of a currency.</summary>
    public void RemoveMoney(MoneyData.Types type)
    {
        _accounts.Remove(type);
        if (softData.Find(account => account.Type == type) is { } closed) softData.Remove(closed);
    }

    void Add(MoneyData money)
    {
        var old = GetValue(money.type);
        GetMoneyDataBytType(money.type).Value = old + money.Value;
        GetReceivedMoneyDataBytType(money.type).Value += money.Value;
        MoneyAmountChanged?.Invoke(money.type, old, old + money.Value);
    }

    async Task AddDelayWithTime(MoneyDataDelay held, float delay)
    {
        _delaysByTime.Add(held);
        await GameTime.Delay(delay);
        _delaysByTime.Remove(held);
        AnnounceRelease(held);
    }

    void AnnounceAdded(MoneyData money) =>
        ViewMoneyAmountChanged?.Invoke(money.type, GetValue(money.type) - money.Value, GetValue(money.type));

    void AnnounceRelease(MoneyDataDelay released)
    {
        if (!IsMoneyExist(released.Type)) return;
        var shown = GetViewValue(released.Type);
        ViewMoneyAmountChanged?.Invoke(released.Type, shown - released.Value, shown);
    }

    [OnDeserialized]
    void OnAfterDeserializeJSON(StreamingContext context) => OpenAccounts();

    void OpenAccounts()
    {
        _accounts.Clear();
        _delaysByTime.Clear();
        _delaysById.Clear();
        _accounts[MoneyData.Types.Hard] = new SoftData { hard = hard, spend = hardSpent, received = hardReceived };
        foreach (var account in softData)
        {
            account.hard ??= new MoneyData(account.Type, 0);
            account.spend ??= new MoneyData(account.Type, 0);
            account.received ??= new MoneyData(account.Type, 0);
            _accounts[account.Type] = account;
        }
    }
}
