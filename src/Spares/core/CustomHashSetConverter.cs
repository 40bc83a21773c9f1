using engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace spares.core;

/// <summary>Writes a set of texts as an object with one member per text, which is easier to edit by hand than a list.</summary>
public sealed class CustomHashSetConverter : JsonConverter<HashSet<string>>
{
    public override void WriteJson(JsonWriter writer, HashSet<string>? value, JsonSerializer serializer)
    {
        writer.WriteStartObject();
        foreach (string element in value ?? [])
        {
            writer.WritePropertyName(element);
            writer.WriteValue(element);
        }
        writer.WriteEndObject();
    }

    public override HashSet<string> ReadJson(
        JsonReader reader, Type objectType, HashSet<string>? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        HashSet<string> elements = [.. JObject.Load(reader).Properties().Select(static member => member.Name)];
        foreach (string element in elements) Log.Info(element);
        return elements;
    }
}
