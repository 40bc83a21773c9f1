/*
 * Puts the player into a chosen territory and shows it neglected, restored, building itself up or
 * trying out looks. All four go through Show, which clears the saved territories and quests,
 * replays the territory's quests if it should be restored, and restarts the world scene. Show
 * returns before that restart is done, so Build and Choose wait a second before they ask for the
 * world's controller. The other openers show bubbles and two display modes in the game as it
 * stands.
 */
using System.Numerics;
using core;
using core.validation;
using engine.tasks;
using model.config;
using model.content;
using model.tutorial;
using popups;
using scenario;
using spares.windows;
using world;
using world.organizer;

namespace samples;

/// <summary>Each territory at the beginning, at the end, and while it builds itself up.</summary>
static class WorldSamples
{
    /// <summary>
    /// Each territory yields four entries, such as "lakeside_neglected", so eight territories and
    /// the four appended views make 36. The inner dictionary only serves as a list of pairs for
    /// SelectMany. Listing a territory twice would make ToDictionary throw.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } =
        new[] { "lakeside", "orchard", "harbour", "paperbrook", "snowbell", "kitewind", "inkwell", "quillsquare" }.SelectMany(
            static territory => new Dictionary<string, Action<ISystemController>>
            {
                [$"{territory}_neglected"] = game => Show(game, territory, isRestored: false),
                [$"{territory}_restored"] = game => Show(game, territory, isRestored: true),
                [$"{territory}_builds"] = game => Build(game, territory).Forget(),
                [$"{territory}_looks"] = game => Choose(game, territory).Forget(),
            }).Append(new("WorldBubbles", static game => game.GameController.BubblesController.ShowBubble(
                game.SystemModel.BubblesModel.Bubbles.First(static bubble => bubble.BubbleType == BubbleType.Bubble)).Forget()))
        .Append(new("CinemaMode", static game => SampleGame.Create("CinemaMode", game.ViewManager.Canvas).Require<CinemaModeController>().Show()))
        .Append(
            new("SplitScreenMode",
                static game => SampleGame.Create("SplitScreenMode", game.ViewManager.Canvas).Require<SplitScreenModeController>().Show(new SplitScreenArgument(
                    [new ImgArgument("place_attic", ResourceGroup.expansion_19_narrative, StartOffset: -300),
                        new ImgArgument("place_quay", ResourceGroup.expansion_19_narrative, StartOffset: 300, ShowDelay: 0.3f),
                        new ImgArgument("place_ferry", ResourceGroup.expansion_19_narrative, StartOffset: -300, ShowDelay: 0.6f)], 4))))
        .Append(new("WorldBubbles_arrow", static game => Point(game).Forget())).ToDictionary();

    /// <summary>Prevents windows from opening automatically.</summary>
    static async Task Point(ISystemController game)
    {
        // Comes before the hiding, so that no waiting action can open another window once the
        // active one is gone.
        ActionSystemController.Dispose();
        await game.ViewManager.HideAsyncActiveWindow();
        await game.GameController.BubblesController.ShowBubble(new BubbleModel
        {
            PersonageId = "Vuz", EmotionId = "smile", LocaleId = "DailyQuest_tutor_icon", ArrowTarget = "HudBottomPanel", ArrowElement = "QuestsOrganizerIcon",
            Arrow = new PointerConfig { rotation = 135, offset = 120, scale = 0.75f },
        });
    }

    static void Show(ISystemController game, string territory, bool isRestored)
    {
        var user = game.User;
        // Without clearing, progress from a view opened earlier would remain, and a neglected
        // territory could appear partly restored.
        user.worldState.TerritoryStates.Clear();
        user.quests.ClearQuests();
        user.worldState.SetCurrentTerritory(territory);
        var replay = new QuestReplay(user, game.SystemModel);
        // If isRestored is false, the filter lets no quest through and the territory stays at its
        // beginning.
        foreach (var quest in game.SystemModel.Quests.QuestModel.Quests.Where(quest => isRestored && quest.territoryId == territory)) replay.Complete(quest);
        game.GameController.TerritoriesController.ResetCurrentTerritory();
        // Not awaited, as Show is not async; callers that need the new scene have to wait
        // themselves.
        Restart().Forget();

        async Task Restart()
        {
            await game.ViewManager.Show(Scene.World, needToRestartScene: true);
            // Otherwise the map covers a finished territory.
            ActionSystemController.Dispose();
        }
    }

    /// <summary>Shows the choice of a look: the place is cleared, the camera moves closer, and one look replaces another.</summary>
    static async Task Choose(ISystemController game, string territory)
    {
        Show(game, territory, isRestored: false);
        await Wait.Seconds(1);
        var (world, camera) = (game.ViewManager.GetSceneController<WorldController>()!, game.CameraManager.MainCamera);
        // Takes the territory's first quest that offers a choice of looks. First throws if there
        // is none.
        var quest = game.SystemModel.Quests.QuestModel.Quests.First(
            quest => quest.territoryId == territory && new CompleteQuestController(quest.id).NeedShowSelectObject());
        var building = new CompleteQuestController(quest.id).GetBuildingWithVariants()!;
        // Awaits the updates one by one and without transition, so the place is ready before the
        // first look appears.
        foreach (var update in quest.updateIndices.Where(static update => update.PreviewOnSelect))
            await world.UpdateBuildingAnim(update.BuildingId!, update.AnimIndex, transition: false);
        // The camera aims at the building's position plus its own offset: 100 with an offset of
        // -20 gives 80.
        var place = new Vector2(building.Position.X + building.CamPosOffset.X, building.Position.Y + building.CamPosOffset.Y);
        // Not awaited, so the first look already appears while the camera is still moving.
        CameraScaleUtil.MoveCamera(
            camera, CameraScaleUtil.CalcPosWithScale(camera, building.CameraZoomSize, place), building.CameraZoomSize, building.CameraZoomSpeed).Forget();
        // Goes on until the world is gone, for example after a change of scene. The remainder
        // repeats the variants 0, 1, 2, 0 and so on, so the building needs three.
        for (int look = 0; world.Exists; look++)
        {
            await world.ShowPreviewBuilding(building.GetVariantName(look % 3), withAnim: false, withBounce: true);
            await Wait.Seconds(1.5);
            // Asks again because the world can disappear during the wait, and the loop's own
            // condition is only checked at the start of a round.
            if (world.Exists) world.HidePreviewBuilding(building.GetVariantName(look % 3));
        }
    }

    static async Task Build(ISystemController game, string territory)
    {
        // Starts from the finished territory, because the final animation needs its completed
        // state.
        Show(game, territory, isRestored: true);
        await Wait.Seconds(1);
        var scene = game.ViewManager.GetSceneController<WorldController>()!;
        // Hides the buildings a second before the animation, so the empty place is seen first.
        scene.HideBuildings();
        await Wait.Seconds(1);
        // Takes the territory twice: its definition from the model, and the player's state, which
        // Show has just filled.
        scene.ProcessFinalAnimation(game.SystemModel.WorldModel.GetTerritoryByID(territory)!, game.User.worldState.GetTerritoryByID(territory), null);
    }
}
