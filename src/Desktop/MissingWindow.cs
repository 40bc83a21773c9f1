using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using engine;
using Raylib_cs;

namespace desktop;

/// <summary>Explains why the game cannot open its window.</summary>
static unsafe partial class MissingWindow
{
    public const string Reason = "No window could be opened: there is no screen, or its driver lacks OpenGL 3.3";
    const uint ErrorIcon = 0x10;

    /// <summary>Numbers of the errors for a driver without OpenGL, without this version, or without a suitable format.</summary>
    static readonly string[] DriverErrors = ["65542", "65543", "65545"];

    /// <summary>
    /// Called with the messages of the window's library while it opens the window. After these errors it would crash, so the game ends first.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    public static void Watch(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)arguments);
        Console.Error.WriteLine(message);
        if (Array.Exists(DriverErrors, message.Contains)) Environment.Exit(Explain(Reason, Engine.Current.IsStaged));
    }

    /// <summary>Writes to the console. On Windows, where players see none, it also opens a message of the system.</summary>
    /// <returns>The exit code.</returns>
    public static int Explain(string reason, bool isStaged)
    {
        CallersConsole.Attach();
        Console.Error.WriteLine(reason);
        if (OperatingSystem.IsWindows() && !isStaged) MessageBox(0, GetAdvice(ComputerLanguage.Code), "Quillmere", ErrorIcon);
        return 1;
    }

    static string GetAdvice(string language) => language == "de"
        ? "Quillmere kann kein Fenster öffnen. Die Grafikkarte braucht einen Treiber für OpenGL 3.3: Vielleicht hilft ein neuerer."
        : "Quillmere cannot open its window. The graphics card needs a driver for OpenGL 3.3: a newer one may help.";

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint type);
}
