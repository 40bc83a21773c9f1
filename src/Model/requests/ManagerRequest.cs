namespace model.requests;

/// <summary>A request of a member who manages the clan, about another player.</summary>
public abstract class ManagerRequest : MemberRequest
{
    /// <summary>The member who asks.</summary>
    public string? admin_id;

    /// <summary>The other player, as everyone knows them.</summary>
    public required string target_id;

    public override string? Asker => admin_id;
}
