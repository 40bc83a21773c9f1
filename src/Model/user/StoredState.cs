using System.Text.RegularExpressions;
using model.config;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace model.user;

/// <summary>The result of reading a stored state. Damaged parts are left out and replaced by those of a new player.</summary>
public sealed partial class StoredState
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

    /// <summary>Null if the text is not a state. Its file must then be kept, and never overwritten.</summary>
    public UserData? User { get; private set; }

    /// <summary>The parts that were left out. They are still in the file, so copy it before the next save.</summary>
    public IReadOnlyList<string> Damage => _damage;

    /// <param name="json">The stored text.</param>
    /// <param name="newPlayer">The text of a new player's state.</param>
    public static StoredState Read(string json, string newPlayer)
    {
        var result = new StoredState();
        try
        {
            result.Take(RecordJson.Parse(json), newPlayer);
        }
        catch (JsonException failure)
        {
            result.Report(failure.Message);
        }
        return result;
    }

    /// <summary>Combines everything that can still be read from damaged texts. Returns null if there is nothing.</summary>
    /// <param name="texts">Newest first. Later ones only fill gaps.</param>
    public static UserData? Gather(IReadOnlyList<string> texts, string newPlayer)
    {
        var gathered = new JObject();
        foreach (string text in texts) FillGaps(gathered, RecordJson.ParseBeginning(text));
        if (gathered.Count == 0) return null;
        var result = new StoredState();
        result.Take(gathered, newPlayer);
        return result.User;
    }

    /// <summary>Whether a state from elsewhere is complete and may replace the player's own, which would lose anything missing.</summary>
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

    /// <summary>Removes the ids of linked accounts from a state, or from any text that quotes one. They work like passwords.</summary>
    public static string HideAccounts(string text) => AccountIds().Replace(text, "");

    [GeneratedRegex("""(?<="ServiceId":\s*")[^"]+""")]
    private static partial Regex AccountIds();

    static void FillGaps(JObject whole, JObject older)
    {
        foreach (var (name, value) in older)
        {
            // Only damage can turn a record into a number or a text. Null may be correct.
            if (whole[name] is not { } known || known.Type != JTokenType.Null && known is not JContainer && value is JContainer) whole[name] = value;
            else if (known is JObject record && value is JObject part) FillGaps(record, part);
        }
    }

    void Take(JObject stored, string newPlayer)
    {
        if (stored.Count == 0) Report("there is nothing in it");
        TakeMissingRecords(stored, RecordJson.Parse(newPlayer));
        var user = new UserData();
        RecordJson.Fill(user, stored, onDamage: Report);
        TakeMissingStocks(user, RecordJson.Read<UserData>(newPlayer));
        User = user;
    }

    void TakeMissingRecords(JObject stored, JObject newPlayer)
    {
        // Names from a newer game are harmless. But if something is missing, an unknown name may be its damaged one.
        string unknown = string.Join(", ", stored.Properties().Select(static record => record.Name).Where(static name => !Known.Contains(name)));
        if (unknown != "" && stored.GetValue(nameof(UserData.MaxCompletedMatch3Level), StringComparison.OrdinalIgnoreCase) == null)
            Report($"the level is missing, and nobody knows {unknown}");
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
