using model.config;

namespace model.user;

/// <summary>The player's wins in one kind of server event.</summary>
public sealed class ServerEventProfileData
{
    public ServerEventType Type;
    public int WinCount;
    public int WinStreakCount;
}
