using model.config;
using model.requests;
using model.user;

namespace server;

/// <summary>Requests to the clans' server. Without a connection, or a valid answer, methods return null or false.</summary>
public sealed partial class ClansRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    /// <summary>Kinds of reports that are kept until they are answered. The content is a member's id, a number or the clan's name.</summary>
    public const string SentLife = "sent_life", TakenLife = "taken_life", TakenLives = "taken_lives", Founding = "founding";

    const string OkResponse = "ok", YesResponse = "yes";

    protected override int SERVER_VERSION => 3;
    protected override RequestModuleType ModuleType => RequestModuleType.Clans;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Clans}/quillmere/clans/api/v{SERVER_VERSION}";

    public UnansweredReports Unanswered => _unanswered;

    static UserData User => SystemController.User;
    static string UserId => User.statisticData.userId;
    static string? ClanId => User.clansData?.ServerName;

    protected override void Complete(Request request)
    {
        base.Complete(request);
        AddTestersTime(request);
        var own = (BaseClanRequest)request;
        own.ccode = request is ClanLeaderboardRequest { type: 0 } ? null : User.userProfile.CountryCode ?? "";
        own.current_level_cap_score = User.userProfile.CurrentLevelCapScore;
        own.level = SystemModel.GetUserLevel(User);
        own.app_version = $"{User.version}";
        if (own is not MemberRequest) return;
        own.clan_id ??= ClanId;
        if (own is ManagerRequest manager) manager.admin_id ??= UserId;
        else own.user_id = UserId;
    }

    /// <summary>Without a clan, there is nothing to ask about.</summary>
    protected override bool CanSend(Request request) => base.CanSend(request) && (request is not MemberRequest member || (member.clan_id ?? ClanId) != null);

    /// <summary>Returns the number of won levels, including the crowns beyond the last one.</summary>
    static int GetUserLevel() => SystemModel.GetUserLevel(User) + User.userProfile.CurrentLevelCapScore;

    /// <summary>Returns whether the server has accepted a report.</summary>
    async Task<bool> IsTaken(IAnsweredBy<string> request, string log) => await Ask(request, log) == OkResponse;
}
