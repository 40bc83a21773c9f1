using System.Security.Cryptography;
using System.Text;

namespace backend;

/// <summary>Anybody who knows a player's id can speak for him. Others therefore know him by a second one, which is always the same.</summary>
static class HiddenId
{
    public static string Of(string user) => new Guid(SHA256.HashData(Encoding.UTF8.GetBytes(user)).AsSpan(0, 16)).ToString();
}
