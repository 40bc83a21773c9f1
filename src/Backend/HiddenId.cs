using System.Security.Cryptography;
using System.Text;

namespace backend;

/// <summary>
/// Hides the real ids of players, because knowing one is enough to act for the player. Other players see a second id, which never changes.
/// </summary>
static class HiddenId
{
    public static string Of(string user) => new Guid(SHA256.HashData(Encoding.UTF8.GetBytes(user)).AsSpan(0, 16)).ToString();
}
