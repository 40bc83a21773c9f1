namespace model.requests;

/// <summary>Sends a player's message to the support team.</summary>
public sealed class SendSupportMessageRequest : SupportRequest, IAnsweredBy<string>
{
    [Parameter(Longest = 1000)]
    public required string text;

    /// <summary>Stays the same if it is sent again after a lost answer, so that it only counts once.</summary>
    public string? report_id;

    public override string Path => "/send";
}
