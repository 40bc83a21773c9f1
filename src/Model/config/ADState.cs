using Newtonsoft.Json;

namespace model.config;

/// <summary>The adverts that the player has watched.</summary>
public sealed class ADState : BaseModel
{
    /// <summary>The day on which the counts of the day last started anew.</summary>
    public int LastWatchAdDay;

    [JsonConverter(typeof(AdPlacementStatesConverter))]
    public List<ADPlacementState> Placements = [];
}
