using MessagePack;
using Newtonsoft.Json;

namespace model.config;

/// <summary>The places where the player may watch an advert for a reward.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class ADConfig
{
    public bool AdAvailable;

    [JsonConverter(typeof(AdPlacementsModelsConverter))]
    public List<AdPlacementData> Placements = [];
}
