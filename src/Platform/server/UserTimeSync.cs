namespace server;

/// <summary>The game's clocks at one moment, in Unix time.</summary>
/// <param name="ServerLocalTime">The server's time in the player's time zone.</param>
/// <param name="LocalTime">The computer's clock, which the player can change.</param>
/// <param name="IsSync">Whether the last request to the server was successful.</param>
public readonly record struct UserTimeSync(long ServerTime, long ServerLocalTime, long LocalTime, bool IsSync);
