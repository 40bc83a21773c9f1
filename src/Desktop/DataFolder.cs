using engine;

namespace desktop;

/// <summary>
/// The folder with the player's progress. Staged play has a temporary folder of its own, and so has a game whose folder is in use by another one;
/// otherwise the two would overwrite each other's files.
/// </summary>
sealed class DataFolder : IDisposable
{
    const string Mark = "open";

    /// <summary>Error codes of Linux, macOS and Windows for a file that is in use.</summary>
    static readonly int[] InUse = [11, 35, unchecked((int)0x80070020)];

    readonly DirectoryInfo? _temporary;
    readonly FileStream? _mark;

    DataFolder(DirectoryInfo? temporary, FileStream? mark) => (_temporary, _mark) = (temporary, mark);

    /// <exception cref="FormatException">The folder is in use. Only thrown for staged play, which cannot show a message.</exception>
    public static DataFolder Open(Application application, Options options)
    {
        application.DataFolder = options.DataFolder ?? application.DataFolder;
        if (options is { IsStaged: true, DataFolder: null }) return OpenTemporary(application);
        if (TryMark(application.DataFolder, out var mark)) return new DataFolder(null, mark);
        string reason = $"The game is already open and uses {application.DataFolder}";
        if (options.IsStaged) throw new FormatException(reason);
        Log.Error(reason);
        application.IsOpenTwice = true;
        return OpenTemporary(application);
    }

    public void Dispose()
    {
        _mark?.Dispose();
        _temporary?.Delete(recursive: true);
    }

    static DataFolder OpenTemporary(Application application)
    {
        var folder = Directory.CreateTempSubdirectory("quillmere");
        application.DataFolder = folder.FullName;
        return new DataFolder(folder, null);
    }

    /// <summary>Marks the folder as in use. The system removes the mark when the game ends, for whatever reason.</summary>
    /// <returns>False if another game uses the folder. A read-only folder needs no mark.</returns>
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
}
