using System.Diagnostics;
using System.Runtime.InteropServices;
using engine;
using Tmds.DBus.Protocol;

namespace desktop;

/// <summary>Keeps the screen on: players look at a board or a story for a long time without moving the mouse.</summary>
static partial class ScreenSaver
{
    const string Service = "org.freedesktop.ScreenSaver";

    /// <summary>Windows keeps the screen on (2) until the program ends (0x80000000).</summary>
    const uint KeepScreenOn = 0x80000002;

    /// <summary>Kept open, because closing the connection allows the screen to turn off again.</summary>
    static DBusConnection? _session;

    /// <summary>Keeps the screen on until the game ends. If that fails, the system's settings apply.</summary>
    public static async Task Suspend()
    {
        try
        {
            if (OperatingSystem.IsWindows()) SetThreadExecutionState(KeepScreenOn);
            else if (OperatingSystem.IsMacOS()) Process.Start("caffeinate", ["-d", "-w", $"{Environment.ProcessId}"])?.Dispose();
            else if (DBusAddress.Session is { } address) await SuspendOn(address);
        }
        catch (Exception failure)
        {
            Log.Warning($"The screen may go dark during the game: {failure.Message}");
        }
    }

    static async Task SuspendOn(string address)
    {
        _session = new DBusConnection(address);
        await _session.ConnectAsync();
        await _session.CallMethodAsync(CreateMessage(_session));
    }

    static MessageBuffer CreateMessage(DBusConnection session)
    {
        using var writer = session.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, "/org/freedesktop/ScreenSaver", Service, "Inhibit", "ss");
        writer.WriteString("Quillmere");
        writer.WriteString("A game is open");
        return writer.CreateMessage();
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);
}
