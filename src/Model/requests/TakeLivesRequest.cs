namespace model.requests;

/// <summary>Takes lives that wait for the player.</summary>
public sealed class TakeLivesRequest : MemberRequest, IAnsweredBy<string>
{
    /// <summary>The number of lives, unless <see cref="live_id"/> names one.</summary>
    public int count;

    /// <summary>The member who has sent the life.</summary>
    public string? live_id;

    public override string Path => "/take-lives";
}
