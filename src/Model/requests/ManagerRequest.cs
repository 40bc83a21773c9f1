namespace model.requests;

/// <summary>A request about another player, sent by a member who manages the clan.</summary>
public abstract class ManagerRequest : MemberRequest
{
    /// <summary>Own id of the member who sends the request.</summary>
    public string? admin_id;

    /// <summary>Public id of the other player.</summary>
    public required string target_id;

    public override string? Asker => admin_id;
}
