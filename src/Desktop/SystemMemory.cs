using System.Runtime.InteropServices;

namespace desktop;

/// <summary>
/// Textures use large blocks of memory. By default, Linux starts to pool such blocks after the first one is freed, and then keeps the gaps between
/// them.
/// </summary>
static partial class SystemMemory
{
    const int LargePieces = -3, SizeOfLargePieces = 1 << 20;

    public static void KeepLargePiecesApart() => Ask(static () => SetOption(LargePieces, SizeOfLargePieces));

    /// <summary>Returns everything that the game no longer uses to the system.</summary>
    public static void Collect() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    /// <summary>Returns free memory between used blocks to the system.</summary>
    public static void GiveBack() => Ask(static () => Trim(0));

    static void Ask(Action what)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            what();
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries do this on their own.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint rest);
}
