using model.config;
using model.content;
using model.user;

namespace core.validation;

/// <summary>Completes quests of the world in their order, with all that they change in it.</summary>
public sealed class QuestReplay(UserData user, SystemModel configuration)
{
    readonly QuestModel _quests = configuration.Quests.QuestModel;

    /// <summary>Completes one group of tasks after the other, as long as there are stars for the next one.</summary>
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

    /// <summary>Quests that become open together. Where the way forks, it goes on behind the first quest that leads further.</summary>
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

    /// <summary>Without regard to its price.</summary>
    public void Complete(CoreQuestItemModel quest)
    {
        var territory = user.worldState.SetCurrentTerritory(quest.territoryId);
        var built = quest.animationObjects.Select(id => Build(Find(id), territory)).ToList();
        var hidden = quest.hideAnimationObjects.Where(static hidden => hidden.ID != "")
            .Select(hidden => new HideObjectParams { ID = GetShownName(Find(hidden.ID)) }).ToList();
        territory.ProcessObjects(built, hidden, quest.updateIndices);
        user.quests.CompleteQuest(quest.id);
    }

    /// <summary>The player's choice among a building's looks, or the first.</summary>
    string Build(BuildingModel building, TerritoryState territory)
    {
        if (!building.HasVariants) return building.ID;
        int look = building.IsVariantPreselected ? building.PreselectedVariantIndex : user.worldState.SelectedIndexes.GetValueOrDefault(building.ID);
        territory.SelectedVariants[building.ID] = look;
        return building.GetVariantName(look);
    }

    string GetShownName(BuildingModel building) => building.HasVariants ? building.GetVariantName(
        building.IsVariantPreselected ? building.PreselectedVariantIndex : user.worldState.SelectedIndexes.GetValueOrDefault(building.ID)) : building.ID;

    BuildingModel Find(string id) => configuration.WorldModel.GetBuildingByID(id) ?? throw new InvalidDataException($"{id} is no building");
}
