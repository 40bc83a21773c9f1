using model.user;

namespace model.requests;

/// <summary>Asks for the whole conversation, which counts as read from then on.</summary>
public sealed class SupportMessagesRequest : SupportRequest, IAnsweredBy<List<SupportMessage>>
{
    public override string Path => "/get";
}
