namespace model.user;

/// <summary>A temporary improvement of the clan.</summary>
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
