using core;
using engine;
using engine.tasks;
using model.config;
using model.user;
using server;

namespace clans;

/// <summary>Help between members: lives, presents for everyone, and news about achievements.</summary>
partial class ClansController
{
    const int RetrySeconds = 10;

    /// <summary>Members whose lives the player wanted, without a confirmation from the server. They may have been handed out.</summary>
    readonly HashSet<string> _wantedLives = [];

    bool _isImproving;

    /// <summary>Raised when the clan has received the player's request for lives.</summary>
    public event Action? LivesRequested;

    /// <summary>Returns the milliseconds until the player can ask for lives again; 0 or less if they can now.</summary>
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

    /// <summary>Returns all members with the lives that wait for them, or null if the server cannot be reached.</summary>
    public Task<List<ClanLiveRequestModel>?> GetLivesRequests() => Requests.GetLivesRequests();

    /// <summary>Sends a life to a member who has asked for it.</summary>
    public Task<bool> SendLive(string userId) => Requests.SendLive(userId);

    /// <summary>Takes lives that members have sent. The caller adds them to the player's.</summary>
    public Task<bool> TakeLives(int count) => Requests.TakeLives(count);

    /// <summary>Takes a life that a member has sent, and adds it to the player's. If that fails, it is repeated when the servers can be reached.</summary>
    /// <param name="liveId">Id of the member who sent it.</param>
    public async Task<bool> TakeLive(string liveId)
    {
        bool isTaken = await AddLive(liveId);
        if (!isTaken) SystemController.ServerController.InternetReturn += () => TakeWantedLives().Forget();
        return isTaken;
    }

    /// <summary>Asks again for the lives that the player wanted, as long as there is room for them.</summary>
    public async Task TakeWantedLives()
    {
        foreach (string liveId in _wantedLives.ToArray())
        {
            var lives = _user.additionalLives;
            if (_isDisposed || lives.GetLifeData(LifeDataType.Default).Value >= lives.GetMaxLivesCount(LifeDataType.Default)) return;
            if (_wantedLives.Contains(liveId)) await AddLive(liveId);
        }
    }

    /// <summary>Gives the whole clan a present that the player has won. It is sent as soon as the server can be reached.</summary>
    public void GiveRewardById(int id)
    {
        if (GetImproveReward(id) is not { } improvement || _user.clansData is not { } clan) return;
        clan.AddWaitImprove(id, Now + improvement.DurationSec);
        CheckWaitingImproves();
    }

    /// <summary>Returns null for an unknown type.</summary>
    public static ClanImproveModel? GetImproveReward(int improveType) => Model.GetClanImproveReward(improveType);

    /// <summary>Marks a present as taken by the player.</summary>
    public void SaveImproveGet(IClanImprove improve)
    {
        if (_user.clansData is { } clan && !clan.ImprovesGot.ContainsKey(improve.Id)) clan.SaveGotImprove(improve);
    }

    async Task<bool> AddLive(string liveId)
    {
        _wantedLives.Remove(liveId);
        if (!await Requests.TakeLive(liveId))
        {
            _wantedLives.Add(liveId);
            return false;
        }
        _user.additionalLives.Add(LifeDataType.Default, 1, RewardSource.NONE);
        SystemController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
        return true;
    }

    void CheckWaitingImproves()
    {
        if (!_isImproving && _user.clansData is { WaitingImproveModels.Count: > 0 }) TryImproveClan().Forget();
    }

    /// <summary>Repeatedly sends waiting presents, until the server has accepted them or their time is over.</summary>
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
