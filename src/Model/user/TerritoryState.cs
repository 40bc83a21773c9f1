using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's progress in a territory.</summary>
public sealed class TerritoryState : BaseModel
{
    public string? ID;

    /// <summary>Not stored, but derived from the completed quests.</summary>
    [JsonIgnore] public List<string> OpenedBuildings = [];

    /// <summary>At most one entry per building.</summary>
    public List<BuildingAnimIndex> OverridedBuildingAnimIndices = [];

    [Passing] public bool ForceRewardBubbleWasShown;

    /// <summary>The last completed quest, until the characters have commented on it.</summary>
    [Passing] public string? UntoldQuest;

    /// <summary>The chosen looks by building.</summary>
    public Dictionary<string, int> SelectedVariants = [];

    public string TryGetVariantName(BuildingModel building) =>
        SelectedVariants.TryGetValue(building.ID, out var variant) ? building.GetVariantName(variant) : building.ID;

    /// <summary>Applies what a completed quest changes in the territory.</summary>
    public void ProcessObjects(List<string> objectsToAdd, List<HideObjectParams> objectsToHide, List<BuildingUpdateParams>? objectsToUpdate)
    {
        OpenedBuildings.AddRange(objectsToAdd);
        OpenedBuildings.RemoveAll(building => objectsToHide.Exists(hidden => hidden.ID == building));
        foreach (var update in objectsToUpdate ?? [])
        {
            var shown = OverridedBuildingAnimIndices.Find(entry => entry.BuildingId == update.BuildingId);
            // Copied, because the original belongs to the configuration and must not change.
            if (shown == null) OverridedBuildingAnimIndices.Add(new BuildingAnimIndex(update.BuildingId, update.AnimIndex));
            else shown.AnimIndex = update.AnimIndex;
        }
    }

    public void Reset()
    {
        OpenedBuildings = [];
        OverridedBuildingAnimIndices = [];
        ForceRewardBubbleWasShown = false;
        UntoldQuest = null;
    }
}
