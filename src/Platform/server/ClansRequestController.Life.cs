using engine;
using model.config;
using model.requests;
using model.user;

namespace server;

/// <summary>Activities in a clan: lives, the chat, online status, presents for all members, and rankings.</summary>
partial class ClansRequestController
{
    public Task<bool> RequestLives() => IsTaken(new CallForLivesRequest(), "live requested");

    /// <summary>Gets all members, with the lives that wait for them and those who answered their last call.</summary>
    public Task<List<ClanLiveRequestModel>?> GetLivesRequests() => Ask(new ClanLivesRequest());

    /// <returns>Whether the server has accepted it, or null without an answer. Then it is sent again later.</returns>
    public Task<bool?> SendLive(string targetId) => _unanswered.Send(SentLife, targetId, id =>
        Report(new SendLiveRequest { target_user_id = targetId, report_id = id }, "send live"));

    /// <inheritdoc cref="SendLive"/>
    public Task<bool?> TakeLives(int count) => _unanswered.Send(TakenLives, $"{count}", id =>
        Report(new TakeLivesRequest { count = count, report_id = id }, "take lives"));

    /// <param name="liveId">The id of the member who sent it.</param>
    /// <inheritdoc cref="SendLive"/>
    public Task<bool?> TakeLive(string liveId) => _unanswered.Send(TakenLife, liveId, id =>
        Report(new TakeLivesRequest { live_id = liveId, report_id = id }, $"take live {liveId}"));

    /// <summary>Gets the members whose lives wait for the player, once for each life. Returns null if the servers have not answered.</summary>
    public async Task<List<ClanPlayerModel>?> GetLivesUsers()
    {
        if (await GetWaitingLives() is not { } senders) return null;
        if (senders.Length == 0) return [];
        // They are requested one by one. If none is found, the connection has been lost.
        return await GetUsers(senders) is { Count: > 0 } users ? users : null;
    }

    /// <summary>Counts the lives that wait for the player.</summary>
    public async Task<int> GetLivesCount() => (await GetWaitingLives())?.Length ?? 0;

    /// <summary>Gets the newest entries of the chat. An empty list means that the server has not answered.</summary>
    /// <param name="from">How many of the newest to leave out.</param>
    /// <param name="lastMessageId">If <paramref name="from"/> is 0, only entries after this one are returned. Otherwise it has no effect.</param>
    public async Task<List<ClanMessageModel>?> GetMessages(int from, int lastMessageId)
    {
        var request = new ClanMessagesRequest { from = from, last_id = lastMessageId };
        return CanSend(request) ? await Ask(request) ?? [] : null;
    }

    /// <summary>Returns whether the clan has changed since this last returned true.</summary>
    public async Task<bool> CheckUpdate()
    {
        if (User.clansData is not { } clan) return false;
        if (await Ask(new ClanUpdatesRequest { date = clan.LastUpdateTime }, "clan check update") != YesResponse) return false;
        clan.LastUpdateTime = ServerController.GetServerTimeInSeconds().ServerTime;
        Log.Info("[REQUEST] clan updated");
        return true;
    }

    public async Task<bool> SendMessage(string message) => await _unanswered.Send("message", $"{ClanId} {message}", id =>
        Report(new SendClanMessageRequest { message = message, report_id = id }, "send message")) == true;

    /// <summary>Sends an entry that is not the player's own text.</summary>
    public Task<bool> SendTypeMessage(string message, ClanMessageType type) =>
        IsTaken(new SendClanMessageRequest { message = message, type = type }, "send type message");

    public Task<bool> SendReport(string messageId) => IsTaken(new ReportMessageRequest { message_id = messageId }, "send report");

    public async Task<bool> UpdateClanActivity() => ClanId is { } clan && await IsTaken(new ClanActivityRequest { clan_id = clan }, "updated clan activity");

    /// <summary>Reports that the player is online.</summary>
    public Task<bool> SendOnline() => IsTaken(new SendClanMessageRequest { online = " ", message = " " }, "send online");

    public Task<ClanOnlineModel?> GetOnline() => Ask(new ClanOnlineRequest(), "get online");

    /// <summary>Reports that the player has won something for the whole clan.</summary>
    public Task<bool> ClanImprove(WaitingImproveModel model) =>
        IsTaken(new ImproveClanRequest { improve_type = model.RewardId, improve_timeout = model.EndTimeSec }, "improve clan");

    public Task<bool> LocationCompleted(string locationId) =>
        IsTaken(new SendClanMessageRequest { alert = true, message = locationId }, "send location message");

    /// <summary>Gets the best clans of the world, or of the player's country.</summary>
    public Task<List<ClanRequestModel>?> GetLeaderboard(bool global) =>
        Ask(new ClanLeaderboardRequest { user_id = UserId, type = global ? 0 : 1 }, "get-leaderboard");

    /// <summary>Whether enough members have played lately for the clan to take part in a contest.</summary>
    public async Task<bool> IsClanActive(string clanId) =>
        await Ask(new ActiveClanRequest { clan_id = clanId, interval = 2400, min = 5 }, "is clan active check") is { Count: > 0 };

    async Task<string[]?> GetWaitingLives() =>
        await GetLivesRequests() is { } members ? members.Find(static member => member.Id == UserId)?.Lives ?? [] : null;
}
