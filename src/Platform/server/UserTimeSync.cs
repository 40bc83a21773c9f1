namespace server;

/// <summary>The game's clocks at one moment, in Unix time.</summary>
/// <param name="ServerLocalTime">The server's time in the player's time zone.</param>
/// <param name="LocalTime">By the clock of this computer, which the player may set.</param>
/// <param name="IsSync">The server was heard when it was asked last.</param>
public readonly record struct UserTimeSync(long ServerTime, long ServerLocalTime, long LocalTime, bool IsSync);
