using System.Runtime.InteropServices;

namespace desktop;

/// <summary>
/// Textures take up large pieces of memory. Unless told so, Linux stops handing these out one by one after the first has been given back, and then
/// keeps the holes between them.
/// </summary>
static partial class SystemMemory
{
    const int LargePieces = -3, SizeOfLargePieces = 1 << 20;

    public static void KeepLargePiecesApart() => Ask(static () => SetOption(LargePieces, SizeOfLargePieces));

    /// <summary>Gives back to the system what was freed in between of what is still in use.</summary>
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
            // Other C libraries do it by themselves.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint rest);
}
