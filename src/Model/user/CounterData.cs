using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>
/// Something that the player collects and spends. The balance changes immediately; the displayed amount changes when a reward has been presented or a
/// delay is over.
/// </summary>
public abstract class CounterData
{
    /// <summary>The reason for a delayed display of spending.</summary>
    public enum SPEND_DELAY_TYPE { quest = 0 }

    readonly Dictionary<RewardSource, int> _addDelaysById = [];
    readonly Dictionary<SPEND_DELAY_TYPE, int> _spendDelaysById = [];
    int _delaysByTime;

    [JsonProperty] int value;

    /// <summary>Raised with the balance before and after.</summary>
    public event Action<int, int>? AmountChanged;

    /// <summary>
    /// Raised with the displayed amount before and after. Other changes may still be held back, so displays should read <see cref="GetViewValue"/>.
    /// </summary>
    public event Action<int, int>? ViewAmountChanged;

    public int GetValue() => value;

    public int GetViewValue() => value - GetDelayedValues();

    public bool Enough(int price) => value >= price;

    /// <summary>The displayed amount changes when the source is released.</summary>
    public void Add(int term, RewardSource source)
    {
        Add(term);
        if (source == RewardSource.NONE) ViewAmountChanged?.Invoke(value - term, value);
        else _addDelaysById[source] = term;
    }

    /// <summary>The displayed amount changes after the given seconds.</summary>
    public void Add(int term, float delay)
    {
        Add(term);
        ShowAfter(term, delay);
    }

    /// <summary>Returns false if the balance is too small or the price is negative.</summary>
    public bool Spend(int price, float delay)
    {
        if (price < 0 || !Enough(price)) return false;
        Add(-price);
        ShowAfter(-price, delay);
        return true;
    }

    /// <summary>Subtracts the price without checking the balance, and displays the change on release.</summary>
    public void Spend(int price, SPEND_DELAY_TYPE id)
    {
        Add(-price);
        _spendDelaysById[id] = -price;
    }

    /// <summary>Displays spending that has not happened yet.</summary>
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
