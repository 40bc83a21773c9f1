using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using model.requests;

namespace backend;

/// <summary>Those who try out the game may do more than players. Their games know a key.</summary>
sealed class Testers(string key)
{
    readonly byte[] _key = Encoding.UTF8.GetBytes(key);

    public bool Ask(Request request) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(request.testers_key ?? ""), _key);

    /// <summary>How many seconds testers have moved the clock of their game by. The servers go along with it.</summary>
    public long GetOffset(Request request) => Ask(request) ? request.offset ?? 0 : 0;

    /// <summary>Refuses requests of all others.</summary>
    public Func<T, IResult> Only<T>(Func<T, IResult> answer) where T : Request =>
        request => Ask(request) ? answer(request) : Results.StatusCode(StatusCodes.Status403Forbidden);
}
