using engine;
using model.config;
using model.user;

namespace server;

/// <summary>What goes on in a clan: lives given and taken, the chat, who is there, what members win for all, and how clans compare.</summary>
partial class ClansRequestController
{
    public Task<bool> RequestLives() => IsTaken(Ask<string>("/request-lives", "live requested", ("clan_id", ClanId), ("user_id", UserId)));

    /// <summary>All members, with the lives that wait for them and those who answered their last call.</summary>
    public Task<List<ClanLiveRequestModel>?> GetLivesRequests() =>
        Ask<List<ClanLiveRequestModel>>("/get-live-requests", log: null, ("clan_id", ClanId), ("user_id", UserId));

    public Task<bool> SendLive(string targetId) => _unanswered.Send($"send live to {targetId}", id =>
        Tell("/send-live", "send live", ("clan_id", ClanId), ("user_id", UserId), ("target_user_id", targetId), ("report_id", id)));

    public Task<bool> TakeLives(int count) => _unanswered.Send($"take {count} lives", id =>
        IsTaken(Ask<string>("/take-lives", "take lives", ("clan_id", ClanId), ("user_id", UserId), ("count", count), ("report_id", id))));

    /// <param name="liveId">The id of the member who sent it.</param>
    public Task<bool> TakeLive(string liveId) => _unanswered.Send($"take the life of {liveId}", id => IsTaken(Ask<string>(
        "/take-lives", $"take live {liveId}", ("clan_id", ClanId), ("user_id", UserId), ("live_id", liveId), ("count", 0), ("report_id", id))));

    /// <summary>The members whose lives wait for the player, once for each life.</summary>
    public async Task<List<ClanPlayerModel>?> GetLivesUsers() => _requestController.CheckInternet() ? await GetUsers(await GetWaitingLives()) : null;

    /// <summary>The lives that wait for the player.</summary>
    public async Task<int> GetLivesCount() => (await GetWaitingLives()).Length;

    /// <summary>The newest entries of the chat.</summary>
    /// <param name="from">How many of the newest to leave out.</param>
    /// <param name="lastMessageId">With <paramref name="from"/> 0 only newer ones come, otherwise only older ones; 0 for any.</param>
    public async Task<List<ClanMessageModel>?> GetMessages(int from, int lastMessageId)
    {
        if (!_requestController.CheckInternet() || ClanId == null) return null;
        return await Ask<List<ClanMessageModel>>(
            "/get-messages", log: null, ("user_id", UserId), ("clan_id", ClanId), ("from", from), ("last_id", lastMessageId)) ?? [];
    }

    /// <summary>Whether the clan has changed since the last yes.</summary>
    public async Task<bool> CheckUpdate()
    {
        if (User.clansData is not { } clan) return false;
        string? answer = await Ask<string>("/check-updates", "clan check update", ("user_id", UserId), ("clan_id", ClanId), ("date", clan.LastUpdateTime));
        if (answer != YesResponse) return false;
        clan.LastUpdateTime = ServerController.GetServerTimeInSeconds().ServerTime;
        Log.Info("[REQUEST] clan updated");
        return true;
    }

    public Task<bool> SendMessage(string message) => _unanswered.Send($"{ClanId} {message}", id => IsTaken(Ask<string>(
        "/send-message", "send message", isForm: true, ("user_id", UserId), ("clan_id", ClanId), ("message", message), ("report_id", id))));

    /// <summary>An entry that is no text of the player's.</summary>
    public Task<bool> SendTypeMessage(string message, ClanMessageType type) =>
        IsTaken(
            Ask<string>("/send-message", "send type message", isForm: true, ("user_id", UserId), ("clan_id", ClanId),
                ("message", message), ("type", (int)type)));

    public Task<bool> SendReport(string messageId) =>
        IsTaken(Ask<string>("/strike", "send report", ("clan_id", ClanId), ("user_id", UserId), ("message_id", messageId)));

    public Task<bool> UpdateClanActivity() => IsTaken(Ask<string>("/update-active", "updated clan activity", ("clan_id", ClanId)));

    /// <summary>Tells the servers that the player is there.</summary>
    public Task<bool> SendOnline() =>
        IsTaken(Ask<string>("/send-message", "send online", ("user_id", UserId), ("clan_id", ClanId), ("online", " "), ("message", " ")));

    public Task<ClanOnlineModel?> GetOnline() => Ask<ClanOnlineModel>("/get-online", "get online", ("clan_id", ClanId), ("user_id", UserId));

    /// <summary>The player has won something for the whole clan.</summary>
    public Task<bool> ClanImprove(WaitingImproveModel model) => IsTaken(Ask<string>("/improve-clan", "improve clan",
        ("clan_id", ClanId), ("user_id", UserId), ("improve_type", model.RewardId), ("improve_timeout", model.EndTimeSec)));

    public Task<bool> LocationCompleted(string locationId) => IsTaken(Ask<string>("/send-message", "send location message", isForm: true,
        ("clan_id", ClanId), ("user_id", UserId), ("alert", "True"), ("message", locationId)));

    /// <summary>The best clans of the world, or of the player's country.</summary>
    public Task<List<ClanRequestModel>?> GetLeaderboard(bool global) =>
        Ask<List<ClanRequestModel>>("/get-leaderboard", "get-leaderboard", ("user_id", UserId), ("type", global ? 0 : 1));

    /// <summary>Enough members have played lately for the clan to take part in a contest.</summary>
    public async Task<bool> IsClanActive(string clanId) =>
        await Ask<List<ClanRequestModel>>("/is-clan-active", "is clan active check", ("clan_id", clanId), ("interval", 2400), ("min", 5)) is { Count: > 0 };

    async Task<string[]> GetWaitingLives() => (await GetLivesRequests())?.Find(static member => member.Id == UserId)?.Lives ?? [];
}
