using System.Globalization;
using engine;

namespace server;

/// <summary>
/// The server's time in milliseconds, carried on between its answers by a clock that nobody can set. Until the first answer it
/// follows this computer's.
/// </summary>
sealed class ServerClock
{
    long _offset = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() - Environment.TickCount64;

    public ServerClock() => UpdateCheatOffset();

    public long Now => Environment.TickCount64 + _offset + CheatOffset;

    /// <summary>How many milliseconds testers have moved the game's time by; the computer's, too, as far as the game sees it.</summary>
    public long CheatOffset { get; private set; }

    public void Set(long serverTime) => _offset = serverTime - Environment.TickCount64;

    /// <summary>Testers move the game's time by minutes.</summary>
    public void UpdateCheatOffset()
    {
        if (long.TryParse(Engine.Current.Preferences.GetText("serverTimeOffset"), CultureInfo.InvariantCulture, out long minutes))
            CheatOffset = minutes * 60_000;
    }
}
