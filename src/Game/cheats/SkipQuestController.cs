/*
 * Rebuilds the quests and territories from nothing by replaying the quests in order up to a
 * target, instead of patching the present state. Jump does all the work: it closes windows, hides
 * the world, resets and replays, evens out stars and level, and then loads the world again. The
 * public methods only choose the target and whether it is completed too.
 */
using core;
using core.validation;
using engine.tasks;
using model.config;
using world.territories;

namespace cheats;

/// <summary>Jumps to any quest of the world as if the player had reached it. For developers.</summary>
public sealed class SkipQuestController : BaseController
{
    /// <summary>Completes everything before the quest and activates it. Does nothing if the id does not exist.</summary>
    public Task SkipQuest(string questId) => Jump(questId, completesIt: false);

    public Task SkipLastQuest() => SkipQuest(SystemModel.Quests.QuestModel.Quests[^1].id);

    public Task CompleteAllQuests() => Jump(SystemModel.Quests.QuestModel.Quests[^1].id, completesIt: true);

    static async Task Jump(string questId, bool completesIt)
    {
        if (SystemModel.Quests.QuestModel.GetQuestById(questId) is not { } target) return;
        var (user, views) = (SystemController.User, SystemController.ViewManager);
        views.ClearWindowsQueue();
        while (views.IsShowingAnyWindow) await views.HideAsyncActiveWindow();
        var content = SystemController.ResourceManager.GetSceneResourceManager(Scene.World);
        content?.Release(Scene.World);
        views.ReloadScene(Scene.World, isHide: true);

        // Saves the chosen looks of buildings before the next step clears the states that hold
        // them.
        foreach (var territory in user.worldState.TerritoryStates)
            foreach (var (building, look) in territory.SelectedVariants) user.worldState.SelectedIndexes[building] = look;
        user.worldState.TerritoryStates.Clear();
        user.quests.ClearQuests();
        var replay = new QuestReplay(user, SystemModel);
        int spent = 0;
        foreach (var group in replay.GetGroups())
        {
            // In a group A, B, C with target B, this completes A, and the code below starts B and
            // C. Groups before the target's are completed whole, as is its own if completesIt is
            // set.
            foreach (var quest in group.TakeWhile(quest => quest != target || completesIt))
            {
                replay.Complete(quest);
                spent += quest.cost;
            }
            if (!group.Contains(target)) continue;
            // Also activate the quests that start at the same time.
            if (!completesIt)
                foreach (var quest in group.SkipWhile(quest => quest != target)) user.quests.StartQuest(quest.id);
            break;
        }
        // Adds the stars that the skipped quests would have cost, as earned and spent.
        int missing = spent - user.stars.GetReceived();
        // With 50 spent in the replay and 30 received so far, 20 are added and spent, so the
        // balance stays the same. A player who has received enough keeps the numbers.
        if (missing > 0)
        {
            user.stars.Add(missing, RewardSource.NONE);
            user.stars.Spend(missing, 0f);
        }
        user.worldState.SetCurrentTerritory(target.territoryId);
        // Sets the level as if each star received came from one won level.
        user.MaxCompletedMatch3Level = user.stars.GetReceived();

        var place = SystemModel.WorldModel.GetTerritoryByID(target.territoryId);
        if (place != null && !SystemController.ExpansionController.IsPackDownloaded(place.ResourceGroup))
        {
            // The territory's pack must be there before the world is loaded and shown.
            var download = SystemController.ExpansionController.DownloadsPacks([place.ResourceGroup]);
            await Wait.Until(() => download.IsPacksLoaded);
        }
        Features.Get<TerritoriesController>().ResetCurrentTerritory();
        // Reverses the release at the start, and must finish before the scene appears again.
        if (content != null) await content.Load(Scene.World);
        views.ReloadScene(Scene.World, isHide: false);
    }
}
