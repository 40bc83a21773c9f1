using System.Runtime.InteropServices;

namespace desktop;

/// <summary>The console from which the game was started. On Windows, a game that opens its own window does not write there by itself.</summary>
static partial class CallersConsole
{
    const uint Caller = uint.MaxValue;

    /// <summary>Call this before the first output.</summary>
    public static void Attach()
    {
        if (OperatingSystem.IsWindows()) AttachConsole(Caller);
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
