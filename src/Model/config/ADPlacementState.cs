namespace model.config;

/// <summary>The adverts watched in one place.</summary>
public abstract class ADPlacementState : BaseModel
{
    public int TotalWatchedCount;
    public int DayWatchedCount;

    /// <summary>Seconds of the player's local server time.</summary>
    public int LastWatchTime;

    public AdPlacementType Type;

    /// <summary>The place as configured; null when it is not.</summary>
    public virtual AdPlacementData? GetBaseModel() => null;

    /// <summary>Begins a new day.</summary>
    public void Reset() => DayWatchedCount = 0;

    /// <summary>The time has come; never while the server's time is unknown.</summary>
    protected static bool HasPassed(long seconds) => systemModel.IsTimeSynchronized && seconds < systemModel.ServerLocalTime / 1000;
}

public abstract class ADPlacementState<T> : ADPlacementState where T : AdPlacementData
{
    public virtual T? GetModel() => systemModel.ADConfig.Placements.OfType<T>().FirstOrDefault();

    public sealed override AdPlacementData? GetBaseModel() => GetModel();
}

/// <summary>A place whose adverts lie some seconds apart.</summary>
public abstract class CooldownAdState<T> : ADPlacementState<T> where T : AdPlacementData, IAdCooldown
{
    public bool IsAvailableByTime() => GetModel() is { } model && HasPassed((long)LastWatchTime + model.Cooldown);
}
