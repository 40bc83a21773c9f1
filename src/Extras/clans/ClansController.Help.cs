using core;
using engine;
using engine.tasks;
using model.config;
using model.user;
using server;

namespace clans;

/// <summary>What members do for each other: lives given and taken, presents won for all, and news of what was achieved.</summary>
partial class ClansController
{
    const int RetrySeconds = 10;

    bool _isImproving;

    /// <summary>The clan has heard that the player needs lives.</summary>
    public event Action? LivesRequested;

    /// <summary>Milliseconds until the player can ask for lives again; 0 or less when he can.</summary>
    public long GetRemainingLiveRequestTime() => _user.clansData is { } clan
        ? clan.LiveRequestTime + Model.RequestCountdown * TimeUtility.MillisecondsInMinute - ServerController.GetServerTimeInMilliseconds().ServerTime
        : 0;

    /// <summary>Asks the clan for lives.</summary>
    public async Task<bool> RequestLives()
    {
        if (!await Requests.RequestLives() || _user.clansData is not { } clan) return false;
        clan.LiveRequestTime = ServerController.GetServerTimeInMilliseconds().ServerTime;
        clan.LivesRequestSend++;
        LivesRequested.Tell();
        return true;
    }

    /// <summary>All members, with the lives that wait for them. Null when the server cannot be heard.</summary>
    public Task<List<ClanLiveRequestModel>?> GetLivesRequests() => Requests.GetLivesRequests();

    /// <summary>Gives a life to a member who has asked for it.</summary>
    public Task<bool> SendLive(string userId) => Requests.SendLive(userId);

    /// <summary>Takes lives that members have sent. Whoever calls this adds them to the player's.</summary>
    public Task<bool> TakeLives(int count) => Requests.TakeLives(count);

    /// <inheritdoc cref="TakeLives"/>
    /// <param name="liveId">The id of the member who sent it.</param>
    public Task<bool> TakeLive(string liveId) => Requests.TakeLive(liveId);

    /// <summary>The player has won something for his whole clan. The server hears of it as soon as it can.</summary>
    public void GiveRewardById(int id)
    {
        if (GetImproveReward(id) is not { } improvement || _user.clansData is not { } clan) return;
        clan.AddWaitImprove(id, Now + improvement.DurationSec);
        CheckWaitingImproves();
    }

    /// <summary>Null for a kind that there is not.</summary>
    public static ClanImproveModel? GetImproveReward(int improveType) => Model.GetClanImproveReward(improveType);

    /// <summary>The player has taken his part of it.</summary>
    public void SaveImproveGet(IClanImprove improve)
    {
        if (_user.clansData is { } clan && !clan.ImprovesGot.ContainsKey(improve.Id)) clan.SaveGotImprove(improve);
    }

    void CheckWaitingImproves()
    {
        if (!_isImproving && _user.clansData is { WaitingImproveModels.Count: > 0 }) TryImproveClan().Forget();
    }

    /// <summary>Sends the waiting improvements again and again, until the server has taken each of them or its time is over.</summary>
    async Task TryImproveClan()
    {
        _isImproving = true;
        try
        {
            while (!_isDisposed && _user.clansData is { WaitingImproveModels: { Count: > 0 } waiting } clan)
            {
                bool isRefused = false;
                foreach (var improve in waiting.ToArray())
                    if (improve.EndTimeSec < Now || await Requests.ClanImprove(improve)) clan.RemoveWaitImprove(improve.Guid!);
                    else isRefused = true;
                if (isRefused) await Wait.Seconds(RetrySeconds);
                else await SystemController.UserController.SaveUserData(sendServer: true, addDelay: true);
            }
        }
        finally
        {
            _isImproving = false;
        }
    }

    void CheckExpiredImproves()
    {
        if (_user.clansData is not { } clan) return;
        long now = Now;
        foreach (var (id, _) in clan.ImprovesGot.Where(got => got.Value.ImproveTimeout < now).ToArray()) clan.ImprovesGot.Remove(id);
    }

    void SendLocationCompletedMessage(string locationId) => Requests.LocationCompleted(locationId).Forget();
}
