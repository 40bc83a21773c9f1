namespace model.requests;

/// <summary>Sends a player's message to the people who help.</summary>
public sealed class SendSupportMessageRequest : SupportRequest, IAnsweredBy<string>
{
    [Parameter(Longest = 1000)]
    public required string text;

    /// <summary>The same when it is sent again after no answer came. It then counts once.</summary>
    public string? report_id;

    public override string Path => "/send";
}
