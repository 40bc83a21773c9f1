/*
 * Puts a territory into a chosen state and shows it. Show rewrites the user's world and quests and
 * restarts the scene; Build starts from a restored territory, hides its buildings and plays the
 * final animation. The openers started with Forget return before their work is done.
 */
using core;
using core.validation;
using engine.tasks;
using model.config;
using world;

namespace gallery.samples;

/// <summary>Each territory as the player finds it, as he leaves it, and as it builds itself up.</summary>
static class WorldSamples
{
    /// <summary>
    /// Three territories with three states each, such as orchard_builds, and the bubble make ten
    /// entries. ToDictionary throws if two names are equal.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } =
        new[] { "lakeside", "orchard", "harbour" }.SelectMany(static territory => new Dictionary<string, Action<ISystemController>>
        {
            [$"{territory}_neglected"] = game => Show(game, territory, isRestored: false),
            [$"{territory}_restored"] = game => Show(game, territory, isRestored: true),
            [$"{territory}_builds"] = game => Build(game, territory).Forget(),
        }).Append(new("WorldBubbles", static game => game.GameController.BubblesController.ShowBubble(game.SystemModel.BubblesModel.Bubbles[1]).Forget())).ToDictionary();

    static void Show(ISystemController game, string territory, bool isRestored)
    {
        var user = game.User;
        // Old progress is cleared first, or a neglected territory would keep what an earlier
        // opener had restored.
        user.worldState.TerritoryStates.Clear();
        user.quests.ClearQuests();
        user.worldState.SetCurrentTerritory(territory);
        var replay = new QuestReplay(user, game.SystemModel);
        // With isRestored false the filter lets nothing through and no quest is completed.
        // Otherwise the territory's quests are replayed in the order of the model.
        foreach (var quest in game.SystemModel.Quests.QuestModel.Quests.Where(quest => isRestored && quest.territoryId == territory)) replay.Complete(quest);
        // Follows the replay, so the reset sees the final state of the quests.
        game.GameController.TerritoriesController.ResetCurrentTerritory();
        game.ViewManager.Show(Scene.World, needToRestartScene: true).Forget();
    }

    static async Task Build(ISystemController game, string territory)
    {
        Show(game, territory, isRestored: true);
        // Show doesn't wait for the scene, which has to exist when its controller is fetched
        // below.
        await Wait.Seconds(1);
        var scene = game.ViewManager.GetSceneController<WorldController>()!;
        scene.HideBuildings();
        // Leaves the place without buildings for a second before they appear.
        await Wait.Seconds(1);
        scene.ProcessFinalAnimation(game.SystemModel.WorldModel.GetTerritoryByID(territory)!, game.User.worldState.GetTerritoryByID(territory), null);
    }
}
