using System.Globalization;
using engine;

namespace core;

/// <summary>The application's version: release, play test and development, as in 3.0.0. It determines the kind of build.</summary>
public static class VersionOrigin
{
    static string _text = "0.0.0";
    static int _release, _playTest, _dev;

    public static void SetStringVersion(string version)
    {
        _text = version;
        var parts = version.Split('.');
        if (parts.Length != 3) Log.Error($"The application's version '{version}' should have three numbers");
        (_release, _playTest, _dev) = parts.Length == 3 ? (Parse(parts[0]), Parse(parts[1]), Parse(parts[2])) : (0, 0, 0);
    }

    public static string GetStringAppVersion() => _text;
    public static int GetReleaseVersion() => _release;

    public static bool IsReleaseVersion() => _release != 0 && _playTest == 0 && _dev == 0;

    /// <summary>Whether this build only has levels, without the town.</summary>
    public static bool IsPlayTestVersion() => _playTest != 0;

    public static bool IsDevVersion() => _dev != 0;

    /// <inheritdoc cref="Application.GetVersionNumber"/>
    /// <param name="version">By default the application's own.</param>
    public static int GetIntAppVersion(string version = "")
    {
        if (version == "") version = _text;
        if (Application.GetVersionNumber(version) is { } number) return number;
        Log.Error($"'{version}' is no version");
        return 0;
    }

    static int Parse(string part) => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
