namespace model.requests;

/// <summary>Asks how many answers the player has not read.</summary>
public sealed class UnreadSupportRequest : SupportRequest, IAnsweredBy<int?>
{
    public override string Path => "/unread";
}
