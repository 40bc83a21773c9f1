using System.Security.Cryptography;
using System.Text;
using engine;
using model.config;
using model.user;

namespace account;

/// <summary>
/// A random secret from which the player's account ids are derived. Knowing an id is enough to read and replace its progress, so it must be
/// impossible to guess. It is stored outside the game's files, so that progress can be recovered when they are deleted.
/// </summary>
public static class AccountKey
{
    const int Length = 32;

    static string Folder => Engine.Current.Application.KeyFolder;
    static string Place => Path.Combine(Folder, "account.key");

    /// <summary>Contains the id of the last account of the social network. It comes from another computer if the player entered a code.</summary>
    static string Last => Path.Combine(Folder, "account.last");

    /// <summary>Returns the same id every time, or null if the computer stores no secret.</summary>
    public static string? GetId(ServiceType service) => Try(Place, () => Hash($"{service} {Convert.ToHexStringLower(Read() ?? Create())}"));

    /// <summary>Returns the id of the social network's account that was last used on this computer, or else the computer's own.</summary>
    public static string? GetLastId() =>
        Try(Last, static () => File.Exists(Last) ? File.ReadAllText(Last) : null) is { Length: > 0 } id ? id : GetId(ServiceType.Facebook);

    /// <summary>Stores the account that the player uses, so that they can sign in again without its code.</summary>
    public static void Remember(ServiceData? account)
    {
        if (account is { ServiceType: ServiceType.Facebook, ServiceId: { } id }) Try(Last, () => Write(Last, Encoding.UTF8.GetBytes(id)));
    }

    /// <summary>
    /// Forgets the account that was last used, so that the next player on this computer gets one of their own. If it came from another computer, the
    /// secret remains: this computer's accounts can belong to somebody else.
    /// </summary>
    public static void Forget() => Try(Folder, static () =>
    {
        if (GetLastId() != GetId(ServiceType.Facebook)) File.Delete(Last);
        else if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
        return Folder;
    });

    /// <summary>Whether the id comes from an earlier version, which derived it from the names of the player and the computer.</summary>
    public static bool IsGuessable(ServiceData account) =>
        account.ServiceId is { } id && new[] { "", "network:" }.Any(prefix => id == Hash($"{prefix}{Environment.UserName}@{Environment.MachineName}"));

    static byte[]? Read() => File.Exists(Place) && File.ReadAllBytes(Place) is { Length: Length } key ? key : null;

    static byte[] Create() => Write(Place, RandomNumberGenerator.GetBytes(Length));

    /// <summary>Writes a file that other users of the computer cannot read.</summary>
    static byte[] Write(string path, byte[] content)
    {
        Directory.CreateDirectory(Folder);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(path, options);
        file.Write(content);
        return content;
    }

    static T? Try<T>(string path, Func<T?> step) where T : class
    {
        try
        {
            return step();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"The player's accounts, {path}");
            return null;
        }
    }

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
