using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace model.config;

/// <summary>What becomes of the items that a list already holds when JSON is read into its record.</summary>
public enum ListFilling { Append, Replace }

/// <summary>
/// Records as JSON: public members by name, nulls and defaults included, enumerations as numbers. Reading fills a record
/// in place and leaves alone what the text does not mention.
/// </summary>
public static class RecordJson
{
    static readonly RecordContracts Appending = new(replacesLists: false), Replacing = new(replacesLists: true);

    public static string Write(object record) => JsonConvert.SerializeObject(record, Formatting.None, CreateSettings(Appending));

    /// <summary>Fails when any part of the text does not fit.</summary>
    public static T Read<T>(string json) where T : new()
    {
        var record = new T();
        Fill(record, json);
        return record;
    }

    /// <summary>Fails when any part of the text does not fit.</summary>
    public static void Fill(object record, string json, ListFilling lists = ListFilling.Append) => Fill(record, Parse(json), lists);

    /// <summary>Gives each part that does not fit to the handler and leaves it as it was; the rest is read.</summary>
    public static void Fill(object record, JObject json, ListFilling lists = ListFilling.Append, Action<string>? onDamage = null)
    {
        var settings = CreateSettings(lists == ListFilling.Replace ? Replacing : Appending);
        if (onDamage != null)
            settings.Error = (_, failure) =>
            {
                onDamage($"{failure.ErrorContext.Path}: {failure.ErrorContext.Error.Message}");
                failure.ErrorContext.Handled = true;
            };
        using var reader = json.CreateReader();
        JsonSerializer.Create(settings).Populate(reader, record);
    }

    /// <summary>Fails when the text is no JSON object.</summary>
    public static JObject Parse(string json)
    {
        // Texts that look like dates stay texts.
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        var parsed = JObject.Load(reader);
        if (reader.Read()) throw new JsonReaderException("The text goes on after its end");
        return parsed;
    }

    /// <summary>What stands before the place where the text breaks off or makes no sense any more. Empty when that is its beginning.</summary>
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
            // What was read until then is in the writer.
        }
        return writer.Token as JObject ?? [];
    }

    static JsonSerializerSettings CreateSettings(RecordContracts contracts) =>
        new() { ContractResolver = contracts, DateParseHandling = DateParseHandling.None };
}
