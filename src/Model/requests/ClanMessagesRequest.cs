using model.config;

namespace model.requests;

/// <summary>Asks for a page of the chat.</summary>
public sealed class ClanMessagesRequest : MemberRequest, IAnsweredBy<List<ClanMessageModel>>
{
    /// <summary>Number of newest entries to skip.</summary>
    public int from;

    /// <summary>The last entry that the game knows. If <see cref="from"/> is 0, only newer ones are returned.</summary>
    public long last_id;

    public override string Path => "/get-messages";
}
