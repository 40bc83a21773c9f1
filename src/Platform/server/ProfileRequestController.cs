using content;
using core;
using engine;
using model.config;
using model.user;

namespace server;

/// <summary>Shows the player to others, and the players to each other.</summary>
public sealed class ProfileRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 2;
    protected override RequestModuleType ModuleType => RequestModuleType.Profile;
    protected override string SERVER_URL => $"{RequestController.RequestAddress}/v{SERVER_VERSION}";

    /// <summary>Null when the servers cannot be reached.</summary>
    /// <param name="updatePostParams">May change what is sent.</param>
    public async Task<ProfileResponse?> SendProfile(Action<OrderedDictionary<string, object?>>? updatePostParams = null)
    {
        if (!_requestController.CheckInternet()) return null;
        Log.Info("[REQUEST] send profile");
        var parameters = GetPostParams();
        AddProfile(parameters, SystemController.User);
        updatePostParams?.Invoke(parameters);
        return await _requestController.StartCustomTask(_taskQueue, () =>
            _requestController.DoRequestWithCustomResponse<ProfileResponse>(_client, SERVER_URL + "/save-profile", parameters, GetStataObject()));
    }

    /// <summary>The best players of the world, or of the player's country.</summary>
    public async Task<List<PlayerProfile>?> GetLeaderboard(bool global)
    {
        if (!_requestController.CheckInternet()) return null;
        Log.Info("[REQUEST] get profile leaderboard");
        var parameters = GetPostParams();
        if (!global) parameters.Add("ccode", SystemController.User.userProfile.CountryCode);
        return await Ask<List<PlayerProfile>>("/get-leaderboard", parameters);
    }

    OrderedDictionary<string, object?> GetPostParams()
    {
        var parameters = new OrderedDictionary<string, object?>();
        if (_requestController.Dev) parameters.Add("dev", "true");
        parameters.Add("user_id", SystemController.User.statisticData.userId);
        parameters.Add("app_version", SystemController.User.version);
        parameters.Add("soft_version", SoftUpdateController.GetSoftUpdateVersion());
        return parameters;
    }

    static void AddProfile(OrderedDictionary<string, object?> parameters, UserData user)
    {
        var profile = user.userProfile;
        parameters["language"] = SystemController.LocaleController.CurrentLanguageCode;
        parameters["install_date"] = user.statisticData.installTime;
        parameters["user_avatar"] = profile.userImage;
        parameters["user_name"] = OwnName.Of(profile);
        parameters["money"] = user.money.GetValue(MoneyData.Types.Hard);
        parameters["location_completed"] = user.worldState.TerritoryStates.Count - 1;
        parameters["cards"] = user.collectiblesData.CollectiblesCards.Count;
        parameters["collections"] = SystemModel.CollectiblesModel.CollectiblesGroups.Count(group =>
            group.Collectibles.All(card => user.collectiblesData.CollectiblesCards.Contains(card.Id)));
        parameters["first_attempt_levels"] = profile.FirstAttemptLevels;
        parameters["max_first_attempt_levels"] = profile.MaxFirstAttemptLevels;
        parameters["current_first_attempt_levels"] = profile.CurrentFirstAttemptLevels;
        parameters["total_level_cap_score"] = profile.TotalLevelCapScore;
        parameters["max_session_level_cap_score"] = profile.MaxSessionLevelCapScore;
        parameters["current_level_cap_score"] = profile.CurrentLevelCapScore;
        parameters["level_cap_win_count"] = profile.LevelCapWinCount;
        parameters["ruler_complete_count"] = profile.RulerCompleteCount;
        parameters["skill_event_complete_count"] = user.newEvents.SkillLevel;
        parameters["has_bp"] = profile.HasUserFrame(UserFrameReason.BattlePass) ? "true" : "false";
        parameters["level"] = Math.Min(user.MaxCompletedMatch3Level, SystemModel.Match3Levels.Quantity);
        if (user.clansData is { } clan)
        {
            parameters["clan_id"] = clan.ServerName;
            parameters["clan_name"] = clan.Name;
            parameters["clan_avatar"] = clan.ClanEmblem;
            parameters["clan_lives_send"] = clan.LivesRequestSend;
            parameters["clan_lives_respond"] = clan.LivesRequestRespond;
        }
        foreach (var (type, wins) in profile.ServerEventsData)
        {
            parameters[$"{type}_win_count"] = wins.WinCount;
            parameters[$"{type}_win_streak_count"] = wins.WinStreakCount;
        }
    }
}

public sealed class ProfileResponse
{
    /// <summary>The player's country, as the server sees it.</summary>
    public string? ccode;
}
