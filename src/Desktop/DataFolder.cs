using engine;

namespace desktop;

/// <summary>
/// Where the game keeps the player's progress. Staged play has a folder of its own that goes with it, and so has a game that finds
/// the player's folder taken by another one: two would write over each other.
/// </summary>
sealed class DataFolder : IDisposable
{
    const string Mark = "open";

    /// <summary>How Linux, macOS and Windows say that somebody else has a file.</summary>
    static readonly int[] InUse = [11, 35, unchecked((int)0x80070020)];

    readonly DirectoryInfo? _temporary;
    readonly FileStream? _mark;

    DataFolder(DirectoryInfo? temporary, FileStream? mark) => (_temporary, _mark) = (temporary, mark);

    /// <exception cref="FormatException">Nobody is there who could read that the folder is taken.</exception>
    public static DataFolder Open(Application application, Options options)
    {
        application.DataFolder = options.DataFolder ?? application.DataFolder;
        if (options is { IsStaged: true, DataFolder: null }) return OpenTemporary(application);
        if (TryMark(application.DataFolder, out var mark)) return new DataFolder(null, mark);
        string reason = $"The game is open already: it writes to {application.DataFolder}";
        if (options.IsStaged) throw new FormatException(reason);
        Log.Error(reason);
        application.IsOpenTwice = true;
        return OpenTemporary(application);
    }

    static DataFolder OpenTemporary(Application application)
    {
        var folder = Directory.CreateTempSubdirectory("quillmere");
        application.DataFolder = folder.FullName;
        return new DataFolder(folder, null);
    }

    /// <summary>The system takes the mark away when the game ends, however it does.</summary>
    /// <returns>False when another game holds it. A folder that cannot be written needs none.</returns>
    static bool TryMark(string folder, out FileStream? mark)
    {
        mark = null;
        try
        {
            Directory.CreateDirectory(folder);
            mark = new FileStream(Path.Combine(folder, Mark), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (IOException failure) when (InUse.Contains(failure.HResult))
        {
            return false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{folder} cannot be written: {failure.Message}");
            return true;
        }
    }

    public void Dispose()
    {
        _mark?.Dispose();
        _temporary?.Delete(recursive: true);
    }
}
