namespace model.requests;

/// <summary>Asks for the battle pass of the season.</summary>
public sealed class BattlePassSegmentRequest : SegmentRequest, IAnsweredBy<BattlePassServerResponse>
{
    public string? user_id;

    /// <summary>The player's group in tests that compare variants.</summary>
    public int? user_segment_int;

    public override string Path => "/get-bp-segment";
}

/// <summary>The battle pass of the season.</summary>
public sealed class BattlePassServerResponse
{
    /// <summary>0 if there is one.</summary>
    public int Status;

    public string id = "";

    /// <summary>Seconds.</summary>
    public long time_until_end;
}
