using model.config;
using model.content;
using model.user;

namespace world;

/// <summary>What a quest opens in its territory, and what all completed ones have opened: the latter is no part of the stored state.</summary>
static class OpenedBuildings
{
    /// <summary>Finds out anew what stands in a territory. Quests that are no longer configured have no part in it.</summary>
    public static void Restore(TerritoryState territory, QuestData progress, SystemModel configuration)
    {
        var opened = new List<string>(configuration.WorldModel.GetTerritoryByID(territory.ID)?.StartBuildings ?? []);
        foreach (string id in progress.completedQuests)
        {
            if (configuration.Quests.QuestModel.GetQuestById(id) is not { } quest || quest.territoryId != territory.ID) continue;
            foreach (string building in quest.animationObjects)
                if (configuration.WorldModel.GetBuildingByID(building) is { } model) opened.Add(model.GetVariantName(FindLook(model, territory)));
            opened.RemoveAll(building => quest.hideAnimationObjects.Exists(hidden => hidden.ID == building));
        }
        territory.OpenedBuildings = [.. opened.Distinct()];
    }

    /// <summary>The look chosen by the player or for him. Who left the game before he chose has the first one, and can change it.</summary>
    static int FindLook(BuildingModel building, TerritoryState territory)
    {
        if (territory.SelectedVariants.TryGetValue(building.ID, out int chosen)) return chosen;
        if (building.PreselectedVariantIndex >= 0) return building.PreselectedVariantIndex;
        if (building.HasVariants) territory.SelectedVariants[building.ID] = 0;
        return 0;
    }
}
