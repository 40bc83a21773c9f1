using System.Security.Cryptography;
using System.Text;
using engine;
using model.config;
using model.user;

namespace account;

/// <summary>
/// The secret of whoever uses this computer. His accounts are named after it: who knows the name of one can read and replace the progress in it,
/// so that nobody must be able to guess it. It lies outside the game's own files, to find the progress again when they are gone.
/// </summary>
public static class AccountKey
{
    const int Length = 32;

    static string Place => Path.Combine(Engine.Current.Application.KeyFolder, "account.key");

    /// <summary>The same whenever it is asked for. Null when the computer keeps no secret.</summary>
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

    /// <summary>Earlier versions named it after the player and his computer.</summary>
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
