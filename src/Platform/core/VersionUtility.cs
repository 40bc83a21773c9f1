using model.user;

namespace core;

/// <summary>What the version and the command line make of this run.</summary>
public static class VersionUtility
{
    /// <summary>The testers' tools are on.</summary>
    public static bool IsTestBuild { get; set; }

    /// <summary>A level file to play instead of the player's next level; the game then runs without its world.</summary>
    public static string? testLevelURL { get; set; }

    /// <summary>Only levels are played, without the world, saving and servers.</summary>
    public static bool IsMetaOffVersion() => VersionOrigin.IsPlayTestVersion() || testLevelURL != null;

    /// <summary>The state was last written by an older version.</summary>
    public static bool VersionChanged(UserData user) => user.version < VersionOrigin.GetIntAppVersion();
}
