using core;
using engine.tasks;
using model.config;
using server;

namespace clans;

/// <summary>Regularly reports to the clan that the player is online, and loads which other members are.</summary>
public sealed class ClansOnlineController(ClansController clansController) : BaseController, IDisposable
{
    /// <summary>Seconds between two reports.</summary>
    const int OnlineCountdown = 120;

    readonly Dictionary<string, bool> _onlineUsers = [];
    CancellationTokenSource? _telling;

    static ClansRequestController Requests => ServerController.RequestController.ClansRequestController;

    /// <summary>Does nothing if already running.</summary>
    public void Start()
    {
        if (_telling == null) SendOnline();
    }

    /// <summary>Reports now, and restarts the interval.</summary>
    public void SendOnline()
    {
        Stop();
        if (clansController.IsUserInClan()) Repeat((_telling = new CancellationTokenSource()).Token).Forget();
    }

    public void Stop()
    {
        _telling?.Cancel();
        _telling = null;
    }

    /// <summary>Asks the servers which members are currently playing.</summary>
    /// <returns>Empty if the server cannot be reached.</returns>
    public async Task<ClanOnlineModel> GetOnline()
    {
        var model = await Requests.GetOnline() ?? new ClanOnlineModel();
        model.Online.ForEach(AddOnlinePlayer);
        return model;
    }

    public void AddOnlinePlayer(ClanPlayerOnlineModel player) => _onlineUsers[player.Id] = player.Status == 1;

    /// <summary>Whether the player was online at the last update.</summary>
    public bool PlayerOnline(string? userId) => userId != null && _onlineUsers.GetValueOrDefault(userId);

    public void Dispose() => Stop();

    static async Task Repeat(CancellationToken stop)
    {
        while (!stop.IsCancellationRequested)
        {
            await Requests.SendOnline();
            await Wait.Seconds(OnlineCountdown, stop);
        }
    }
}
