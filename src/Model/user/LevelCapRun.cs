namespace model.user;

/// <summary>A run on the high road: the player's session on the server, its time and the crowns won in it.</summary>
public sealed class LevelCapRun
{
    public string sessionId = "";
    public long StartTimestamp;
    public long Duration;
    public int Crowns;
}
