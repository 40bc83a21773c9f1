using core;
using engine;
using engine.tasks;
using model.config;
using model.user;

namespace clans.chat;

/// <summary>
/// The chat as the player sees it: the messages from the server, with entries that the game adds itself for requests for lives, requests to join and
/// waiting presents. It updates while it is open.
/// </summary>
public sealed class ClanChat(ClansController clans) : BaseController, IDisposable
{
    /// <summary>Seconds between updates of the chat, and of the online status.</summary>
    const float PollTime = 2, OnlineTime = 60;

    /// <summary>Seconds for which a fully answered request is still shown.</summary>
    const float AnsweredTime = 1;

    /// <summary>Number of entries per page. A shorter page is the last one.</summary>
    const int Page = 50;

    readonly List<IClanMessage> _messages = [];
    readonly HashSet<string> _ids = [];
    CancellationTokenSource? _following;
    Task _fetching = Task.CompletedTask;

    /// <summary>Counted on the server, including hidden entries.</summary>
    int _received, _lastId;

    bool _isLoadingOlder;

    /// <summary>Raised with new entries below all others.</summary>
    public event Action<IReadOnlyList<IClanMessage>>? Added;

    /// <summary>Raised with older entries above all others.</summary>
    public event Action<IReadOnlyList<IClanMessage>>? OlderAdded;

    public event Action<IClanMessage>? Removed;

    /// <summary>Raised when another member has answered a request for lives.</summary>
    public event Action<ClanLiveMessage>? Answered;

    /// <summary>Raised when a member has come online or left. See <see cref="ClansOnlineController.PlayerOnline"/>.</summary>
    public event Action? OnlineChanged;

    /// <summary>Raised when the clan, its members or their appearance have changed.</summary>
    public event Action? ClanChanged;

    /// <summary>Whether the chat has been loaded, even if it is empty.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Whether there may be entries before the first one.</summary>
    public bool HasOlder { get; private set; }

    /// <summary>The entries from top to bottom.</summary>
    public IReadOnlyList<IClanMessage> Messages => _messages;

    /// <summary>Null until <see cref="IsLoaded"/>.</summary>
    public ClanModel? Clan { get; private set; }

    static ClansData? Data => SystemController.User.clansData;
    static ClansModel Model => SystemModel.ClansModel;
    static string UserId => SystemController.User.statisticData.userId ?? "";

    /// <summary>Starts to update the chat.</summary>
    public void Open()
    {
        if (_following != null) return;
        _following = new CancellationTokenSource();
        Repeat(Refresh, PollTime, _following.Token).Forget();
        Repeat(CheckOnline, OnlineTime, _following.Token).Forget();
    }

    /// <summary>Stops the updates, and marks everything as read.</summary>
    public void Close()
    {
        if (_following == null) return;
        _following.Cancel();
        _following = null;
        clans.ChatController.SaveChatOpenTime();
    }

    /// <summary>Updates the chat immediately after an action of the player. Completes when the result is visible.</summary>
    public Task Refresh()
    {
        return _fetching = FetchAfter(_fetching);

        async Task FetchAfter(Task before)
        {
            await before;
            try
            {
                await Fetch();
            }
            catch (Exception failure)
            {
                // The next update may succeed.
                Log.Failure(failure, "The chat of the clan");
            }
        }
    }

    /// <summary>Loads the page before the first entry.</summary>
    public async Task LoadOlder()
    {
        if (_isLoadingOlder || !HasOlder) return;
        _isLoadingOlder = true;
        try
        {
            List<IClanMessage> older = [];
            while (HasOlder && older.Count == 0)
            {
                if (await clans.ChatController.GetSystemMessages(_received, _lastId) is not { } page) return;
                _received += page.Count;
                HasOlder = page.Count == Page;
                older = CreateMessages(page);
            }
            if (older.Count == 0) return;
            _messages.InsertRange(0, older);
            OlderAdded?.Invoke(older);
        }
        finally
        {
            _isLoadingOlder = false;
        }
    }

    /// <summary>Removes an entry that the player has answered or does not want to see.</summary>
    public void Remove(IClanMessage message)
    {
        if (!_messages.Remove(message)) return;
        // The game's own entries can return, for example when a rejected player asks again.
        if (message.Type < 0) _ids.Remove(message.Id);
        Removed?.Invoke(message);
        (message as IDisposable)?.Dispose();
    }

    /// <summary>Removes a fully answered request for lives, after the player has seen the last life arrive.</summary>
    public async Task RemoveIfAnswered(ClanLiveMessage call)
    {
        if (call.LiveRequestModel.LiveRequests.Length < Model.RequestLives) return;
        await Wait.Seconds(AnsweredTime);
        Remove(call);
    }

    public void Dispose()
    {
        Close();
        foreach (var message in _messages.OfType<IDisposable>()) message.Dispose();
        _messages.Clear();
    }

    static async Task Repeat(Func<Task> look, float seconds, CancellationToken stop)
    {
        while (!stop.IsCancellationRequested)
        {
            await look();
            await Wait.Seconds(seconds, stop);
        }
    }

    async Task Fetch()
    {
        if (Data is not { } data) return;
        if (Clan?.Id != data.ServerName) Clan = await clans.GetUserClan();
        if (Clan is not { } clan || await clans.ChatController.GetSystemMessages(from: 0, _lastId) is not { } page) return;
        _received += page.Count;
        if (page.Count > 0) _lastId = (int)page[0].Id;
        if (!IsLoaded) HasOlder = page.Count == Page;
        var added = CreateMessages(page);
        if (IsLoaded) foreach (var text in page.Where(static entry => entry.Type == ClanMessageType.PlayerMessage)) SetOnline(text.UserId);
        if (await clans.GetLivesRequests() is { } calls) AddCalls(added, calls);
        if (data is { Role: not ClanPlayerRole.Default, Type: ClanType.Private })
        {
            var known = _messages.OfType<ClanApplicationMessage>().Select(static message => message.ClanPlayerModel.Id);
            AddApplications(added, await clans.GetApplications([.. known]));
        }
        AddPresents(added, clan, data);
        if (added.Count > 0)
        {
            added = [.. added.OrderBy(static message => message.Date)];
            _messages.AddRange(added);
            Added?.Invoke(added);
        }
        if (await clans.ChatController.CheckUpdate() && await clans.UpdateClanInfo() is { } changed) Follow(changed);
        clans.ClearNewMessages();
        if (IsLoaded) return;
        IsLoaded = true;
        clans.ChatController.SaveChatOpenTime();
        ClanChanged.Tell();
    }

    /// <summary>Creates the entries of a page, oldest first, without those that are already shown or not needed.</summary>
    List<IClanMessage> CreateMessages(List<ClanMessageModel> page)
    {
        List<IClanMessage> messages = [];
        foreach (var entry in page.AsEnumerable().Reverse())
            if (IsShown(entry) && _ids.Add($"{entry.Id}") && Create(entry) is { } message) messages.Add(message);
        return messages;
    }

    /// <summary>Whether to show the entry. News about members from before the player's last visit is left out; messages stay.</summary>
    static bool IsShown(ClanMessageModel entry) =>
        (entry.Type is ClanMessageType.PlayerMessage or ClanMessageType.LocationMessage or >= ClanMessageType.BattlePass || entry.Date > Data?.ChatOpenTime)
        && Data?.BlockedMessages?.Contains($"{entry.Id}") != true;

    /// <summary>Returns null for unknown content.</summary>
    static IClanMessage? Create(ClanMessageModel entry)
    {
        string id = $"{entry.Id}";
        switch (entry.Type)
        {
            case ClanMessageType.LocationMessage:
                return SystemModel.WorldModel.GetTerritoryByID(entry.Message) is { } territory
                    ? new ClanLocationMessage(
                        id, entry.Date, entry.Message, entry.UserId, territory.CompletedPreviewSpriteName, territory.MapLocale, territory.ChatPreviewPos)
                    : null;
            case ClanMessageType.BattlePass:
                return Features.Find<ISeasonOfClans>()?.ClanMessage is { } look
                    ? new ClanBattlePassMessage(id, entry.Date, entry.Message, entry.UserId, look)
                    : null;
            case ClanMessageType.ChallengeLevel: return new ClanChallengeMessage(id, entry.Date, entry.Message, entry.UserId);
            case ClanMessageType.StickerMessage:
                return Model.Stickers.Exists(sticker => sticker.Id == entry.Message)
                    ? new ClanStickerMessage(id, entry.Date, entry.Message, entry.UserId)
                    : null;
            default: return new ClanMessage(id, entry.Type, entry.Date, entry.Message, entry.UserId, entry.To);
        }
    }

    /// <summary>Shows one request for each member who needs lives. A new request replaces the previous one, and an expired one disappears.</summary>
    void AddCalls(List<IClanMessage> added, List<ClanLiveRequestModel> members)
    {
        foreach (var old in _messages.OfType<ClanLiveMessage>().ToArray())
            if (!members.Exists(member => member.Id == old.Id && member.LiveRequestDate > 0)) Remove(old);
        foreach (var member in members.Where(static member => member.LiveRequestDate > 0))
        {
            var shown = _messages.OfType<ClanLiveMessage>().FirstOrDefault(message => message.Id == member.Id);
            if (shown != null && shown.LiveRequestModel.LiveRequestDate == member.LiveRequestDate)
            {
                bool isAnswered = shown.LiveRequestModel.LiveRequests.Length < member.LiveRequests.Length;
                shown.LiveRequestModel = member;
                if (!isAnswered) continue;
                Answered?.Invoke(shown);
                RemoveIfAnswered(shown).Forget();
                continue;
            }
            if (member.LiveRequests.Length >= Model.RequestLives) continue;
            if (shown != null) Remove(shown);
            SetOnline(member.Id);
            added.Add(new ClanLiveMessage(member));
        }
    }

    void AddApplications(List<IClanMessage> added, List<ClanPlayerModel> players) =>
        added.AddRange(players.Where(player => _ids.Add(ClanApplicationMessage.GetId(player))).Select(static player => new ClanApplicationMessage(player)));

    void AddPresents(List<IClanMessage> added, ClanModel clan, ClansData data)
    {
        long entered = clan.GetUserPlayer(UserId)?.EnterDate ?? 0;
        foreach (var improve in clan.Improves)
        {
            if (improve.ImproveCreateTime < entered || ClansController.GetImproveReward(improve.ImproveType) is not { } reward
                || !_ids.Add(ClanImproveMessage.GetId(improve))) continue;
            bool isOwn = improve.UserId == UserId, isTaken = data.ImprovesGot.ContainsKey(improve.Id), isOld = improve.ImproveCreateTime < data.ChatOpenTime;
            if (isOld && isOwn && !isTaken)
            {
                clans.SaveImproveGet(improve);
                clans.HandleImproveReward();
            }
            added.Add(new ClanImproveMessage(improve, reward, isOld && (isOwn || isTaken) ? improve.ImproveCreateTime : ClanMessage.Last, isTaken));
        }
    }

    /// <summary>Removes requests for lives from members who have left, and requests to join that others have answered.</summary>
    void Follow(ClanModel clan)
    {
        Clan = clan;
        foreach (var message in _messages.Where(IsOver).ToArray()) Remove(message);
        ClanChanged.Tell();

        bool IsOver(IClanMessage message) => message switch
        {
            ClanLiveMessage call => clan.GetUserPlayer(call.Id) == null,
            ClanApplicationMessage application => !clan.Requests.Contains(application.ClanPlayerModel.Id),
            _ => false,
        };
    }

    /// <summary>Marks a member as online, because they have just written.</summary>
    void SetOnline(string userId)
    {
        if (!IsLoaded || clans.OnlineController.PlayerOnline(userId)) return;
        clans.OnlineController.AddOnlinePlayer(new ClanPlayerOnlineModel { Id = userId, Status = 1 });
        OnlineChanged.Tell();
    }

    async Task CheckOnline()
    {
        await clans.OnlineController.GetOnline();
        OnlineChanged.Tell();
    }
}
