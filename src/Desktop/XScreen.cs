using System.Runtime.InteropServices;

namespace desktop;

/// <summary>The screen on Linux. Where there is none, or none for OpenGL, opening a window would end the program without a word.</summary>
static partial class XScreen
{
    public static bool IsThere()
    {
        try
        {
            nint screen = XOpenDisplay(null);
            if (screen == 0) return false;
            bool hasOpenGl = XQueryExtension(screen, "GLX", out _, out _, out _) != 0;
            _ = XCloseDisplay(screen);
            return hasOpenGl;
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

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint screen);
}
