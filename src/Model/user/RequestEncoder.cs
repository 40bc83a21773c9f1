using System.Text;

namespace model.user;

/// <summary>
/// How the player's state travels to the game server and back: not readable at a glance, and bound to the device. It is no
/// protection; that is the connection's part.
/// </summary>
public static class RequestEncoder
{
    /// <param name="deviceId">Letters and digits only; also sent in clear.</param>
    public static string GetEncodeState(string state, string deviceId) => Combine(Convert.ToBase64String(Encoding.UTF8.GetBytes(state)), deviceId);

    /// <exception cref="FormatException">It was encoded for another device, or is damaged.</exception>
    public static string DecodeRequest(string encodeValue, string deviceId) =>
        Encoding.UTF8.GetString(Convert.FromBase64String(Combine(encodeValue, deviceId)));

    static string Combine(string text, string key) => string.Create(text.Length, (text, key), static (result, from) =>
    {
        for (int i = 0; i < result.Length; i++) result[i] = (char)(from.text[i] ^ from.key[i % from.key.Length]);
    });
}
