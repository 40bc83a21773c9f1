using core;

namespace server;

/// <summary>Keeps the clocks by which all timers run. They follow this computer's until a server tells the time.</summary>
public sealed class ServerController : BaseController, IGlobalUpdatable, IDisposable
{
    public ServerController()
    {
        GlobalUpdate();
        CoroutineHelper.Instance.AddToGlobalUpdate(this);
    }

    /// <summary>Whether the servers could be reached when that was found out last; asks nobody.</summary>
    public bool CheckInternet() => true;

    public void GlobalUpdate()
    {
        var now = DateTimeOffset.Now;
        SystemModel.LocalTime = SystemModel.ServerTime = now.ToUnixTimeMilliseconds();
        SystemModel.ServerLocalTime = SystemModel.ServerTime + (long)now.Offset.TotalMilliseconds;
    }

    public void Dispose() => CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
}
