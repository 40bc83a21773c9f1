using model.user;

namespace model.requests;

/// <summary>Joins an event. The answer is the player's own row.</summary>
public sealed class StartEventRequest : BaseEventRequest, IAnsweredBy<EventPlayerModel>
{
    public string user_avatar = "";
    public string user_name = "";

    [Parameter(IsCapitalised = true)]
    public bool? has_bp;

    public int? skill_level;

    public override string Path => "/start";
}
