namespace model.user;

/// <summary>A run on the high road: the player's session on the server, its time and the crowns won in it.</summary>
public sealed record LevelCapRun(string SessionId, long StartTimestamp, long Duration, int Crowns);
