using model.config;

namespace model.requests;

/// <summary>Asks for a page of the chat.</summary>
public sealed class ClanMessagesRequest : MemberRequest, IAnsweredBy<List<ClanMessageModel>>
{
    /// <summary>How many of the newest to leave out.</summary>
    public int from;

    /// <summary>With <see cref="from"/> 0, the last message that the game has. Only newer ones come then.</summary>
    public long last_id;

    public override string Path => "/get-messages";
}
