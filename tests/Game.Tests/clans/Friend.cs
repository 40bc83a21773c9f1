using System.Text;
using Newtonsoft.Json.Linq;
using tests.server;

namespace tests.clans;

/// <summary>Another player on the same servers, without a game.</summary>
sealed class Friend(ServedGame served) : IDisposable
{
    readonly HttpClient _client = new();

    /// <returns>The id of the new clan, which has no other members.</returns>
    public string Found(bool isPrivate = false)
    {
        string clan = $"clan_name=The Friends&emblem=clan_emblem_swan&type={(isPrivate ? 1 : 0)}&min_level=20";
        return (string)Do("create", $"{clan}&user_id=friend&user_name=Friend&user_levels=50&ccode=GB")[0]!["Id"]!;
    }

    /// <summary>Returns the public id of the only player who wants to join.</summary>
    public string GetApplicant(string clan) => (string)Do("get", $"clan_id={clan}&user_id=friend&full=true")[0]!["Requests"]!.Single()!;

    /// <returns>The server's answer.</returns>
    public JToken Do(string path, string body, string server = "clans/api/v3") => Task.Run(async () =>
    {
        using var response = await _client.PostAsync($"{served.Address}/quillmere/{server}/{path}", new StringContent(body, Encoding.UTF8));
        return JToken.Parse(await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync())["data"]!;
    }).Result;

    public void Dispose() => _client.Dispose();
}
