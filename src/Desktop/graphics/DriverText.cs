using System.Runtime.InteropServices;
using engine.draw;

namespace desktop.graphics;

/// <summary>Reads the driver's description from the system's OpenGL library, because the window's library does not pass it on.</summary>
static unsafe class DriverText
{
    const int Vendor = 0x1F00, Renderer = 0x1F01, Version = 0x1F02;

    static string Library => OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1";

    /// <summary>Needs an open window.</summary>
    public static GraphicsDevice Read()
    {
        if (!NativeLibrary.TryLoad(Library, out nint library) || !NativeLibrary.TryGetExport(library, "glGetString", out nint function))
            return new GraphicsDevice("", "", "");
        var ask = (delegate* unmanaged<int, nint>)function;
        return new GraphicsDevice(Ask(Renderer), Ask(Vendor), Ask(Version));

        string Ask(int what) => Marshal.PtrToStringUTF8(ask(what)) ?? "";
    }
}
