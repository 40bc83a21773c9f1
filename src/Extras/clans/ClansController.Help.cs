using core;
using engine;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using server;

namespace clans;

/// <summary>Help between members: lives, presents for everyone, and news about achievements.</summary>
partial class ClansController
{
    const int RetrySeconds = 10;

    bool _isImproving;

    /// <summary>Raised when the clan has received the player's request for lives.</summary>
    public event Action? LivesRequested;

    /// <summary>Returns the milliseconds until the player can ask for lives again; 0 or less if they can now.</summary>
    public long GetRemainingLiveRequestTime() => _user.clansData is { } clan
        ? clan.LiveRequestTime + Model.RequestCountdown * TimeUtility.MillisecondsInMinute - ServerController.GetServerTimeInMilliseconds().ServerTime
        : 0;

    /// <summary>Whether the player's clan has other members, and was not asked a short while ago.</summary>
    public bool CanRequestLives => _user.clansData is { PlayersCount: > 1 } && GetRemainingLiveRequestTime() <= 0;

    /// <summary>Asks the clan for lives.</summary>
    public async Task<bool> RequestLives()
    {
        if (!await Requests.RequestLives() || _user.clansData is not { } clan) return false;
        clan.LiveRequestTime = ServerController.GetServerTimeInMilliseconds().ServerTime;
        clan.LivesRequestSend++;
        LivesRequested.Tell();
        return true;
    }

    /// <summary>
    /// Returns all members with the lives that wait for them, or null if the server cannot be reached. Also updates when the player can ask again: they
    /// may have asked on another computer, or just before the game was closed.
    /// </summary>
    public async Task<List<ClanLiveRequestModel>?> GetLivesRequests()
    {
        var members = await Requests.GetLivesRequests();
        if (members != null) CountCalls(members.Count(IsCalling));
        if (_user.clansData is { } clan && members?.Find(member => member.Id == UserId) is { } own)
            clan.LiveRequestTime = own.LiveRequestDate * TimeUtility.MillisecondsInSecond;
        return members;
    }

    /// <summary>Sends a life to a member who has asked for it. The caller pays <see cref="CreateHelpReward"/> once the server has accepted it.</summary>
    /// <returns>Null without an answer. The life is then sent, and the player paid, when the servers can be reached.</returns>
    public Task<bool?> SendLive(string userId) => Requests.SendLive(userId);

    /// <summary>The coins for a life that the player has sent.</summary>
    public static RewardModel CreateHelpReward() => new() { id = "PlayerHelpMessageFastReward", rewards = [MoneyRewardItem.OfCoins(Model.GoldForHelp)] };

    /// <summary>Takes lives that members have sent, and adds them to the player's.</summary>
    /// <returns>
    /// False if there are fewer, or if the player has continued on another computer: the lives then stay with the clan. Null without an answer. They are
    /// then added when the servers can be reached.
    /// </returns>
    public async Task<bool?> TakeLives(int count) =>
        await SystemController.StateConflictController.CanContinue() ? await AddLives(count, Requests.TakeLives(count)) : false;

    /// <param name="liveId">Id of the member who sent it.</param>
    /// <inheritdoc cref="TakeLives"/>
    public async Task<bool?> TakeLive(string liveId) =>
        await SystemController.StateConflictController.CanContinue() ? await AddLives(1, Requests.TakeLive(liveId)) : false;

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

    async Task<bool?> AddLives(int count, Task<bool?> taking)
    {
        bool? areTaken = await taking;
        if (areTaken != true) return areTaken;
        _user.additionalLives.AddGiven(count);
        SystemController.UserController.SaveUserData().Forget();
        return true;
    }

    /// <summary>Decides how to continue with reports that were not answered. Lives stay with the clan until the player has room for them.</summary>
    void KeepReports()
    {
        var unanswered = Requests.Unanswered;
        unanswered.Keep(ClansRequestController.TakenLife, sender => HasRoom(1) ? AddLives(1, Requests.TakeLive(sender)) : Task.CompletedTask);
        unanswered.Keep(ClansRequestController.TakenLives, content =>
            int.TryParse(content, out int count) && HasRoom(count) ? AddLives(count, Requests.TakeLives(count)) : Task.CompletedTask);
        unanswered.Keep(ClansRequestController.SentLife, async member =>
        {
            if (!_isDisposed && IsUserInClan() && await SendLive(member) == true) CreateHelpReward().Apply(_user, delay: 0, SystemController);
        });
        // If the clan exists, the next synchronisation finds it.
        unanswered.Keep(ClansRequestController.Founding, static _ => Task.CompletedTask);

        bool HasRoom(int count)
        {
            var lives = _user.additionalLives;
            return !_isDisposed && IsUserInClan()
                && lives.GetLifeData(LifeDataType.Default).Value + count <= lives.GetMaxLivesCount(LifeDataType.Default);
        }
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
                else await SystemController.UserController.SaveUserData();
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
