using MessagePack;

namespace model.config;

/// <summary>
/// Something that can be unlimited for a time. Time from a reward counts at once, but is shown only when its source is released; the time that has
/// passed until then is added again.
/// </summary>
[MessagePackObject]
public class BaseTimeModel : BaseModel
{
    readonly Dictionary<RewardSource, EndlessData> _addDelaysById = [];

    /// <summary>Server time at which it ends; -1 if it never started.</summary>
    [Key(1000)] public long EndlessTimer { get; set; } = -1;

    public virtual void AddEndlessTimeMinutes(long durationInMinutes, RewardSource source)
    {
        if (durationInMinutes <= 0)
        {
            ModelLog.Error("Shouldn't duration be positive?");
            return;
        }
        var now = systemModel.ServerTime;
        var duration = durationInMinutes * 60_000;
        if (source != RewardSource.NONE) _addDelaysById[source] = new EndlessData(now, duration);
        EndlessTimer = Math.Max(EndlessTimer, now) + duration;
    }

    /// <summary>Returns the remaining milliseconds; 0 or less if it is over.</summary>
    public long GetEndlessTime() => EndlessTimer - systemModel.ServerTime;

    /// <summary>Returns the milliseconds that the interface shows.</summary>
    public long GetDelayedEndlessValue() => GetEndlessTime() - _addDelaysById.Values.Sum(held => held.Value);

    /// <summary>Shows the time held back for this source after the given seconds.</summary>
    public async Task ReleaseDelayedEndless(RewardSource delayId, float delay)
    {
        if (!_addDelaysById.ContainsKey(delayId)) return;
        await GameTime.Delay(delay);
        if (!_addDelaysById.Remove(delayId, out var released)) return;
        var elapsed = systemModel.ServerTime - released.SavedTime;
        EndlessTimer += elapsed;
        foreach (var (source, held) in _addDelaysById)
            _addDelaysById[source] = held with { SavedTime = held.SavedTime + elapsed };
    }

    readonly record struct EndlessData(long SavedTime, long Value);
}
