using System.Runtime.InteropServices;
using engine.tasks;

namespace desktop;

/// <summary>
/// Textures use large blocks of memory. By default, Linux starts to pool such blocks after the first one is freed, and then keeps the gaps between
/// them.
/// </summary>
static unsafe partial class SystemMemory
{
    const int Kept = -1, UsuallyKept = 128 << 10, LargePieces = -3, SizeOfLargePieces = 1 << 20;

    /// <summary>The largest size that the system accepts. All textures are smaller.</summary>
    const int LargestPooledPiece = 32 << 20;

    /// <summary>Together as large as the textures of the loading screen and the town.</summary>
    const int Blocks = 10, BlockSize = 16 << 20;

    public static void KeepLargePiecesApart() => Ask(static () => SetOption(LargePieces, SizeOfLargePieces));

    /// <summary>Gets a pool for the first textures from the system while the window opens.</summary>
    public static void PreparePool() => PreparePool(Enumerable.Repeat(BlockSize, Blocks)).Forget();

    /// <summary>
    /// Gets memory for new textures from the system on other threads, because that takes longer than filling it. The caller's next large pieces come
    /// from there, until <see cref="ClosePool"/>. Completes when it is ready.
    /// </summary>
    public static Task PreparePool(IEnumerable<int> sizes)
    {
        var ready = Task.CompletedTask;
        Ask(() =>
        {
            SetOption(LargePieces, LargestPooledPiece);
            SetOption(Kept, int.MaxValue);
            // The thread that asks for a block will find it in its pool, whichever thread frees it.
            (nint Address, int Size)[] blocks = [.. sizes.Select(static size => ((nint)NativeMemory.Alloc((nuint)size), size))];
            ready = Task.Run(() =>
            {
                Parallel.ForEach(blocks, static block =>
                {
                    // The system only provides a page when it is first written.
                    for (int i = 0; i < block.Size; i += Environment.SystemPageSize) ((byte*)block.Address)[i] = 0;
                });
                foreach (var (address, _) in blocks) NativeMemory.Free((void*)address);
            });
        });
        return ready;
    }

    public static void ClosePool() => Ask(static () =>
    {
        KeepLargePiecesApart();
        SetOption(Kept, UsuallyKept);
    });

    /// <summary>Returns everything that the game no longer uses to the system.</summary>
    public static void Collect() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    /// <summary>Returns free memory between used blocks to the system.</summary>
    public static void GiveBack()
    {
        ClosePool();
        Ask(static () => Trim(0));
    }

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
