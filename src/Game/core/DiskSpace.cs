using engine;

namespace core;

/// <summary>How much the game can still write.</summary>
public static class DiskSpace
{
    public static long GetFreeMegabytes()
    {
        var folder = Directory.CreateDirectory(Engine.Current.Application.DataFolder);
        return new DriveInfo(folder.FullName).AvailableFreeSpace >> 20;
    }
}
