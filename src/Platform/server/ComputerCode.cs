using System.Security.Cryptography;
using System.Text;

namespace server;

/// <summary>Tells the player's computers apart, even if the game's files were copied from one to the other.</summary>
static class ComputerCode
{
    /// <summary>The system's own id. The name of a computer can change with its network.</summary>
    const string SystemId = "/etc/machine-id";

    /// <summary>Returns the same code every time. It contains neither the computer's name nor its id.</summary>
    public static string Get()
    {
        string name = File.Exists(SystemId) ? File.ReadAllText(SystemId) : Environment.MachineName;
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"quillmere {name}")));
    }
}
