using model.user;

namespace core;

/// <summary>Properties of this run that depend on the version and the command line.</summary>
public static class VersionUtility
{
    /// <summary>Whether only levels are played, without the town, saving and servers.</summary>
    public static bool IsMetaOffVersion() => VersionOrigin.IsPlayTestVersion() || TestSwitches.Current.testLevelURL != null;

    /// <summary>Whether an older version wrote the state.</summary>
    public static bool VersionChanged(UserData user) => user.version < VersionOrigin.GetIntAppVersion();
}
