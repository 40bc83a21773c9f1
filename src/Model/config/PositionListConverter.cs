/*
 * Merges a JSON array into a list in place, so that items which exist already remain the same
 * objects and keep the members that the JSON does not mention.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace model.config;

/// <summary>Updates an existing list: items are changed by position, and the list never becomes shorter.</summary>
public sealed class PositionListConverter<T> : JsonConverter<List<T>> where T : class
{
    public override bool CanWrite => false;

    public override List<T> ReadJson(JsonReader reader, Type type, List<T>? existing, bool hasExisting, JsonSerializer serializer)
    {
        var items = existing ?? [];
        if (reader.TokenType == JsonToken.Null) return items;
        foreach (var (index, token) in JArray.Load(reader).Index())
        {
            // A null leaves the item at its position unchanged: with two items, [null, {…}, {…}]
            // skips the first, updates the second and adds a third.
            if (token.Type == JTokenType.Null) continue;
            if (index < items.Count) serializer.Populate(token.CreateReader(), items[index]);
            else items.Add(token.ToObject<T>(serializer)!);
        }
        return items;
    }

    public override void WriteJson(JsonWriter writer, List<T>? value, JsonSerializer serializer) => throw new NotImplementedException();
}
