/*
 * Finds the language of the player's system from the settings of each platform and shortens it to
 * the part before the first separator.
 */
using System.Diagnostics;
using System.Runtime.Versioning;
using Microsoft.Win32;

namespace desktop;

public static class ComputerLanguage
{
    /// <summary>A code such as "de"; "en" if none is set.</summary>
    public static string Code
    {
        get
        {
            string? locale = OperatingSystem.IsWindows() ? ReadWindows() : OperatingSystem.IsMacOS() ? ReadMac() : ReadLinux();
            // "de_DE.UTF-8" and "de-DE" both give "de". The line break is a separator because the
            // output of the macOS command ends with one.
            return locale?.Split('_', '-', '.', '@', '\n') is [{ Length: > 0 } code, ..] ? code : "en";
        }
    }

    /// <summary>
    /// The order is that of precedence; an empty variable counts as unset.
    /// </summary>
    static string? ReadLinux() =>
        new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(static name => Environment.GetEnvironmentVariable(name))
            .FirstOrDefault(static locale => !string.IsNullOrEmpty(locale));

    /// <summary>
    /// The first preferred display language wins; the regional format only stands in when that list
    /// is missing or empty.
    /// </summary>
    [SupportedOSPlatform("windows")]
    static string? ReadWindows() =>
        Registry.GetValue(@"HKEY_CURRENT_USER\Control Panel\Desktop", "PreferredUILanguages", null) is string[] and [var first, ..]
            ? first
            : Registry.GetValue(@"HKEY_CURRENT_USER\Control Panel\International", "LocaleName", null) as string;

    static string? ReadMac()
    {
        using var settings = Process.Start(new ProcessStartInfo("defaults", "read -g AppleLocale") { RedirectStandardOutput = true });
        return settings?.StandardOutput.ReadToEnd();
    }
}
