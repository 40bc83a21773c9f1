using model.config;
using model.requests;
using model.user;

namespace server;

/// <summary>What the player asks the clans' server. Without a connection, or a proper answer, the answers are null or false.</summary>
public sealed partial class ClansRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    const string OkResponse = "ok", YesResponse = "yes";

    protected override int SERVER_VERSION => 3;
    protected override RequestModuleType ModuleType => RequestModuleType.Clans;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Clans}/quillmere/clans/api/v{SERVER_VERSION}";

    static UserData User => SystemController.User;
    static string UserId => User.statisticData.userId;
    static string? ClanId => User.clansData?.ServerName;

    /// <summary>The score of the level cap counts on top of the levels that the player has won.</summary>
    static int GetUserLevel() => SystemModel.GetUserLevel(User) + User.userProfile.CurrentLevelCapScore;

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

    /// <summary>A player in no clan has none to ask about.</summary>
    protected override bool CanSend(Request request) => base.CanSend(request) && (request is not MemberRequest member || (member.clan_id ?? ClanId) != null);

    /// <summary>Returns whether the server has accepted a report.</summary>
    async Task<bool> IsTaken(IAnsweredBy<string> request, string log) => await Ask(request, log) == OkResponse;
}
