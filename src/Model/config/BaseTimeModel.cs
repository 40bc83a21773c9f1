using MessagePack;

namespace model.config;

/// <summary>
/// Something that may run endless until a time. Time that a reward adds counts at once, is shown when its source is
/// released, and gives back what passed until then.
/// </summary>
[MessagePackObject]
public class BaseTimeModel : BaseModel
{
    readonly Dictionary<RewardSource, EndlessData> _addDelaysById = [];

    /// <summary>Server time of the end; -1 when there never was one.</summary>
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

    /// <summary>Milliseconds left; 0 or less when none are.</summary>
    public long GetEndlessTime() => EndlessTimer - systemModel.ServerTime;

    /// <summary>Milliseconds left as the interface shows them.</summary>
    public long GetDelayedEndlessValue() => GetEndlessTime() - _addDelaysById.Values.Sum(held => held.Value);

    /// <summary>Shows what is held back under the source, after the given seconds.</summary>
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
