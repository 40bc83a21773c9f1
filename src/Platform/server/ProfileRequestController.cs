/*
 * Builds a snapshot of the player's progress, clan and event wins and posts it to the game server,
 * and asks the same server for leaderboards. SendProfile has Describe fill the request from the
 * current user, lets the caller adjust it, then passes it to the base class with the
 * RequestController method that parses the answer. Complete adds the identity and version fields
 * that profile requests share.
 */
using content;
using core;
using model.config;
using model.requests;
using model.user;

namespace server;

/// <summary>Publishes the player's profile, and gets those of others.</summary>
public sealed class ProfileRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 2;
    protected override RequestModuleType ModuleType => RequestModuleType.Profile;
    protected override string SERVER_URL => $"{RequestController.RequestAddress}/v{SERVER_VERSION}";

    /// <summary>Publishes the profile. Returns null if the servers cannot be reached.</summary>
    /// <param name="updatePostParams">Can change the request.</param>
    public Task<ProfileResponse?> SendProfile(Action<SaveProfileRequest>? updatePostParams = null)
    {
        // The callback runs after Describe, so its values win over the snapshot. Both run before a
        // task exists, so an exception in either reaches the caller directly.
        var request = Describe(SystemController.User);
        updatePostParams?.Invoke(request);
        return Send(request, "send profile", (url, parameters) =>
            _requestController.DoRequestWithCustomResponse<ProfileResponse>(_client, url, parameters, GetStataObject()));
    }

    /// <summary>Gets the best players of the world, or of the player's country.</summary>
    public Task<List<PlayerProfile>?> GetLeaderboard(bool global) => Ask(
        new PlayerLeaderboardRequest { ccode = global ? null : SystemController.User.userProfile.CountryCode ?? "" }, "get profile leaderboard");

    protected override void Complete(Request request)
    {
        base.Complete(request);
        // Requests sent through this class must derive from ProfileRequest, or this cast throws.
        // An id already set in the request is kept, while both versions are overwritten.
        var profile = (ProfileRequest)request;
        profile.user_id ??= SystemController.User.statisticData.userId;
        profile.app_version = $"{SystemController.User.version}";
        profile.soft_version = SoftUpdateController.GetSoftUpdateVersion();
    }

    static SaveProfileRequest Describe(UserData user)
    {
        // The clan is null for a player without clan data; the clan fields then stay null.
        var (profile, clan) = (user.userProfile, user.clansData);
        // Some values are derived. Five territory states give location_completed 4. A collection
        // counts once the player owns each of its cards, so a group without cards counts too. The
        // level is capped at the number of existing levels. Each entry of ServerEventsData becomes
        // two wins: key X with 3 wins and a streak of 2 gives X_win_count 3 and X_win_streak_count
        // 2.
        return new SaveProfileRequest
        {
            language = SystemController.LocaleController.CurrentLanguageCode,
            install_date = user.statisticData.installTime,
            user_avatar = profile.userImage ?? "",
            user_name = OwnName.Of(profile),
            money = user.money.GetValue(MoneyData.Types.Hard),
            location_completed = user.worldState.TerritoryStates.Count - 1,
            cards = user.collectiblesData.CollectiblesCards.Count,
            collections = SystemModel.CollectiblesModel.CollectiblesGroups.Count(group =>
                group.Collectibles.All(card => user.collectiblesData.CollectiblesCards.Contains(card.Id))),
            first_attempt_levels = profile.FirstAttemptLevels,
            max_first_attempt_levels = profile.MaxFirstAttemptLevels,
            current_first_attempt_levels = profile.CurrentFirstAttemptLevels,
            total_level_cap_score = profile.TotalLevelCapScore,
            max_session_level_cap_score = profile.MaxSessionLevelCapScore,
            current_level_cap_score = profile.CurrentLevelCapScore,
            level_cap_win_count = profile.LevelCapWinCount,
            ruler_complete_count = profile.RulerCompleteCount,
            skill_event_complete_count = user.newEvents.SkillLevel,
            has_bp = profile.HasUserFrame(UserFrameReason.BattlePass),
            level = Math.Min(user.MaxCompletedMatch3Level, SystemModel.Match3Levels.Quantity),
            clan_id = clan?.ServerName,
            clan_name = clan?.Name,
            clan_avatar = clan?.ClanEmblem,
            clan_lives_send = clan?.LivesRequestSend,
            clan_lives_respond = clan?.LivesRequestRespond,
            wins = profile.ServerEventsData.SelectMany(static wins => new[]
            {
                KeyValuePair.Create($"{wins.Key}_win_count", wins.Value.WinCount),
                KeyValuePair.Create($"{wins.Key}_win_streak_count", wins.Value.WinStreakCount),
            }).ToDictionary(),
        };
    }
}
