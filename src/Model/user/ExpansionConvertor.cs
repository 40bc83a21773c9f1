/*
 * Reads a JSON array of numbers into a list of resource groups; writing is left to Json.NET,
 * because CanWrite is false and WriteJson only throws.
 */
using model.config;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace model.user;

/// <summary>Reads the known packs in ascending order; unknown numbers are skipped.</summary>
public sealed class ExpansionConvertor : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => type == typeof(ResourceGroup);

    public override object ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        // A value that is not an array, even null, makes Load throw; items of another type, such
        // as "3" in quotes, are dropped.
        var numbers = JArray.Load(reader).Where(item => item.Type == JTokenType.Integer).Select(item => (long)item).ToHashSet();
        return Enum.GetValues<ResourceGroup>().Where(group => numbers.Contains((long)group)).ToList();
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotImplementedException();
}
