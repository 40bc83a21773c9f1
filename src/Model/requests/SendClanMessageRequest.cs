using model.config;

namespace model.requests;

/// <summary>Sends a message to the chat, or only reports that the player is online.</summary>
public sealed class SendClanMessageRequest : MemberRequest, IAnsweredBy<string>
{
    /// <summary>Any text, if the request only reports that the player is online.</summary>
    public string? online;

    /// <summary>Whether the message names a territory that the player has completed.</summary>
    [Parameter(IsCapitalised = true)]
    public bool? alert;

    [Parameter(Longest = 1000)]
    public string message = "";

    /// <summary>Null for an ordinary text.</summary>
    public ClanMessageType? type;

    public override string Path => "/send-message";
    public override bool IsForm => online == null;
}
