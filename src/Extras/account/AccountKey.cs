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

    static string Place => Path.Combine(Engine.Current.Application.KeyFolder, "account.key");

    /// <summary>Returns the same id every time, or null if the computer stores no secret.</summary>
    public static string? GetId(ServiceType service)
    {
        try
        {
            return Hash($"{service} {Convert.ToHexStringLower(Read() ?? Create())}");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Failure(failure, $"The key of the player's accounts, {Place}");
            return null;
        }
    }

    /// <summary>Whether the id comes from an earlier version, which derived it from the names of the player and the computer.</summary>
    public static bool IsGuessable(ServiceData account) =>
        account.ServiceId is { } id && new[] { "", "network:" }.Any(prefix => id == Hash($"{prefix}{Environment.UserName}@{Environment.MachineName}"));

    static byte[]? Read() => File.Exists(Place) && File.ReadAllBytes(Place) is { Length: Length } key ? key : null;

    static byte[] Create()
    {
        Directory.CreateDirectory(Engine.Current.Application.KeyFolder);
        byte[] key = RandomNumberGenerator.GetBytes(Length);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(Place, options);
        file.Write(key);
        return key;
    }

    static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
