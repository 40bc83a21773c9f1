using System.Runtime.InteropServices;

namespace desktop;

/// <summary>The screen on Linux. Where there is none, or none for OpenGL, opening a window would end the program without a word.</summary>
static partial class XScreen
{
    public static bool IsThere()
    {
        try
        {
            // It stays open: a virtual screen begins anew when its only program leaves, and the window would not find it.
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
