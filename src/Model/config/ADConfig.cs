using MessagePack;
using Newtonsoft.Json;

namespace model.config;

/// <summary>The places where the player may watch an advert for a reward.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class ADConfig : IMessagePackSerializationCallbackReceiver
{
    public bool AdAvailable;

    [JsonConverter(typeof(AdPlacementsModelsConverter))]
    public List<AdPlacementData> Placements = [];

    public void OnBeforeSerialize() { }

    /// <summary>Placements of a kind that this version does not have are left out.</summary>
    public void OnAfterDeserialize() => Placements.RemoveAll(placement => placement == null);
}
