using model.config;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace model.user;

/// <summary>
/// What reading a stored state gave. A damaged part costs only itself: the rest is read, and what is then missing comes
/// from a new player's state.
/// </summary>
public sealed class StoredState
{
    /// <summary>Records that every state has had since the first version.</summary>
    static readonly string[] Needed =
    [
        nameof(UserData.userProfile), nameof(UserData.statisticData), nameof(UserData.stars), nameof(UserData.money), nameof(UserData.quests),
        nameof(UserData.worldState),
    ];

    static readonly HashSet<string> Known = new(typeof(UserData).GetMembers().Select(static member => member.Name), StringComparer.OrdinalIgnoreCase);

    readonly List<string> _damage = [];

    StoredState() { }

    /// <summary>Null when the text is no state at all. Its file must be kept aside, never written over.</summary>
    public UserData? User { get; private set; }

    /// <summary>The parts that were left out. The file still holds them and is worth a copy before the next save.</summary>
    public IReadOnlyList<string> Damage => _damage;

    /// <param name="json">The stored text.</param>
    /// <param name="newPlayer">The text of a new player's state.</param>
    public static StoredState Read(string json, string newPlayer)
    {
        var result = new StoredState();
        JObject stored;
        try
        {
            stored = RecordJson.Parse(json);
        }
        catch (JsonException failure)
        {
            result.Report(failure.Message);
            return result;
        }
        result.TakeMissingRecords(stored, RecordJson.Parse(newPlayer));
        var user = new UserData();
        RecordJson.Fill(user, stored, onDamage: result.Report);
        TakeMissingStocks(user, RecordJson.Read<UserData>(newPlayer));
        result.User = user;
        return result;
    }

    /// <summary>Whether a state from elsewhere may take the place of the player's: what it lacked he would lose.</summary>
    public static bool IsWhole(string? json)
    {
        try
        {
            var state = RecordJson.Parse(json ?? "");
            return Needed.All(name => state[name] is JObject) && (string?)state[nameof(UserData.statisticData)]!["userId"] is { Length: > 0 };
        }
        catch (JsonException)
        {
            return false;
        }
    }

    void TakeMissingRecords(JObject stored, JObject newPlayer)
    {
        // Names that only a newer game knows do no harm; where something is missing, its name may have been damaged.
        string unknown = string.Join(", ", stored.Properties().Select(static record => record.Name).Where(static name => !Known.Contains(name)));
        foreach (var (name, record) in newPlayer)
        {
            if (record is not JContainer) continue;
            var found = stored.GetValue(name, StringComparison.OrdinalIgnoreCase);
            if (found?.Type == record.Type) continue;
            if (found == null && unknown != "") Report($"{name} is missing, and nobody knows {unknown}");
            if (found is { Type: not JTokenType.Null }) Report($"{name}: {found.Type} instead of {record.Type}");
            found?.Parent?.Remove();
            stored[name] = record;
        }
    }

    static void TakeMissingStocks(UserData user, UserData newPlayer)
    {
        user.boosters.AddRange(newPlayer.boosters.ExceptBy(user.boosters.Select(stock => stock.type), stock => stock.type));
        user.start_boosters.AddRange(newPlayer.start_boosters.ExceptBy(user.start_boosters.Select(stock => stock.type), stock => stock.type));
        foreach (var (type, pool) in newPlayer.additionalLives.LivesDictionary) user.additionalLives.LivesDictionary.TryAdd(type, pool);
    }

    void Report(string damage)
    {
        _damage.Add(damage);
        ModelLog.Error($"The player's state is damaged: {damage}");
    }
}
