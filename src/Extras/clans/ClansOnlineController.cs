using core;
using engine.tasks;
using model.config;
using server;

namespace clans;

/// <summary>Tells the clan that the player is there, again and again, and knows who else is.</summary>
public sealed class ClansOnlineController(ClansController clansController) : BaseController, IDisposable
{
    /// <summary>Seconds from one word to the next.</summary>
    const int OnlineCountdown = 120;

    readonly Dictionary<string, bool> _onlineUsers = [];
    CancellationTokenSource? _telling;

    static ClansRequestController Requests => ServerController.RequestController.ClansRequestController;

    /// <summary>Once is enough for a run of the game.</summary>
    public void Start()
    {
        if (_telling == null) SendOnline();
    }

    /// <summary>Tells it now, and goes on from here.</summary>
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

    /// <summary>Asks the servers which members are playing now.</summary>
    /// <returns>Nobody when the server cannot be heard.</returns>
    public async Task<ClanOnlineModel> GetOnline()
    {
        var model = await Requests.GetOnline() ?? new ClanOnlineModel();
        model.Online.ForEach(AddOnlinePlayer);
        return model;
    }

    public void AddOnlinePlayer(ClanPlayerOnlineModel player) => _onlineUsers[player.Id] = player.Status == 1;

    /// <summary>Whether the player was online when the server last said so.</summary>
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
