using engine;

namespace core;

/// <summary>How much the game can still write.</summary>
public static class DiskSpace
{
    /// <summary>Megabytes that always stay free: a disk that is filled to the last byte would cost the player his progress.</summary>
    const int Spare = 1;

    public static bool HasRoom(float megabytes) => GetFreeMegabytes() > megabytes + Spare;

    /// <summary>How many bytes the game may still write, with some to spare for the player.</summary>
    public static long GetRoom() => Math.Max(GetFreeMegabytes() - Spare, 0) << 20;

    static long GetFreeMegabytes()
    {
        var folder = Directory.CreateDirectory(Engine.Current.Application.DataFolder);
        return new DriveInfo(folder.FullName).AvailableFreeSpace >> 20;
    }
}
