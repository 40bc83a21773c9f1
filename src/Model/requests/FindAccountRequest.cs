using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace model.requests;

/// <summary>Finds the account for a code that the player has read on another computer. The answer is its id, or empty if there is none.</summary>
public sealed class FindAccountRequest : Request
{
    public required string code;

    public override string Path => "/account";

    /// <summary>
    /// Returns the code of an account: 20 digits. Anyone who knows it can read and replace the player's progress, so it must only be shown to players who
    /// ask for it, and never written to a log or a report.
    /// </summary>
    public static string GetCode(string account)
    {
        ulong number = BinaryPrimitives.ReadUInt64BigEndian(SHA256.HashData(Encoding.UTF8.GetBytes(account)));
        return number.ToString("D20", CultureInfo.InvariantCulture);
    }
}
