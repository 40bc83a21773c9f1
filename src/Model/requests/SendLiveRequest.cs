namespace model.requests;

/// <summary>Gives a life to a member who has called for some.</summary>
public sealed class SendLiveRequest : MemberRequest, IAnsweredBy<string>
{
    public required string target_user_id;

    public override string Path => "/send-live";
}
