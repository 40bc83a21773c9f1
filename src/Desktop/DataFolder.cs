using engine;

namespace desktop;

/// <summary>Where the game keeps the player's progress. Staged play has a folder of its own that goes with it.</summary>
sealed class DataFolder : IDisposable
{
    readonly DirectoryInfo? _temporary;

    DataFolder(DirectoryInfo? temporary) => _temporary = temporary;

    public static DataFolder Open(Application application, Options options)
    {
        var temporary = options is { IsStaged: true, DataFolder: null } ? Directory.CreateTempSubdirectory("quillmere") : null;
        application.DataFolder = options.DataFolder ?? temporary?.FullName ?? application.DataFolder;
        return new DataFolder(temporary);
    }

    public void Dispose() => _temporary?.Delete(recursive: true);
}
