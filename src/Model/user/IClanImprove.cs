namespace model.user;

/// <summary>An improvement of the clan that runs for a time.</summary>
public interface IClanImprove
{
    string Id { get; }

    /// <summary>Server time in seconds at which it ends.</summary>
    long ImproveTimeout { get; }
}

public sealed class GotClanImprove : IClanImprove
{
    public string Id { get; set; } = "";
    public long ImproveTimeout { get; set; }
}

public sealed class WaitingImproveModel
{
    public string? Guid;
    public int RewardId;

    /// <summary>Server time in seconds.</summary>
    public long EndTimeSec;
}
