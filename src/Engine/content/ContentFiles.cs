using System.Collections.Concurrent;
using engine.tasks;

namespace engine.content;

/// <summary>Reads the content's files and checks them. A damaged file only costs what it contains.</summary>
sealed class ContentFiles
{
    readonly ConcurrentDictionary<string, bool> _damaged = [];
    readonly MainLoop _mainThread = Engine.Current.Tasks;

    /// <summary>Raised once for each damaged file, on the main thread.</summary>
    public event Action<string>? DamageFound;

    /// <summary>Returns null and logs the file if it is missing or was changed.</summary>
    /// <param name="place">The file's location.</param>
    public byte[]? Read(FileEntry file, string place)
    {
        try
        {
            return Require(file, place);
        }
        catch (InvalidDataException)
        {
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{place} cannot be read: {failure.Message}");
        }
        return null;
    }

    /// <summary>Reads a file that the game cannot do without.</summary>
    /// <exception cref="InvalidDataException">The file was changed.</exception>
    /// <param name="place">The file's location.</param>
    public byte[] Require(FileEntry file, string place)
    {
        try
        {
            return file.Read(place);
        }
        catch (InvalidDataException damage)
        {
            if (_damaged.TryAdd(place, true))
            {
                Log.Error(damage.Message);
                _mainThread.Post(_ => DamageFound?.Invoke(place), null);
            }
            throw;
        }
    }
}
