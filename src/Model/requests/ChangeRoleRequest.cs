using model.config;

namespace model.requests;

/// <summary>Gives a member another role.</summary>
public sealed class ChangeRoleRequest : ManagerRequest, IAnsweredBy<string>
{
    public ClanPlayerRole role;

    public override string Path => "/change-role";
}
