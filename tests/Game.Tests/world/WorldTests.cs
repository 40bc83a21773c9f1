/*
 * Follows buildings in the world scene through a completed quest, taps, the final animation and
 * the visit to another territory. Each test changes the player's state or calls a controller,
 * steps the game and compares Standing with the buildings expected at that moment. Showing the
 * scene again proves that a change is kept in the state and not just in the nodes. The waits
 * matter, as many checks look at a state in the middle of an animation.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using model.config;
using world.organizer;
using world.territories;

namespace tests.world;

public sealed class WorldTests : IDisposable
{
    readonly RestoredTerritory _lake = new();

    public void Dispose() => _lake.Dispose();

    [Fact]
    public void A_completed_quest_changes_the_territory_for_good()
    {
        Assert.Equal("hut old_pier", _lake.Standing);
        Assert.NotNull(_lake.Game.Find("reeds"));
        var (world, scenes) = (_lake.Scene, RunningGame.System.GameController.WorldScenesController);
        int ends = 0;
        scenes.InstantiateEnd += () => ends++;
        var quest = new CompleteQuestController("pier");
        // The pier has variants, so the player must be asked for a look before the animation can
        // start.
        Assert.True(quest.NeedShowSelectObject());
        quest.QuestCompleteLogic();
        // Look 1 is pier_v2. The state is changed first, and the animation gets the same index so
        // that the scene agrees with it.
        quest.BuildingSelectedLogic(1);
        var building = quest.SequencedStartQuestAnimation(world, 1);
        Assert.True(scenes.InstantiateInProgress);
        // After 24 steps the new pier is already there and the old one has not gone yet.
        _lake.Wait(0.4f);
        Assert.Equal("hut old_pier pier_v2", _lake.Standing);
        _lake.Wait(2);
        Assert.Equal(("hut pier_v2", true, false, 1), (_lake.Standing, building.IsCompleted, scenes.InstantiateInProgress, ends));
        // The quest also updates the hut, whose ruin is now scaled down to nothing. The check
        // after the restart shows that this is restored as well.
        Assert.Equal(0, Ruin.Scale.X);

        _lake.Show();
        Assert.Equal(("hut pier_v2", 0), (_lake.Standing, Ruin.Scale.X));
        quest.ReselectBuildingLogic(0);
        // The recalculation goes by the completed quests, so pier must be among them. The chosen
        // look, now 0, is kept separately and survives the emptied list.
        RunningGame.System.User.quests.CompleteQuest("pier");
        // The visible buildings are not saved, but recalculated.
        RunningGame.System.User.worldState.GetCurrentTerritory().OpenedBuildings = [];
        _ = new TerritoriesController();
        _lake.Show();
        Assert.Equal("hut pier_v1", _lake.Standing);
    }

    [Fact]
    public void A_building_answers_taps_unless_a_window_is_in_front_of_it()
    {
        _lake.Scene.ActiveTerritory.Node.Scale = Vector2.One;
        var hut = _lake.Scene.ActiveTerritory.GetBuilding("hut")!.Node;
        hut.GetBelow<WorldSprite>()!.Sprite = AuthoredViews.Sprite("hut");
        Assert.True(Answers());
        // The hut only swells for a moment, so after a second it is back at its normal size.
        _lake.Wait(1);
        Assert.Equal(Vector2.One, hut.Scale);
        RunningGame.System.ViewManager.Show(Window.QuestsOrganizerWindow);
        _lake.Wait(1);
        Assert.False(Answers());

        bool Answers()
        {
            _lake.Game.Tap(hut.Position);
            // Three steps are enough for the hut to start growing, and few enough to catch it
            // before it shrinks back.
            _lake.Game.Step(3);
            return hut.Scale.X > 1;
        }
    }

    [Fact]
    public void A_finished_territory_builds_itself_up_in_the_frames_of_its_buildings()
    {
        var state = RunningGame.System.User.worldState.GetCurrentTerritory();
        // The final animation takes the look from the state, hence pier_v2 below, although no
        // quest has been completed.
        state.SelectedVariants["pier"] = 1;
        bool isDone = false;
        _lake.Scene.ProcessFinalAnimation(_lake.Scene.ActiveTerritory.CurrentTerritoryModel, state, () => isDone = true);
        var seen = new List<string>();
        // Gives up after 300 steps, or five seconds, so that an animation that never ends fails
        // the test instead of hanging it.
        for (int frame = 0; frame < 300 && !isDone; frame++)
        {
            if (seen.LastOrDefault() != _lake.Standing) seen.Add(_lake.Standing);
            _lake.Game.Step();
        }
        // The boat is there from the start because it only has a frame for hiding, 60. Lamp
        // appears at 30 and pier at 45. The old pier has frame 15 but takes time to go, so it
        // outlasts the arrival of the lamp.
        Assert.Equal(["hut old_pier boat", "hut old_pier boat lamp", "hut boat lamp", "hut boat lamp pier_v2", "hut lamp pier_v2"], seen);
        Assert.True(isDone);
        // The animation left the player's state alone, so the start buildings return.
        _lake.Scene.HideBuildings();
        _lake.Wait(0.1f);
        Assert.Equal("hut old_pier", _lake.Standing);
    }

    [Fact]
    public void The_construction_of_another_territory_is_shown_until_the_player_closes_it()
    {
        var (game, user) = (RunningGame.System.GameController, RunningGame.System.User);
        user.worldState.GetCurrentTerritory().SelectedVariants["pier"] = 0;
        user.worldState.SetCurrentTerritory("town");
        // Being in the town does not decide its status: it has no quests here and counts as
        // completed, while both quests of the lake are still open.
        Assert.Equal((CardStatus.Locked, CardStatus.Completed, "lake_grade_0"),
            (Status("lake"), Status("town"), game.TerritoriesController.GetTerritoryPreviewSprite("lake")));
        // The territory shown is separate from the one the player is in, which remains the town.
        game.TerritoriesController.CurrentShowingTerritory = "lake";
        _lake.Show();
        _lake.Game.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.TapToClose));
        Assert.True(game.WorldScenesController.InstantiateInProgress);
        Assert.Contains("location_0", _lake.Game.Content.InMemory);
        _lake.Wait(0.2f);
        Press("speedUpButton", isDown: true);
        _lake.Wait(0.5f);
        // Time runs at double speed only while the button is held down.
        Assert.Equal(2, _lake.Game.Engine.Clock.Scale);
        Press("speedUpButton", isDown: false);
        Assert.Equal(1, _lake.Game.Engine.Clock.Scale);
        _lake.Wait(3);
        Assert.Equal("hut lamp pier_v1", _lake.Standing);
        // The brush works every time.
        for (int i = 0; i < 2; i++)
        {
            _lake.Game.Tap("MetaReselect");
            _lake.Wait(2);
            Assert.True(RunningGame.System.ViewManager.IsShowing(Window.QuestsReselectIcons));
            // The window can be left by its button or by Escape, and the brush must work again
            // after either.
            if (i == 0) _lake.Game.Tap("BlueGoBackButton");
            else _lake.Game.PressEscape();
            _lake.Wait(2);
        }
        _lake.Game.Tap("closeButton");
        _lake.Game.StepUntil(() => game.TerritoriesController.CurrentShowingTerritory == "town"
            && RunningGame.System.ViewManager is { ShowPanels: true, LoadingSceneInProgress: false });
        // The town has no buildings configured, so an empty list means that the lake is gone.
        Assert.Equal("", _lake.Standing);
        _lake.Wait(11);
        Assert.DoesNotContain("location_0", _lake.Game.Content.InMemory);

        CardStatus Status(string territory) => game.TerritoriesController.GetCardStatus(territory);
    }

    /// <summary>
    /// Searched for on every access, since showing the scene again replaces the hut.
    /// </summary>
    Node Ruin => _lake.Scene.ActiveTerritory.GetBuilding("hut")!.Node.Find("ruin")!;

    /// <summary>
    /// Reports only one half of a tap, so that a button can be held. Input is given in screen
    /// coordinates, and the pointer is moved there first so that it is over the element when it
    /// goes down or up.
    /// </summary>
    void Press(string element, bool isDown)
    {
        var place = _lake.Game.Engine.Renderer.MainCamera!.WorldToScreen(_lake.Game.Find(element)!.Position);
        _lake.Game.Engine.Input.Report(new(engine.input.InputKind.Move, place));
        _lake.Game.Engine.Input.Report(new(isDown ? engine.input.InputKind.Down : engine.input.InputKind.Up, place));
        _lake.Game.Step(2);
    }
}
