using System.Collections.Concurrent;
using engine.tasks;

namespace engine.content;

/// <summary>Reads the content's files and looks whether they are as the build has written them. One that is not costs only what it holds.</summary>
sealed class ContentFiles
{
    readonly ConcurrentDictionary<string, bool> _damaged = [];
    readonly MainLoop _mainThread = Engine.Current.Tasks;

    /// <summary>Once for each damaged file, on the main thread.</summary>
    public event Action<string>? DamageFound;

    /// <summary>Null, and a line in the log, for a file that has gone or was changed.</summary>
    /// <param name="place">Where the file lies.</param>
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

    /// <summary>For what the game cannot do without.</summary>
    /// <exception cref="InvalidDataException">The file was changed.</exception>
    /// <param name="place">Where the file lies.</param>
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
