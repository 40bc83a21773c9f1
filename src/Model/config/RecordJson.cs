using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace model.config;

/// <summary>What happens to existing items of a list when JSON is read into its record.</summary>
public enum ListFilling { Append, Replace }

/// <summary>
/// Records as JSON: members by name, including nulls and defaults; enumerations as numbers. Reading updates an existing record and leaves unmentioned
/// members unchanged.
/// </summary>
public static class RecordJson
{
    static readonly RecordContracts Appending = new(), Replacing = new(replacesLists: true), Comparing = new(onlyProgress: true);

    public static string Write(object record) => Write(record, Appending);

    /// <summary>Throws if any part of the text does not match.</summary>
    public static T Read<T>(string json) where T : new()
    {
        var record = new T();
        Fill(record, json);
        return record;
    }

    /// <summary>Throws if any part of the text does not match.</summary>
    public static void Fill(object record, string json, ListFilling lists = ListFilling.Append) => Fill(record, Parse(json), lists);

    /// <summary>Reports each part that does not match and leaves it unchanged; everything else is read.</summary>
    public static void Fill(object record, JObject json, ListFilling lists = ListFilling.Append, Action<string>? onDamage = null) =>
        Fill(record, json, lists == ListFilling.Replace ? Replacing : Appending, onDamage);

    /// <summary>
    /// Returns the progress in a stored record, for comparing it with another one. Members that are missing have the value of a new record, because
    /// otherwise every update of the game would count as progress. Members of a newer game, which are unknown here, are included.
    /// </summary>
    public static JObject ReadProgress<T>(string json) where T : new()
    {
        var (progress, record) = (Parse(json), new T());
        Fill(record, progress, Comparing, onDamage: static _ => { });
        var known = Parse(Write(record, Comparing));
        // Replaces all known members, passing ones by null. The others stay.
        progress.Merge(known, new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Merge, MergeNullValueHandling = MergeNullValueHandling.Merge });
        return progress;
    }

    /// <summary>Replaces every 64-bit number that would be written, however deep in the record it is.</summary>
    public static void ChangeNumbers(object record, Func<long, long> change)
    {
        switch (record)
        {
            case string:
                break;
            case IDictionary map:
                foreach (object key in map.Keys.Cast<object>().ToArray())
                {
                    if (map[key] is long number) map[key] = change(number);
                    else if (map[key] is { } value) ChangeNumbers(value, change);
                }
                break;
            case IEnumerable items:
                foreach (object item in items.OfType<object>()) ChangeNumbers(item, change);
                break;
            case not null when Appending.ResolveContract(record.GetType()) is JsonObjectContract contract:
                foreach (var member in contract.Properties.Where(static member => member is { Ignored: false, Readable: true, Writable: true }))
                {
                    object? value = member.ValueProvider!.GetValue(record);
                    if (value is long number) member.ValueProvider.SetValue(record, change(number));
                    else if (value != null) ChangeNumbers(value, change);
                }
                break;
        }
    }

    /// <summary>Throws if the text is not a JSON object.</summary>
    public static JObject Parse(string json)
    {
        // Prevents texts that look like dates from being converted.
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        var parsed = JObject.Load(reader);
        if (reader.Read()) throw new JsonReaderException("The text continues after the end of the object");
        return parsed;
    }

    /// <summary>Returns everything before the point where the text is cut off or invalid; empty if that is at its beginning.</summary>
    public static JObject ParseBeginning(string json)
    {
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        using var writer = new JTokenWriter();
        try
        {
            writer.WriteToken(reader);
        }
        catch (JsonException)
        {
            // The writer contains everything that was read until then.
        }
        return writer.Token as JObject ?? [];
    }

    static string Write(object record, RecordContracts contracts) => JsonConvert.SerializeObject(record, Formatting.None, CreateSettings(contracts));

    static void Fill(object record, JObject json, RecordContracts contracts, Action<string>? onDamage)
    {
        var settings = CreateSettings(contracts);
        if (onDamage != null)
            settings.Error = (_, failure) =>
            {
                onDamage($"{failure.ErrorContext.Path}: {failure.ErrorContext.Error.Message}");
                failure.ErrorContext.Handled = true;
            };
        using var reader = json.CreateReader();
        JsonSerializer.Create(settings).Populate(reader, record);
    }

    static JsonSerializerSettings CreateSettings(RecordContracts contracts) =>
        new() { ContractResolver = contracts, DateParseHandling = DateParseHandling.None };
}
