/*
 * Names the message by an id that must not be missing or empty.
 */
namespace model.requests;

/// <summary>Complains about a message.</summary>
public sealed class ReportMessageRequest : MemberRequest, IAnsweredBy<string>
{
    public required string message_id;

    public override string Path => "/strike";
}
