using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using model.requests;

namespace backend;

/// <summary>Identifies testers by a key that their games send, and gives them additional rights.</summary>
sealed class Testers(string key)
{
    readonly byte[] _key = Encoding.UTF8.GetBytes(key);

    public bool Sent(Request request) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(request.testers_key ?? ""), _key);

    /// <summary>Returns the seconds by which a tester has moved the game's clock, which the servers then use too.</summary>
    public long GetOffset(Request request) => Sent(request) ? request.offset ?? 0 : 0;

    /// <summary>Refuses requests from other players.</summary>
    public Func<T, IResult> Only<T>(Func<T, IResult> answer) where T : Request =>
        request => Sent(request) ? answer(request) : Results.StatusCode(StatusCodes.Status403Forbidden);
}
