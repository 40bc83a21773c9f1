using model.config;
using model.content;
using model.user;

namespace core.validation;

/// <summary>Completes quests of the town in order, with all their changes.</summary>
public sealed class QuestReplay(UserData user, SystemModel configuration)
{
    readonly QuestModel _quests = configuration.Quests.QuestModel;

    /// <summary>Completes groups of quests in order, as long as there are enough stars.</summary>
    public void CompleteAffordable()
    {
        foreach (var group in GetGroups())
        {
            if (!user.stars.Enough(group.Sum(static quest => quest.cost))) return;
            foreach (var quest in group)
            {
                Complete(quest);
                user.stars.Spend(quest.cost, 0f);
            }
        }
    }

    /// <summary>
    /// Returns groups of quests that become available together. If the path branches, it continues after the first quest that leads further.
    /// </summary>
    /// <exception cref="InvalidDataException">A quest leads to one that does not exist.</exception>
    public IEnumerable<IReadOnlyList<CoreQuestItemModel>> GetGroups()
    {
        var passed = new HashSet<CoreQuestItemModel>();
        IReadOnlyList<CoreQuestItemModel> group = [.. _quests.Quests.Take(1)];
        while (group.Count > 0)
        {
            yield return group;
            if (group.FirstOrDefault(static quest => quest.nextQuestsId.Count > 0) is not { } fork || !passed.Add(fork)) yield break;
            group =
            [
                .. fork.nextQuestsId.Select(id => _quests.GetQuestById(id) ?? throw new InvalidDataException($"{fork.id} leads to {id}, which is no quest")),
            ];
        }
    }

    /// <summary>Completes a quest regardless of its price.</summary>
    public void Complete(CoreQuestItemModel quest)
    {
        var territory = user.worldState.SetCurrentTerritory(quest.territoryId);
        var built = quest.animationObjects.Select(id => Build(Find(id), territory)).ToList();
        var hidden = quest.hideAnimationObjects.Where(static hidden => hidden.ID != "")
            .Select(hidden => new HideObjectParams { ID = GetShownName(Find(hidden.ID)) }).ToList();
        territory.ProcessObjects(built, hidden, quest.updateIndices);
        user.quests.CompleteQuest(quest.id);
    }

    /// <summary>Returns the look chosen by the player, or the first one.</summary>
    string Build(BuildingModel building, TerritoryState territory)
    {
        if (!building.HasVariants) return building.ID;
        int look = building.IsVariantPreselected ? building.PreselectedVariantIndex : user.worldState.SelectedIndexes.GetValueOrDefault(building.ID);
        territory.SelectedVariants[building.ID] = look;
        return building.GetVariantName(look);
    }

    string GetShownName(BuildingModel building) => building.HasVariants ? building.GetVariantName(
        building.IsVariantPreselected ? building.PreselectedVariantIndex : user.worldState.SelectedIndexes.GetValueOrDefault(building.ID)) : building.ID;

    BuildingModel Find(string id) => configuration.WorldModel.GetBuildingByID(id) ?? throw new InvalidDataException($"{id} is not a building");
}
