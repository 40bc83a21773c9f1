using model.config;
using model.content;

namespace clans.chat;

/// <summary>A member has bought the season's pass.</summary>
public sealed class ClanBattlePassMessage(string id, long date, string message, string userId, BattleBassClanMessageType kind)
    : ClanMessage(id, ClanMessageType.BattlePass, date, message, userId)
{
    /// <summary>The season of the current player.</summary>
    public BattleBassClanMessageType BPType => kind;
}

/// <summary>A member has won a challenge.</summary>
public sealed class ClanChallengeMessage(string id, long date, string message, string userId)
    : ClanMessage(id, ClanMessageType.ChallengeLevel, date, message, userId);

/// <summary>A player wants to join.</summary>
public sealed class ClanApplicationMessage(ClanPlayerModel player) : ClanMessage(GetId(player), ClanMessageType.Application, Last)
{
    public ClanPlayerModel ClanPlayerModel => player;

    public static string GetId(ClanPlayerModel player) => player.Id + "_application";
}

/// <summary>A member has won something for the whole clan.</summary>
public sealed class ClanImproveMessage(ClanImproveRequestModel improve, ClanImproveModel reward, long date, bool improveGot)
    : ClanMessage(GetId(improve), ClanMessageType.RewardMessage, date, userId: improve.UserId)
{
    public ClanImproveRequestModel ImproveRequestModel => improve;
    public ClanImproveModel Reward => reward;

    /// <summary>Whether the player has taken it.</summary>
    public bool RewardGot { get; set; } = improveGot;

    public static string GetId(ClanImproveRequestModel improve) => improve.Id + "_improve";
}

/// <summary>A member's request for lives. Each member has only one.</summary>
public sealed class ClanLiveMessage(ClanLiveRequestModel request) : ClanMessage(request.Id, ClanMessageType.HelpRequest, request.LiveRequestDate)
{
    /// <summary>Updated with every life that is sent.</summary>
    public ClanLiveRequestModel LiveRequestModel { get; set; } = request;
}
