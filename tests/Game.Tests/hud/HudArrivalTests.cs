/*
 * Plays the return from a match-3 level to the world and checks how the gains of events fly to
 * their icons in the HUD. The constructor puts views and a saved state into the content and starts
 * the game; the tests then join sample events and call Visit, because the gains and icons are
 * collected from events that have joined. The nested events decide what happens: Ruler offers a
 * gain until it has arrived, while Quiet only has an icon. PrizeIcon holds back the end of the
 * animation until a test completes its task.
 */
using engine.scene;
using engine.ui.controls;
using hud;
using model.config;
using model.tutorial;
using tests.events;
using tests.views;

namespace tests.hud;

/// <summary>Shows the results of levels for events when the player returns.</summary>
public sealed class HudArrivalTests : IDisposable
{
    readonly RunningGame _game = new();

    public HudArrivalTests()
    {
        foreach (string panel in new[] { nameof(UiPanel.EventsPanel), "HudGainFlight" }) _game.Content["gui", panel] = AuthoredViews.Find(panel);
        _game.Content["expansion_45_treasure_era", "TreasureEraEventIcon"] = AuthoredViews.Find("TreasureEraEventIcon");
        _game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        _game.Start();
    }

    static HUDMagicTimeController Arrivals => RunningGame.System.GameController.HUDMagicTimeController;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Gains_arrive_once_while_input_is_blocked()
    {
        var ruler = new Ruler();
        ruler.Join();
        int completed = 0;
        Arrivals.HudMtComplete += () => completed++;
        Visit(Scene.Match3);
        Visit(Scene.World);
        Assert.True(Arrivals.IsPlaying);
        Assert.False(RunningGame.System.ViewManager.GetInputEnabled());
        _game.StepUntil(static () => !Arrivals.IsPlaying);
        // Ruler counts a call of ResetHudMTConditions as an arrival, so 1 means that its gain was
        // delivered exactly once.
        Assert.Equal((1, 1, true), (ruler.Arrived, completed, RunningGame.System.ViewManager.GetInputEnabled()));

        Visit(Scene.Match3);
        Visit(Scene.World);
        // Ruler no longer meets its conditions after the first arrival, so nothing plays this
        // time, yet HudMtComplete is still raised and the count goes from 1 to 2.
        Assert.Equal((1, 2, false), (ruler.Arrived, completed, Arrivals.IsPlaying));
    }

    [Fact]
    public void An_icon_tapped_during_the_animation_is_pressed_at_its_end()
    {
        new Ruler().Join();
        Visit(Scene.Match3);
        Visit(Scene.World);
        var icon = RunningGame.System.ViewManager.Get<EventsIconsPanelController>(UiPanel.EventsPanel)!.GetIcon("TreasureEraEventIcon")!;
        var button = icon.Node.GetBelow<Button>()!;
        bool isPressed = false;
        button.Clicked.Set(() => isPressed = true);
        _game.Tap(button.Node.ToWorld(button.Node.Rect.Center));
        // The tap is neither lost nor handled at once: the press is kept until the animation ends.
        Assert.False(isPressed);
        _game.StepUntil(static () => !Arrivals.IsPlaying);
        Assert.True(isPressed);
    }

    [Fact]
    public void What_the_player_taps_during_the_animation_waits_until_they_have_seen_its_prize()
    {
        // Replaces the authored view from the constructor. This has to precede the visits, which
        // create the icon from the content.
        _game.Content["expansion_45_treasure_era", "TreasureEraEventIcon"] = new Node("TreasureEraEventIcon").With(new PrizeIcon());
        new Ruler().Join();
        Visit(Scene.Match3);
        Visit(Scene.World);
        bool isLevelOpen = false;
        Arrivals.DoAfterwards(() => isLevelOpen = true);
        _game.StepUntil(static () => RunningGame.System.ViewManager.GetInputEnabled());
        // Input is already enabled here, but AfterAnimLogic has not finished. The extra frames
        // would reveal an action that waits only for the input.
        _game.Step(3);
        Assert.False(isLevelOpen);
        ((PrizeIcon)RunningGame.System.ViewManager.Get<EventsIconsPanelController>(UiPanel.EventsPanel)!.GetIcon("TreasureEraEventIcon")!).Seen.SetResult();
        _game.StepUntil(() => isLevelOpen);
    }

    [Fact]
    public void The_drawer_takes_no_icon_that_a_tutorial_points_at_or_that_receives_points()
    {
        string[] kinds = ["Ruler", "FunnyDucks", "Race", "FloralDash", "BattleRoyal", "SkillEvent"];
        foreach (string kind in kinds)
        {
            _game.Content["expansion_45_treasure_era", kind] = AuthoredViews.Find("TreasureEraEventIcon");
            new Quiet(kind).Join();
        }
        Visit(Scene.World);
        var panel = RunningGame.System.ViewManager.Get<EventsIconsPanelController>(UiPanel.EventsPanel)!;
        // An icon counts as hidden when it has an EventsDrawer among its ancestors.
        string[] FindHidden() => [.. kinds.Where(kind => panel.GetIcon(kind)!.Node.GetAbove<EventsDrawer>() != null)];
        Assert.Equal(["Race", "FloralDash", "BattleRoyal", "SkillEvent"], FindHidden());

        var lessons = RunningGame.System.GameController.TutorialController;
        lessons.StartTutorial(new TutorialModel { id = "lesson" });
        panel.GetTutorialElement("SkillEvent");
        // The icon that the tutorial asks for leaves the drawer and FunnyDucks takes its place, so
        // four of the six stay hidden.
        Assert.Equal(["FunnyDucks", "Race", "FloralDash", "BattleRoyal"], FindHidden());
        _game.StepUntil(() => lessons.CurrentTutorial == null);
        Assert.Equal(["Race", "FloralDash", "BattleRoyal", "SkillEvent"], FindHidden());

        foreach (string kind in kinds[1..]) panel.FindHudMTElement(panel.GetIcon(kind)!.Source.Owner);
        // Five icons now receive points and must stay outside, which leaves only Ruler for the
        // drawer.
        Assert.Equal(["Ruler"], FindHidden());
    }

    /// <summary>
    /// Switches the scene to its end, then refreshes the panels and gives them two frames to react.
    /// Gains start to fly in here when the scene is the world.
    /// </summary>
    void Visit(Scene scene)
    {
        var showing = RunningGame.System.ViewManager.SwitchSceneAsync(scene);
        _game.StepUntil(() => showing.IsCompleted);
        // Without a loading screen, nothing else updates the panels.
        RunningGame.System.ViewManager.UpdatePanelsForCurrentScene();
        _game.Step(2);
    }

    sealed class PrizeIcon : EventIconPresenter
    {
        public TaskCompletionSource Seen { get; } = new();

        public override Task AfterAnimLogic() => Seen.Task;
    }

    /// <summary>
    /// The kind serves as both the name of the icon and the key of its view, so the content needs a
    /// view of that name first.
    /// </summary>
    sealed class Quiet(string kind) : SampleEvent, IHaveHudIcons
    {
        public IEnumerable<HudIcon> GetHudIcons() => [new HudIcon(kind, kind, ResourceGroup.expansion_45_treasure_era, this)];
    }

    sealed class Ruler : SampleEvent, IHaveHudIcons, IHudMTController
    {
        public int Arrived { get; private set; }

        public IEnumerable<HudIcon> GetHudIcons() => [new HudIcon("TreasureEra", "TreasureEraEventIcon", ResourceGroup.expansion_45_treasure_era, this)];
        public bool MeetsHudMTConditions() => Arrived == 0;
        public void ResetHudMTConditions() => Arrived++;
        public HudGain GetHudGain() => new("treasure_era_icon", ResourceGroup.expansion_45_treasure_era, 2);
    }
}
