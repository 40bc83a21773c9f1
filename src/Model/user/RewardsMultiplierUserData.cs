using model.config;

namespace model.user;

/// <summary>Temporary multipliers for level rewards.</summary>
public sealed class RewardsMultiplierUserData : BaseModel
{
    /// <summary>The timers by multiplier. Expired ones are kept and can be started again.</summary>
    public Dictionary<int, BaseTimeModel> Multipliers = [];

    /// <summary>Adds time to a multiplier and to all lower ones that exist.</summary>
    public void Add(int multiplier, long minutes, RewardSource source)
    {
        Multipliers.TryAdd(multiplier, new BaseTimeModel());
        foreach (var (key, timer) in Multipliers)
            if (key <= multiplier) timer.AddEndlessTimeMinutes(minutes, source);
    }

    public bool HaveAny() => Multipliers.Values.Any(IsRunning);

    public bool Have(int multiplier) => Multipliers.TryGetValue(multiplier, out var timer) && IsRunning(timer);

    /// <summary>
    /// Returns the highest running multiplier, or 1 with the time -1. It applies as soon as it is granted, although the displayed time may still be
    /// held back; that is 0 or less then.
    /// </summary>
    public MultiAndTime GetMax()
    {
        var max = new MultiAndTime(1, -1);
        foreach (var (multiplier, timer) in Multipliers)
            if (multiplier > max.Multiplier && IsRunning(timer)) max = new(multiplier, timer.GetDelayedEndlessValue());
        return max;
    }

    /// <summary>Returns the multiplier with its time, or with the server time if it is not running.</summary>
    public MultiAndTime Get(int multiplier) =>
        new(multiplier, Have(multiplier) ? Multipliers[multiplier].GetDelayedEndlessValue() : systemModel.ServerTime);

    /// <summary>Releases all timers. Completes with the first one.</summary>
    public Task ReleaseDelayedEndless(RewardSource source, float delay)
    {
        Task[] releases = [.. Multipliers.Values.Select(timer => timer.ReleaseDelayedEndless(source, delay))];
        return releases.Length == 0 ? Task.CompletedTask : Task.WhenAny(releases);
    }

    static bool IsRunning(BaseTimeModel timer) => timer.EndlessTimer >= systemModel.ServerTime;
}
