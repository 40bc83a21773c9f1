using engine;

namespace core;

/// <summary>Determines how much the game can still write.</summary>
public static class DiskSpace
{
    /// <summary>Megabytes that always stay free, because the player's progress cannot be saved on a full disk.</summary>
    const int Spare = 1;

    public static bool HasRoom(float megabytes) => GetFreeMegabytes() > megabytes + Spare;

    /// <summary>Returns the number of bytes that the game may write, leaving some space free.</summary>
    public static long GetRoom() => Math.Max(GetFreeMegabytes() - Spare, 0) << 20;

    static long GetFreeMegabytes()
    {
        var folder = Directory.CreateDirectory(Engine.Current.Application.DataFolder);
        return new DriveInfo(folder.FullName).AvailableFreeSpace >> 20;
    }
}
