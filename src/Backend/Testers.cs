using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace backend;

/// <summary>Those who try out the game may do more than players. Their games know a key.</summary>
sealed class Testers(string key)
{
    readonly byte[] _key = Encoding.UTF8.GetBytes(key);

    public bool Ask(Parameters parameters) => CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(parameters["testers_key"]), _key);

    /// <summary>How many seconds testers have moved the clock of their game by. The servers go along with it.</summary>
    public long GetOffset(Parameters parameters) => Ask(parameters) ? parameters.GetNumber<int>("offset") : 0;

    /// <summary>Nobody else gets this answer.</summary>
    public Func<Parameters, IResult> Only(Func<Parameters, IResult> answer) =>
        parameters => Ask(parameters) ? answer(parameters) : Results.StatusCode(StatusCodes.Status403Forbidden);
}
