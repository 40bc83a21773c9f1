namespace model.config;

/// <summary>The adverts that the player has watched in one place.</summary>
public abstract class ADPlacementState : BaseModel
{
    public int TotalWatchedCount;
    public int DayWatchedCount;

    /// <summary>Local server time in seconds.</summary>
    public int LastWatchTime;

    public AdPlacementType Type;

    /// <summary>Returns the place's configuration; null if there is none.</summary>
    public virtual AdPlacementData? GetBaseModel() => null;

    /// <summary>Starts a new day.</summary>
    public void Reset() => DayWatchedCount = 0;

    /// <summary>Whether the time has passed. Always false while the server's time is unknown.</summary>
    protected static bool HasPassed(long seconds) => systemModel.IsTimeSynchronized && seconds < systemModel.ServerLocalTime / 1000;
}

public abstract class ADPlacementState<T> : ADPlacementState where T : AdPlacementData
{
    public virtual T? GetModel() => systemModel.ADConfig.Placements.OfType<T>().FirstOrDefault();

    public sealed override AdPlacementData? GetBaseModel() => GetModel();
}

/// <summary>A place with a minimum time between two adverts.</summary>
public abstract class CooldownAdState<T> : ADPlacementState<T> where T : AdPlacementData, IAdCooldown
{
    public bool IsAvailableByTime() => GetModel() is { } model && HasPassed((long)LastWatchTime + model.Cooldown);
}
