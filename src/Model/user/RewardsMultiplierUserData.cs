using model.config;

namespace model.user;

/// <summary>Multipliers of level rewards, each running for a time.</summary>
public sealed class RewardsMultiplierUserData : BaseModel
{
    /// <summary>The timers by multiplier. One that has run out stays and can be started again.</summary>
    public Dictionary<int, BaseTimeModel> Multipliers = [];

    /// <summary>Adds time to a multiplier and to all lower ones there are.</summary>
    public void Add(int multiplier, long minutes, RewardSource source)
    {
        Multipliers.TryAdd(multiplier, new BaseTimeModel());
        foreach (var (key, timer) in Multipliers)
            if (key <= multiplier) timer.AddEndlessTimeMinutes(minutes, source);
    }

    public bool HaveAny() => Multipliers.Values.Any(IsRunning);

    public bool Have(int multiplier) => Multipliers.TryGetValue(multiplier, out var timer) && IsRunning(timer);

    /// <summary>
    /// The highest running multiplier, or 1 with the time -1. It counts from the moment it was granted, though the time
    /// shown may still be held back and then reads 0 or less.
    /// </summary>
    public MultiAndTime GetMax()
    {
        var max = new MultiAndTime(1, -1);
        foreach (var (multiplier, timer) in Multipliers)
            if (multiplier > max.Multiplier && IsRunning(timer)) max = new(multiplier, timer.GetDelayedEndlessValue());
        return max;
    }

    /// <summary>The multiplier with its time, or with the server time while it does not run.</summary>
    public MultiAndTime Get(int multiplier) =>
        new(multiplier, Have(multiplier) ? Multipliers[multiplier].GetDelayedEndlessValue() : systemModel.ServerTime);

    /// <summary>Releases every timer; the first one done ends the wait.</summary>
    public Task ReleaseDelayedEndless(RewardSource source, float delay)
    {
        Task[] releases = [.. Multipliers.Values.Select(timer => timer.ReleaseDelayedEndless(source, delay))];
        return releases.Length == 0 ? Task.CompletedTask : Task.WhenAny(releases);
    }

    static bool IsRunning(BaseTimeModel timer) => timer.EndlessTimer >= systemModel.ServerTime;
}
