using model.config;
using model.content;
using model.user;

namespace world;

/// <summary>Calculates which buildings the completed quests of a territory have opened, because this is not saved.</summary>
static class OpenedBuildings
{
    /// <summary>Recalculates the buildings of a territory. Ignores quests that are no longer configured.</summary>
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

    /// <summary>Returns the chosen look. Players who left the game before choosing get the first one, and can change it.</summary>
    static int FindLook(BuildingModel building, TerritoryState territory)
    {
        if (territory.SelectedVariants.TryGetValue(building.ID, out int chosen)) return chosen;
        if (building.PreselectedVariantIndex >= 0) return building.PreselectedVariantIndex;
        if (building.HasVariants) territory.SelectedVariants[building.ID] = 0;
        return 0;
    }
}
