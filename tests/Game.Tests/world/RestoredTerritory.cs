/*
 * Prepares the game that the tests of the world share: it registers configuration, views and texts
 * as content, starts the game, makes the lake the current territory and shows the world. The tests
 * then advance time themselves through Wait or the running game, since nothing moves between
 * steps. They read the outcome from Standing, which lists the buildings in the scene and not those
 * in the player's state. Disposing it disposes the game.
 */
using engine.scene;
using model.config;
using model.content;
using world;
using world.buildings;

namespace tests.world;

/// <summary>A started game with a lake: a hut, an old pier that a new one in three looks replaces, and a lamp.</summary>
sealed class RestoredTerritory : IDisposable
{
    static readonly string[] Views =
    [
        "TapToClose", "WorldBubbles", "QuestsOrganizerWindow", "QuestsSelectObject", "MoreStar", "ResortLevelPanel",
        "TerritoriesWin", "PackLoaderWin", "QuestsReselectIcons", "BlueGoBackButton", "MetaReselect", "CharactersDialog", "TerritoryPreview", "CinemaMode",
    ];

    readonly RunningGame _game = new();

    public RestoredTerritory()
    {
        // The game reads its configuration while starting, so this has to be in place before
        // Start.
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(Configuration);
        // A building with variants has one view per look, named by its ID and a number from 1. The
        // looks are counted from 0 elsewhere, so look 1 of pier is pier_v2.
        foreach (string name in new[] { "pier_v1", "pier_v2", "pier_v3", "lamp", "boat" }) _game.Content["", name] = AuthoredViews.Find("RisingThing");
        foreach (string name in new[] { "lake_grade_0", "lake_grade_1", "town_grade_0" }) _game.Content["", name] = AuthoredViews.Sprite(name);
        foreach (string name in new[] { "old_pier", "hut" }) _game.Content["", name] = AuthoredViews.Find("Ruin");
        _game.Content["", "reeds"] = new Node("reeds");
        _game.Content["location_0", "meadow"] = AuthoredViews.Sprite("meadow");
        // The name joins the PersonageId and the EmotionId of the bubble below.
        _game.Content["", "Owl_joy"] = new Node("Owl");
        foreach (string name in Views) _game.Content["gui", name] = AuthoredViews.Find(name);
        _game.Content["configs", "en"] = RecordCodec.Write(new LanguageSource { Dictionary = new()
        {
            ["map_location_locked_insufficient"] = new TermData { Languages = ["{0} more"] },
            ["map_location_locked_insufficient_singular"] = new TermData { Languages = ["one more"] },
            ["map_location_locked_sufficient"] = new TermData { Languages = ["enough"] },
            ["long_story"] = new TermData { Languages = [new string('a', 400)] },
        } });
        _game.Start();
        // The player's state has to name the lake before the controller is reset to it, and both
        // must happen before Show builds the scene.
        RunningGame.System.User.worldState.SetCurrentTerritory("lake");
        RunningGame.System.GameController.TerritoriesController.ResetCurrentTerritory();
        _game.Content["core", "World"] = AuthoredViews.Find("World");
        Show();
    }

    /// <summary>
    /// Creates a new model on every access. The game gets a serialized copy, so tests that want to
    /// change the configuration have to go through the SystemModel of the running game.
    /// </summary>
    static SystemModel Configuration => new()
    {
        OrganizerModel = new OrganizerModel
        {
            AutoOpenLocationId = "lake", AutoOpenLevels = [2], MinLevelToCheckRepeatLevel = 5, RepeatTutorialCheckLevel = 3,
            MinQuestsCountToAutocomplete = 2,
        },
        Quests = new Quests { QuestModel = new QuestModel { Quests =
        [
            new()
            {
                // Completing this quest touches three buildings: pier appears, old_pier goes and
                // hut moves on to animation 1, which shrinks its ruin.
                id = "pier", territoryId = "lake", cost = 2, animationObjects = ["pier"], hideAnimationObjects = [new() { ID = "old_pier" }],
                updateIndices = [new() { BuildingId = "hut", AnimIndex = 1 }], nextQuestsId = ["lamp"],
            },
            new() { id = "lamp", territoryId = "lake", cost = 1, animationObjects = ["lamp"] },
        ] } },
        BubblesModel = new BubblesModel
        {
            Active = true,
            Bubbles = [new() { Id = "lit", QuestId = "lamp", PersonageId = "Owl", EmotionId = "joy", LocaleId = "So bright!", Interruptible = false }],
        },
        WorldModel = new WorldModel { Territories =
        [
            new TerritoryModel
            {
                // Reeds are always there, but they are no building and so do not appear in
                // Standing.
                ID = "lake", IsFirstTerritory = true, NextTerritoryID = "town", ResourceGroup = ResourceGroup.location_0,
                StartBuildings = ["hut", "old_pier"], AlwaysObjects = ["reeds"],
                AvailableBuildings =
                [
                    new() { ID = "hut", FastInstantiateType = FastInstantiateType.ShowBefore },
                    new() { ID = "old_pier", FastInstantiateType = FastInstantiateType.ShowBeforeHide, FastInstantiateFrame = 15 },
                    new() { ID = "pier", HasVariants = true, FastInstantiateType = FastInstantiateType.Show, FastInstantiateFrame = 45 },
                    new() { ID = "lamp", FastInstantiateType = FastInstantiateType.Show, FastInstantiateFrame = 30 },
                    new() { ID = "boat", FastInstantiateType = FastInstantiateType.Hide, FastInstantiateFrame = 60 },
                ],
            },
            new TerritoryModel { ID = "town", ResourceGroup = ResourceGroup.location_1 },
        ] },
    };

    public RunningGame Game => _game;
    /// <summary>
    /// Looked up on every access, because Show restarts the scene and a controller kept from before
    /// would belong to the old one.
    /// </summary>
    public WorldController Scene => RunningGame.System.ViewManager.GetSceneController<WorldController>()!;

    /// <summary>The buildings, in the order in which they were added.</summary>
    public string Standing => string.Join(' ', Scene.Node.AllBelow<Building>().Select(static building => building.Model.ID));

    public void Show()
    {
        // A restart is forced so that the scene is rebuilt from the player's state even if the
        // world is already showing. The task can only complete while the game is stepped.
        var showing = RunningGame.System.ViewManager.Show(model.config.Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted);
    }

    /// <summary>
    /// Sixty steps make a second, so 0.4 seconds are 24 steps. Rounding keeps an inexact product
    /// from losing a step.
    /// </summary>
    public void Wait(float seconds) => _game.Step((int)MathF.Round(seconds * 60));

    public void Dispose() => _game.Dispose();
}
