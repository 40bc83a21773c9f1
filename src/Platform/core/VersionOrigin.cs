using System.Globalization;
using engine;
using model.config;

namespace core;

/// <summary>The application's version: release, play test and development, as in 3.0.0. It determines the kind of build.</summary>
public static class VersionOrigin
{
    static readonly PerGame<(string Text, int Release, int PlayTest, int Dev)> Running = new(static () => ("0.0.0", 0, 0, 0));

    public static void SetStringVersion(string version)
    {
        var parts = version.Split('.');
        if (parts.Length != 3) Log.Error($"The application's version '{version}' should have three numbers");
        Running.Value = parts.Length == 3 ? (version, Parse(parts[0]), Parse(parts[1]), Parse(parts[2])) : (version, 0, 0, 0);
    }

    public static string GetStringAppVersion() => Running.Value.Text;
    public static int GetReleaseVersion() => Running.Value.Release;

    public static bool IsReleaseVersion() => Running.Value.Release != 0 && Running.Value.PlayTest == 0 && Running.Value.Dev == 0;

    /// <summary>Whether this build only has levels, without the town.</summary>
    public static bool IsPlayTestVersion() => Running.Value.PlayTest != 0;

    public static bool IsDevVersion() => Running.Value.Dev != 0;

    /// <inheritdoc cref="Application.GetVersionNumber"/>
    /// <param name="version">By default the application's own.</param>
    public static int GetIntAppVersion(string version = "")
    {
        if (version == "") version = Running.Value.Text;
        if (Application.GetVersionNumber(version) is { } number) return number;
        Log.Error($"'{version}' is not a version");
        return 0;
    }

    static int Parse(string part) => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
