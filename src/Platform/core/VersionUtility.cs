using model.user;

namespace core;

/// <summary>What the version and the command line make of this run.</summary>
public static class VersionUtility
{
    /// <summary>Only levels are played, without the world, saving and servers.</summary>
    public static bool IsMetaOffVersion() => VersionOrigin.IsPlayTestVersion() || TestSwitches.Current.testLevelURL != null;

    /// <summary>The state was last written by an older version.</summary>
    public static bool VersionChanged(UserData user) => user.version < VersionOrigin.GetIntAppVersion();
}
