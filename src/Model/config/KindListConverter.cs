using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace model.config;

/// <summary>
/// Reads a list whose items state their kind. Items of unknown kinds are skipped, unless unknown members count as errors. In filling mode, existing
/// items are updated by position, and the list never becomes shorter.
/// </summary>
public abstract class KindListConverter<TItem, TKind>(string kindMember, bool fillsItems = false) : JsonConverter where TItem : class where TKind : struct, Enum
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => type == typeof(TItem);

    public override object ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        var items = fillsItems && existing is List<TItem> present ? present : [];
        if (reader.TokenType == JsonToken.Null) return items;
        foreach (var (index, token) in JArray.Load(reader).Index())
        {
            if (ReadKind((token as JObject)?[kindMember]) is { } kind && FindType(kind) is { } found)
            {
                if (index < items.Count) serializer.Populate(token.CreateReader(), items[index]);
                else if (token.ToObject(found, serializer) is TItem item) items.Add(item);
            }
            else if (serializer.MissingMemberHandling == MissingMemberHandling.Error)
            {
                IJsonLineInfo place = token;
                var (line, position) = (place.LineNumber, place.LinePosition);
                throw new JsonSerializationException(
                    $"No known {kindMember}. Path '{token.Path}', line {line}, position {position}.", token.Path, line, position, null);
            }
            // An empty place keeps the positions, by which RecordJson.ReadProgress merges the list with its text.
            else if (serializer.ContractResolver is RecordContracts { OnlyProgress: true }) items.Add(null!);
        }
        return items;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotImplementedException();

    /// <summary>Returns null to skip the item.</summary>
    protected abstract Type? FindType(TKind kind);

    static TKind? ReadKind(JToken? kind) =>
        kind is { Type: JTokenType.Integer or JTokenType.String } && Enum.TryParse<TKind>((string?)kind, out var parsed) ? parsed : null;
}
