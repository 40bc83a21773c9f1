using model.config;

namespace model.user;

/// <summary>The player's lives, in one pool per kind. Changes from a reward source are shown when that source is released.</summary>
public sealed class AdditionalLivesData : BaseTimeModel
{
    public Dictionary<LifeDataType, AdditionalLifeData> LivesDictionary = [];

    /// <summary>Lives that the player has taken from friends so far. They are missing on computers on which this is lower.</summary>
    public int GivenLives;

    readonly OrderedDictionary<RewardSource, DelayedLifeData> _livesDelaysById = [];

    /// <summary>Raised with the pool, the lives before and after, and the change. For held-back changes, this happens on release.</summary>
    public event Action<LifeDataType, int, int, int>? Changed;

    /// <summary>Raised immediately for every change, and again when a held-back one is released.</summary>
    public event Action<LifeDataType, int, int, int>? ValueChanged;

    public event Action<LifeDataType>? EndlessChanged;

    /// <summary>Returns the pool, and creates an empty one if necessary.</summary>
    public AdditionalLifeData GetLifeData(LifeDataType type)
    {
        if (!LivesDictionary.TryGetValue(type, out var pool))
            LivesDictionary[type] = pool = new AdditionalLifeData { Type = type };
        return pool;
    }

    public bool IsLifeDataExist(LifeDataType type) => LivesDictionary.ContainsKey(type);

    public int GetMaxLivesCount(LifeDataType type) => GetConfig(type).MaxLives + GetLifeData(type).MaxLivesCountAppend;

    /// <summary>Returns the number of lives that the interface shows.</summary>
    public int GetDelayedValue(LifeDataType type)
    {
        foreach (var held in _livesDelaysById.Values)
            if (held.Type == type) return held.OldValue;
        return GetLifeData(type).Value;
    }

    public bool IsEndless(LifeDataType type) => GetEndlessTime(type) > 0;

    public long GetEndlessTime(LifeDataType type) => GetLifeData(type).GetEndlessTime();

    public long GetDelayedEndlessValue(LifeDataType type) => GetLifeData(type).GetDelayedEndlessValue();

    /// <summary>Adds or removes lives. A full pool accepts no more, although it may already exceed its maximum; an unlimited pool loses none.</summary>
    public void Add(LifeDataType type, int delta, RewardSource source)
    {
        var pool = GetLifeData(type);
        if (delta == 0) return;
        var old = pool.Value;
        delta = delta > 0 ? Math.Clamp(GetMaxLivesCount(type) - old, 0, delta) : Math.Max(delta, -old);
        if (delta > 0 || !IsEndless(type)) pool.Value = old + delta;
        Announce(new DelayedLifeData(type, pool.Value, old, delta), source);
    }

    /// <summary>
    /// Adds lives from friends. They may exceed the maximum, because another life can come back while the server hands them over, and must not take their
    /// place.
    /// </summary>
    public void AddGiven(int count)
    {
        GivenLives += count;
        var pool = GetLifeData(LifeDataType.Default);
        int old = pool.Value;
        pool.Value += count;
        Announce(new DelayedLifeData(LifeDataType.Default, pool.Value, old, count), RewardSource.NONE);
    }

    /// <summary>Raises or lowers the maximum, and fills the pool.</summary>
    public void AddToMaxCount(LifeDataType type, int delta)
    {
        var pool = GetLifeData(type);
        var old = pool.MaxLivesCountAppend;
        pool.MaxLivesCountAppend = Math.Max(old + delta, 0);
        ModelLog.Info($"Life max count changed! Type: {type}, OldValue : {old}, Value : {pool.MaxLivesCountAppend}, delta : {delta}");

        var (lives, max) = (pool.Value, GetMaxLivesCount(type));
        if (lives == max) return;
        pool.Value = max;
        Announce(new DelayedLifeData(type, max, lives, max - lives), RewardSource.NONE);
    }

    /// <summary>Makes the pool unlimited for some time, and fills it.</summary>
    public void AddEndlessTime(LifeDataType type, long minutes, RewardSource source)
    {
        var pool = GetLifeData(type);
        pool.AddEndlessTimeMinutes(minutes, source);
        if (minutes <= 0) return;
        pool.Value = Math.Max(pool.Value, GetMaxLivesCount(type));
        EndlessChanged?.Invoke(type);
    }

    /// <summary>Adds the lives that are due. The time is that of the device, in milliseconds.</summary>
    public void Refill(LifeDataType type, long now)
    {
        var pool = GetLifeData(type);
        var period = GetConfig(type).LivesRechargeTime;
        if (pool.LastSpentLifeTimer == 0)
        {
            if (pool.Value < GetMaxLivesCount(type)) pool.LastSpentLifeTimer = now;
            return;
        }
        // The clock was ahead and has been corrected.
        pool.LastSpentLifeTimer = Math.Min(pool.LastSpentLifeTimer, now);
        var due = (now - pool.LastSpentLifeTimer) / period;
        pool.LastSpentLifeTimer += due * period;
        Add(type, (int)Math.Min(due, int.MaxValue), RewardSource.NONE);
        if (pool.Value >= GetMaxLivesCount(type)) pool.LastSpentLifeTimer = 0;
    }

    /// <summary>Shows the changes held back for this source after the given seconds.</summary>
    public async Task ReleaseLives(RewardSource source, float delay)
    {
        if (!_livesDelaysById.ContainsKey(source)) return;
        await GameTime.Delay(delay);
        if (!_livesDelaysById.Remove(source, out var held)) return;
        Changed?.Invoke(held.Type, held.OldValue, held.NewValue, held.Delta);
        ValueChanged?.Invoke(held.Type, held.OldValue, held.NewValue, held.Delta);
    }

    public Task ReleaseDelayedEndless(LifeDataType type, RewardSource source, float delay) =>
        GetLifeData(type).ReleaseDelayedEndless(source, delay);

    void Announce(DelayedLifeData change, RewardSource source)
    {
        var (type, value, old, delta) = change;
        ModelLog.Info($"Life changed! Type: {type}, OldValue : {old}, Value : {value}, delta : {delta}");
        ValueChanged?.Invoke(type, old, value, delta);
        if (source == RewardSource.NONE) Changed?.Invoke(type, old, value, delta);
        else _livesDelaysById[source] = change;
    }

    static LifeModel GetConfig(LifeDataType type) => systemModel.LivesModel.Lives[type];
}

/// <summary>A change of lives that is not shown yet.</summary>
public readonly record struct DelayedLifeData(LifeDataType Type, int NewValue, int OldValue, int Delta);
