using System.Collections.Concurrent;
using engine.tasks;

namespace engine.content;

/// <summary>
/// Pixels go from their files straight to the graphics card, without anybody waiting for a look at them. Another thread looks afterwards, while
/// they are still in the computer's memory, whether they are as the build has written them.
/// </summary>
sealed class ReadFiles
{
    readonly ConcurrentDictionary<string, FileEntry> _seen = [];
    readonly MainLoop _mainThread = Engine.Current.Tasks;

    /// <summary>Once for each damaged file, on the main thread.</summary>
    public event Action<string>? DamageFound;

    /// <param name="place">Where the file lies.</param>
    public void Check(FileEntry file, string place)
    {
        if (_seen.TryAdd(place, file)) Task.Run(() => Look(file, place)).Forget();
    }

    void Look(FileEntry file, string place)
    {
        try
        {
            if (file.IsSame(place)) return;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // It has gone since, or is named by whoever reads it.
            return;
        }
        Log.Error($"{place} is damaged, or was built anew since the game began");
        _mainThread.Post(_ => DamageFound?.Invoke(place), null);
    }
}
