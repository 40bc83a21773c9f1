using System.Text;

namespace model.user;

/// <summary>
/// Encodes the player's state for the game server: it cannot be read at a glance, and depends on the device. This is no protection, which is up to
/// the connection.
/// </summary>
public static class RequestEncoder
{
    /// <param name="deviceId">Letters and digits only. It is also sent unencoded.</param>
    public static string GetEncodeState(string state, string deviceId) => Combine(Convert.ToBase64String(Encoding.UTF8.GetBytes(state)), deviceId);

    /// <exception cref="FormatException">The state was encoded for another device, or is damaged.</exception>
    public static string DecodeRequest(string encodeValue, string deviceId) =>
        Encoding.UTF8.GetString(Convert.FromBase64String(Combine(encodeValue, deviceId)));

    static string Combine(string text, string key) => string.Create(text.Length, (text, key), static (result, from) =>
    {
        for (int i = 0; i < result.Length; i++) result[i] = (char)(from.text[i] ^ from.key[i % from.key.Length]);
    });
}
