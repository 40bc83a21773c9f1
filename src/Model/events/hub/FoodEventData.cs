/*
 * Keeps the player's food, completed tasks and restored territory for one stage. Begin resets them
 * for a new stage; Update and Begin both end by rebuilding the opened buildings from the stage's
 * configuration and the completed quests.
 */
using model.content;
using model.user;

namespace model.events.hub;

/// <summary>The player's food, and the place that it restores.</summary>
public sealed class FoodEventData : ActiveHubEventBase<FoodEventModel, FoodEventStage>, IFoodEventProgress
{
    public ExternalQuestData externalQuests = new();
    public TerritoryState territoryState = new();

    /// <summary>Within the levels of this stage.</summary>
    public int maxCompletedLevels;

    public FoodEventData() { }

    public FoodEventData(FoodEventModel model) : base(model) { }

    int IFoodEventProgress.ItemCount { get => itemCount; set => itemCount = value; }
    IQuestData IFoodEventProgress.Quests => externalQuests;

    public override bool Update()
    {
        var isFound = base.Update();
        // Comes after the base update, so that the buildings follow the Stage as that call leaves
        // it.
        OpenBuildings();
        return isFound;
    }

    protected override void Begin()
    {
        itemCount = Stage?.DefaultItemCount ?? 0;
        externalQuests.ClearQuests();
        territoryState = new TerritoryState();
        maxCompletedLevels = 0;
        // Must follow ClearQuests, or quests completed earlier would be replayed here.
        OpenBuildings();
    }

    /// <summary>The visible buildings are not stored, but derived from the completed tasks.</summary>
    void OpenBuildings()
    {
        // Starting from a fresh copy keeps repeated calls from accumulating and leaves the
        // configuration's StartBuildings untouched.
        territoryState.OpenedBuildings = [.. Stage?.TerritoryModel?.StartBuildings ?? []];
        foreach (var id in externalQuests.completedQuests)
            if (Stage?.QuestModel.GetQuestById(id) is { } quest) territoryState.ProcessObjects(quest.animationObjects, quest.hideAnimationObjects, null);
    }
}
