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
                if (configuration.WorldModel.GetBuildingByID(building) is { } model) opened.Add(FindLook(model, territory));
            opened.RemoveAll(building => quest.hideAnimationObjects.Exists(hidden => hidden.ID == building));
        }
        territory.OpenedBuildings = [.. opened.Distinct()];
    }

    /// <summary>The look chosen by the player or for him; the first, if the game was left before the choice.</summary>
    static string FindLook(BuildingModel building, TerritoryState territory) =>
        building.GetVariantName(territory.SelectedVariants.GetValueOrDefault(building.ID, Math.Max(building.PreselectedVariantIndex, 0)));
}
