using Newtonsoft.Json;

namespace model.config;

/// <summary>The adverts that the player has watched.</summary>
public sealed class ADState : BaseModel
{
    /// <summary>The day on which the daily counts were last reset.</summary>
    public int LastWatchAdDay;

    [JsonConverter(typeof(AdPlacementStatesConverter))]
    public List<ADPlacementState> Placements = [];
}
