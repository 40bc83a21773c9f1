/*
 * Sends the process's standard error to /dev/null from construction until Dispose. It swaps file
 * descriptor 2 itself, which also silences native libraries; SoundDevice wraps it around opening
 * the audio device.
 */
using System.Runtime.InteropServices;

namespace desktop;

/// <summary>Suppresses console output of system libraries while it exists. Only needed on Linux.</summary>
sealed partial class QuietLibraries : IDisposable
{
    const int Errors = 2, WriteOnly = 1;

    /// <summary>
    /// A copy of the former standard error, or -1 if nothing was redirected and Dispose has nothing
    /// to restore.
    /// </summary>
    readonly int _kept = -1;

    public QuietLibraries()
    {
        if (!OperatingSystem.IsLinux() || Open("/dev/null", WriteOnly) is not (>= 0 and var nowhere)) return;
        _kept = Duplicate(Errors);
        Replace(nowhere, Errors);
        // Descriptor 2 now holds /dev/null open on its own.
        Close(nowhere);
    }

    public void Dispose()
    {
        if (_kept < 0) return;
        Replace(_kept, Errors);
        Close(_kept);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int mode);

    [LibraryImport("libc", EntryPoint = "dup")]
    private static partial int Duplicate(int file);

    [LibraryImport("libc", EntryPoint = "dup2")]
    private static partial int Replace(int file, int target);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int file);
}
