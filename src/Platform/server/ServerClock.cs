using System.Globalization;
using engine;

namespace server;

/// <summary>
/// The server's time in milliseconds. Between answers it is continued by a clock that cannot be changed. Before the first answer it follows the
/// computer's clock.
/// </summary>
sealed class ServerClock
{
    long _offset = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() - Environment.TickCount64;

    public ServerClock() => UpdateCheatOffset();

    public long Now => Environment.TickCount64 + _offset + CheatOffset;

    /// <summary>Milliseconds by which testers have moved the game's clocks.</summary>
    public long CheatOffset { get; private set; }

    /// <summary>Whether the server has sent its time since the game was started.</summary>
    public bool IsKnown { get; private set; }

    public void Set(long serverTime) => (_offset, IsKnown) = (serverTime - Environment.TickCount64, true);

    /// <summary>Reads the testers' offset, which is set in minutes.</summary>
    public void UpdateCheatOffset()
    {
        if (long.TryParse(Engine.Current.Preferences.GetText("serverTimeOffset"), CultureInfo.InvariantCulture, out long minutes))
            CheatOffset = minutes * 60_000;
    }
}
