using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace builder;

/// <summary>The picture set and the fonts: npm packages with the versions in <c>content/package-lock.json</c>.</summary>
public static class Packages
{
    public const string Folder = "node_modules";

    /// <summary>A copy of the list at the last installation.</summary>
    const string Installed = Folder + "/.installed", Wanted = "package-lock.json";

    /// <summary>Installs missing or outdated packages. Returns null, or a description of the problem.</summary>
    /// <remarks>Only one installation runs at a time, because npm empties the folder first.</remarks>
    [MethodImpl(MethodImplOptions.Synchronized)]
    public static string? Install(string content)
    {
        string wanted = Path.Combine(content, Wanted), installed = Path.Combine(content, Installed);
        if (!File.Exists(wanted) || File.Exists(installed) && File.ReadAllText(installed) == File.ReadAllText(wanted)) return null;
        Console.Error.WriteLine("Installing the picture set and the fonts ...");
        try
        {
            bool onWindows = OperatingSystem.IsWindows();
            using var npm = Process.Start(
                new ProcessStartInfo(onWindows ? "cmd" : "npm", (onWindows ? "/c npm " : "") + "ci --no-audit --no-fund --loglevel=error")
                {
                    WorkingDirectory = content, RedirectStandardOutput = true, RedirectStandardError = true,
                })!;
            var output = npm.StandardOutput.ReadToEndAsync();
            string errors = npm.StandardError.ReadToEnd();
            npm.WaitForExit();
            if (npm.ExitCode != 0) return $"npm could not install the picture set and the fonts of {wanted}:\n{errors}{output.GetAwaiter().GetResult()}";
            File.Copy(wanted, installed, overwrite: true);
            return null;
        }
        catch (Win32Exception)
        {
            return "The picture set and the fonts come as npm packages, and npm is missing. "
                + "Please install Node.js with npm (on Debian or Ubuntu: sudo apt-get install npm).";
        }
    }
}
