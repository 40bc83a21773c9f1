using System.Runtime.InteropServices;

namespace desktop;

/// <summary>The screen on Linux. Opening a window without a screen, or without OpenGL, would end the program without a message.</summary>
static partial class XScreen
{
    public static bool IsAvailable()
    {
        try
        {
            // The connection stays open, because a virtual screen restarts when its only program disconnects.
            nint screen = XOpenDisplay(null);
            return screen != 0 && XQueryExtension(screen, "GLX", out _, out _, out _) != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint screen, string name, out int opcode, out int firstEvent, out int firstError);
}
