/*
 * Adds only the path; the parameters all come from the base classes.
 */
namespace model.requests;

/// <summary>Leaves a clan.</summary>
public sealed class LeaveClanRequest : MemberRequest, IAnsweredBy<string>
{
    public override string Path => "/leave";
}
