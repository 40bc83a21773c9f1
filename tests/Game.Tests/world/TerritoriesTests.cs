/*
 * Plays through the map window and the window for choosing another look, using taps on the shared
 * lake game. The constructor gives the town a quest, which the lake's configuration lacks, so that
 * there is something to do after moving there. Open brings up the map and waits until it can be
 * used, and GetCard then picks a territory by its position. Results are compared both in the
 * player's state and in the scene, since a look that is only being tried out changes just the
 * latter for good when confirmed.
 */
using engine.scene;
using engine.text;
using model.config;
using model.content;
using model.user;
using popups;
using views;
using world.organizer;
using world.territories;

namespace tests.world;

/// <summary>The map, and other looks for existing buildings.</summary>
public sealed class TerritoriesTests : IDisposable
{
    readonly RestoredTerritory _lake = new();

    public TerritoriesTests()
    {
        var quests = RunningGame.System.SystemModel.Quests.QuestModel;
        quests.Quests.Add(new CoreQuestItemModel { id = "fair", territoryId = "town", cost = 4 });
        // The list was changed after loading, so the step that follows deserialization is repeated
        // to bring the data derived from the quests up to date.
        quests.OnAfterDeserialize();
    }

    static UserData User => RunningGame.System.User;
    static GameController Game => RunningGame.System.GameController;
    static ViewManager Views => RunningGame.System.ViewManager;
    /// <summary>
    /// Null while the map is not open, which the tests use to wait for it to open or close.
    /// </summary>
    static TerritoriesWindow? Map => Views.Get<TerritoriesWindow>(Window.TerritoriesWin);

    public void Dispose() => _lake.Dispose();

    [Fact]
    public void A_locked_place_shows_how_many_stars_it_needs()
    {
        Open();
        // The stars add up over the rounds: 0, then 2, then 3. The lake's quests cost 2 and 1, so
        // 3, then 1, then none are missing.
        foreach (var (stars, text) in new[] { (0, "3 more"), (2, "one more"), (1, "enough") })
        {
            User.stars.Add(stars, 0f);
            _lake.Game.Tap(GetCard(1).Position);
            Assert.Equal(text, GetCard(1).Find("lockedCardTooltip")!.GetBelow<Label>()!.Text);
            // The tap that closes it does not open it again.
            _lake.Game.Tap(GetCard(1).Position);
            _lake.Wait(0.5f);
        }
        // The card of the territory where the player already is just closes the map.
        _lake.Game.Tap(GetCard(0).Position);
        _lake.Game.StepUntil(static () => !Views.IsShowingAnyWindow);
        Assert.Equal("lake", User.worldState.CurrentTerritoryID);
    }

    [Fact]
    public void From_a_finished_place_the_only_way_leads_to_the_next()
    {
        // Completes the quests directly in the player's state, without stars, animations or a
        // choice of look.
        foreach (string quest in new[] { "pier", "lamp" }) User.quests.CompleteQuest(quest);
        User.quests.StartQuest("fair");
        // The new place is not introduced before the player gets there, even if the game restarts here.
        Assert.False(Game.QuestsOrganizerController.IsTutorialStartConditionTrue("tasksInView"));
        Open();
        Assert.Null(_lake.Game.Find("closeButton"));
        // The finished lake is no way out, so the map must still be open a second later.
        _lake.Game.Tap(GetCard(0).Position);
        _lake.Wait(1);
        Assert.NotNull(Map);
        _lake.Game.Tap(Map.GetTutorialElement("nextCard")!.Position);
        // The map closes before the journey is over. The new scene must be loaded and the visual
        // lock released before the state can be compared.
        _lake.Game.StepUntil(static () => Map == null && !Views.LoadingSceneInProgress && !Game.QuestController.VisualLock);
        Assert.Equal(("town", "town", true),
            (User.worldState.CurrentTerritoryID, _lake.Scene.ActiveTerritory.CurrentTerritoryModel is TerritoryModel shown ? shown.ID : "", Views.ShowPanels));
        Assert.True(Game.QuestsOrganizerController.IsTutorialStartConditionTrue("tasksInView"));
        // The first tasks of the new place follow.
        Assert.True(ActionSystemController.HasAction(Priority.OrganizerOpenWindow));
        // Taken out of the queue so that the organizer does not open while the map is being
        // tested.
        ActionSystemController.RemoveAction(Priority.OrganizerOpenWindow);

        // Nothing follows the last place, so the map can be closed.
        Open();
        Assert.NotNull(_lake.Game.Find("closeButton"));
    }

    [Fact]
    public void Players_who_left_before_choosing_a_look_can_still_change_the_first_one()
    {
        User.quests.CompleteQuest("pier");
        // A new controller works out the opened buildings from the completed quests. Without a
        // choice it takes look 0, which is pier_v1.
        using var restored = new TerritoriesController();
        Assert.Equal(
            ("pier_v1", 0), (User.worldState.GetCurrentTerritory().OpenedBuildings[^1], User.worldState.GetCurrentTerritory().SelectedVariants["pier"]));
    }

    [Fact]
    public void Existing_buildings_can_get_another_look()
    {
        var lake = User.worldState.GetCurrentTerritory();
        User.quests.CompleteQuest("pier");
        // Sets up a pier whose look was chosen earlier. The scene is shown again afterwards
        // because it does not follow changes to these lists by itself.
        lake.OpenedBuildings = ["hut", "pier_v1"];
        lake.SelectedVariants["pier"] = 0;
        _lake.Show();
        bool isLeft = false;
        Views.Show<QuestsReselectIconsWindowController, QuestsReselectIconsWindowParams>(Window.QuestsReselectIcons, new(() => isLeft = true));

        Try("third");
        Assert.Equal("hut pier_v3", _lake.Standing);
        // While a look is being tried, going back only restores the old one and the window stays
        // usable. Once nothing is being tried, the same button leaves it and runs the callback.
        Tap("BlueGoBackButton");
        Assert.Equal(("hut pier_v1", 0), (_lake.Standing, lake.SelectedVariants["pier"]));

        Try("second");
        Tap("confirmChoice");
        Assert.Equal(("hut pier_v2", 1, false), (_lake.Standing, lake.SelectedVariants["pier"], Game.TerritoriesController.ReselectInProgress));
        Assert.Equal(["hut", "pier_v2"], lake.OpenedBuildings);
        Assert.Equal(300, _lake.Game.Engine.Renderer.MainCamera!.HalfHeight);
        Tap("BlueGoBackButton");
        Assert.True(isLeft);

        void Try(string look)
        {
            _lake.Wait(1.5f);
            Tap("QuestReselectPresenter");
            Tap(look);
        }

        void Tap(string element)
        {
            _lake.Game.Tap(element);
            _lake.Wait(4);
        }
    }

    /// <summary>
    /// Cards come in the order of the territories: 0 is the lake, 1 the town. The map has to be
    /// open.
    /// </summary>
    static Node GetCard(int index) => Map!.Node.AllBelow<TerritoryCard>()[index].Node;

    void Open()
    {
        Game.TerritoriesController.OpenTerritoriesWindow();
        _lake.Game.StepUntil(static () => Map != null);
        _lake.Wait(3);
    }
}
