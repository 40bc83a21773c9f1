using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>
/// Something that the player collects and spends. The balance changes at once; what is shown lags behind by the amounts
/// held back until a reward has been presented or some time has passed.
/// </summary>
public abstract class CounterData
{
    /// <summary>What a held-back spend is for.</summary>
    public enum SPEND_DELAY_TYPE { quest = 0 }

    readonly Dictionary<RewardSource, int> _addDelaysById = [];
    readonly Dictionary<SPEND_DELAY_TYPE, int> _spendDelaysById = [];
    int _delaysByTime;

    [JsonProperty] int value;

    /// <summary>The balance before and after.</summary>
    public event Action<int, int>? AmountChanged;

    /// <summary>The shown amount before and after; other holds may run, so displays read <see cref="GetViewValue"/>.</summary>
    public event Action<int, int>? ViewAmountChanged;

    public int GetValue() => value;

    public int GetViewValue() => value - GetDelayedValues();

    public bool Enough(int price) => value >= price;

    /// <summary>With a source, the shown amount follows when that source is released.</summary>
    public void Add(int term, RewardSource source)
    {
        Add(term);
        if (source == RewardSource.NONE) ViewAmountChanged?.Invoke(value - term, value);
        else _addDelaysById[source] = term;
    }

    /// <summary>The shown amount follows after the given seconds.</summary>
    public void Add(int term, float delay)
    {
        Add(term);
        ShowAfter(term, delay);
    }

    /// <summary>False when the balance is too small, or the price no price.</summary>
    public bool Spend(int price, float delay)
    {
        if (price < 0 || !Enough(price)) return false;
        Add(-price);
        ShowAfter(-price, delay);
        return true;
    }

    /// <summary>Takes the price without a look at the balance and shows it on release.</summary>
    public void Spend(int price, SPEND_DELAY_TYPE id)
    {
        Add(-price);
        _spendDelaysById[id] = -price;
    }

    /// <summary>Shows a spend that has not happened yet.</summary>
    public void FakeSpend(int price, SPEND_DELAY_TYPE id)
    {
        _spendDelaysById[id] = price;
        ViewAmountChanged?.Invoke(value, value - price);
    }

    public void ReleaseFake(int price, SPEND_DELAY_TYPE id)
    {
        _spendDelaysById.Remove(id);
        ViewAmountChanged?.Invoke(value - price, value);
    }

    public Task ReleaseDelayed(RewardSource source, float delay) => Release(_addDelaysById, source, delay);

    public Task ReleaseDelayed(SPEND_DELAY_TYPE id, float delay) => Release(_spendDelaysById, id, delay);

    protected virtual void Add(int term)
    {
        var old = value;
        value += term;
        AmountChanged?.Invoke(old, value);
    }

    int GetDelayedValues() => _delaysByTime + _addDelaysById.Values.Sum() + _spendDelaysById.Values.Sum();

    void ShowAfter(int term, float delay)
    {
        if (delay > 0) AddDelayWithTime(term, delay).Forget();
        else ViewAmountChanged?.Invoke(value - term, value);
    }

    async Task AddDelayWithTime(int term, float delay)
    {
        _delaysByTime += term;
        await GameTime.Delay(delay);
        _delaysByTime -= term;
        AnnounceRelease(term);
    }

    async Task Release<TId>(Dictionary<TId, int> held, TId id, float delay) where TId : notnull
    {
        if (!held.ContainsKey(id)) return;
        await GameTime.Delay(delay);
        if (held.Remove(id, out var term)) AnnounceRelease(term);
    }

    void AnnounceRelease(int term) => ViewAmountChanged?.Invoke(GetViewValue() - term, GetViewValue());
}
