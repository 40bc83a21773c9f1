using System.Runtime.InteropServices;

namespace desktop;

/// <summary>
/// Textures take up large pieces of memory. Unless told so, Linux stops handing these out one by one after the first has been given back, and then
/// keeps the holes between them.
/// </summary>
static partial class SystemMemory
{
    const int LargePieces = -3, SizeOfLargePieces = 4 << 20;

    public static void KeepLargePiecesApart()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(LargePieces, SizeOfLargePieces);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries never do it.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
