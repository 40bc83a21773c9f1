/*
 * Checks how the ViewManager moves between scenes and what follows from it: events, panels, input
 * locks and a restart. The constructor registers test scenes and panels, one scene that fails, and
 * handlers that note each scene event in order. Show opens a scene directly, while Switch goes
 * through the loading screen and needs more frames. Both require the returned task to succeed,
 * even where the scene itself fails. Panels and TapBoth turn the visible state and the reaction to
 * touches into values that can be compared.
 */
using core;
using engine.input;
using engine.scene;
using engine.ui.controls;
using model.config;
using views;

namespace tests.views;

public sealed class SceneTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly ViewManager _views;
    readonly List<string> _happened = [];

    public SceneTests()
    {
        foreach (var scene in new[] { Scene.World, Scene.Match3, Scene.LevelCap }) _game.Content["gui", scene.ToString()] = TestScene.Create(scene.ToString());
        // This scene throws from its Show. Narrative, the other broken case, is not registered at
        // all.
        _game.Content["gui", "BattleRoyal"] = TestScene.Create("BattleRoyal", fails: true);
        foreach (var view in new[] { "HardCurrencyPanel", "HudTopPanel", "Match3GoalsPanel", "Bank", "Settings", "BlockingBackground" })
            _game.Content["gui", view] = TestView.Create(view);
        _game.Step();
        BaseController.SystemController.ResourceManager.Initialize();
        _views = BaseController.SystemController.ViewManager;
        // CurrentScene is still the old scene when this event comes, so an entry reads "World to
        // Match3".
        _views.SceneShowing += scene => _happened.Add($"{_views.CurrentScene} to {scene}");
        _views.SceneShown += scene => _happened.Add($"{scene} shown");
        _views.SceneHidden += scene => _happened.Add($"{scene} hidden");
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Scenes_replace_each_other_and_remember_the_way_back()
    {
        Show(Scene.World);
        // Showing the current scene again changes nothing, so World appears only once in the
        // events below.
        Show(Scene.World);
        Show(Scene.Match3);
        Assert.Equal((Scene.World, Scene.World), (_views.PreviousScene, _views.GetPrevScene()));
        Show(Scene.LevelCap);
        Assert.Equal(
            ["NONE to World", "World shown", "World hidden", "World to Match3", "Match3 shown", "Match3 hidden", "Match3 to LevelCap", "LevelCap shown"],
            _happened);
        Assert.Equal((Scene.LevelCap, UiPanel.LevelCapPlayButton), (_views.LastMetaScene, _views.GetPlayButtonPanel()));
        // A hidden TestScene destroys its node, so a second one in the tree would mean that an old
        // scene was not hidden.
        Assert.Single(_game.Engine.Root.AllBelow<TestScene>());
        Assert.False(_views.WorldSceneShownOneTime);
    }

    [Theory]
    [InlineData(Scene.BattleRoyal)]
    [InlineData(Scene.Narrative)]
    public void If_a_scene_fails_to_open_the_player_is_back_in_the_last_one_and_can_open_others(Scene broken)
    {
        Show(Scene.LevelCap);
        Switch(broken);
        Assert.Equal((Scene.LevelCap, false), (_views.CurrentScene, _views.LoadingSceneInProgress));
        Assert.False(BaseController.SystemController.LoaderController.IsShowed);
        // Works only if the failure left no loading in progress behind.
        Switch(Scene.Match3);
        Assert.Equal(Scene.Match3, _views.CurrentScene);
    }

    [Fact]
    public void Panels_follow_the_scene_and_the_windows()
    {
        Show(Scene.World);
        _views.UpdatePanelsForCurrentScene();
        _game.Step(60);
        Assert.Equal("HardCurrencyPanel HudTopPanel", Panels);
        _views.Show(Window.Settings);
        _game.Step(60);
        // A window removes the scene's panels and brings the backdrop. The bank also needs the
        // currency panel, so that returns with it below.
        Assert.Equal("BlockingBackground", Panels);
        _views.Show(Window.Bank, withHide: Window.Settings);
        _game.Step(90);
        Assert.Equal("BlockingBackground HardCurrencyPanel", Panels);
        // The bank was opened without a window to return to, so the panels of the scene come back
        // and Settings does not.
        _views.Hide(Window.Bank);
        _game.Step(90);
        Assert.Equal("HardCurrencyPanel HudTopPanel", Panels);

        _views.Hide(UiPanel.HudTopPanel);
        // Five frames are less than the half second a TestView takes to disappear. The panel is
        // thus requested again while it is still going, and has to end up visible.
        _game.Step(5);
        _views.Show(UiPanel.HudTopPanel);
        _game.Step(60);
        Assert.Equal("HardCurrencyPanel HudTopPanel", Panels);
        Show(Scene.Match3);
        Assert.Equal("", Panels);
        _views.ShowPanels = false;
        _views.UpdatePanelsForCurrentScene();
        Assert.Equal("", Panels);
    }

    [Fact]
    public void Touch_input_is_off_while_any_source_blocks_it_except_for_marked_elements()
    {
        var content = _game.Engine.Root.Find("MainCanvas")!;
        int plain = 0, marked = 0;
        // The buttons are 100 units in size and lie 200 to the left and right of the middle, where
        // TapBoth taps.
        new Node("plain", content) { SizeDelta = new(100), AnchoredPosition = new(-200, 0) }.Add<Button>().Clicked.Add(() => plain++);
        // The marker sits on the parent and works for the button below it.
        var tutorial = new Node("tutorial", content).With(new CustomInputObject());
        new Node("marked", tutorial) { SizeDelta = new(100), AnchoredPosition = new(200, 0) }.Add<Button>().Clicked.Add(() => marked++);

        _views.SetInputEnabled(InputSource.Tutorial, false);
        _views.SetInputEnabled(InputSource.HudMt, false);
        // Each source holds its own block. Lifting the one from Tutorial leaves HudMt in force, so
        // the plain button stays dead.
        _views.SetInputEnabled(InputSource.Tutorial, true);
        Assert.Equal([InputSource.HudMt], _views.InputBlockers());
        TapBoth();
        Assert.Equal((0, 1), (plain, marked));
        _views.SetInputEnabled(InputSource.HudMt, true);
        TapBoth();
        Assert.Equal((1, 2), (plain, marked));

        // These flags are stricter than the input sources: while one of them is off, the marked
        // button gets no taps either. Restoring LOADER is not enough while SCENARIO is still off.
        _views.SetActiveFlag(ViewManager.LOCK_FLAGS.SCENARIO, false);
        _views.SetActiveFlag(ViewManager.LOCK_FLAGS.LOADER, false);
        _views.SetActiveFlag(ViewManager.LOCK_FLAGS.LOADER, true);
        TapBoth();
        Assert.Equal((1, 2), (plain, marked));
        _views.SetActiveFlag(ViewManager.LOCK_FLAGS.SCENARIO, true);
        TapBoth();
        Assert.Equal((2, 3), (plain, marked));
    }

    [Fact]
    public void A_restart_leaves_nothing_open()
    {
        Show(Scene.LevelCap);
        _views.UpdatePanelsForCurrentScene();
        _views.Show(Window.Settings);
        _views.Show(Window.Bank);
        // Wait blocks the thread that would step the game, so HideAll has to complete without
        // needing another frame.
        _views.HideAll().Wait();
        _game.Step(90);
        // After the restart the last meta scene is World again, although LevelCap was open before.
        Assert.Equal((Scene.NONE, Scene.World, false, ""), (_views.CurrentScene, _views.LastMetaScene, _views.IsShowingAnyWindow, Panels));
        Assert.Empty(_game.Engine.Root.AllBelow<BaseViewerController>());
        Show(Scene.World);
        Assert.Equal(Scene.World, _views.CurrentScene);
    }

    /// <summary>
    /// Names the visible panels in the order of their enum values, not alphabetically, so expected
    /// strings have to follow that order.
    /// </summary>
    string Panels => string.Join(' ', Enum.GetValues<UiPanel>().Where(_views.IsShowing).Order());

    /// <summary>
    /// Two frames are enough because no loading screen has to disappear first.
    /// </summary>
    void Show(Scene scene)
    {
        var showing = _views.Show(scene);
        _game.Step(2);
        Assert.True(showing.IsCompletedSuccessfully);
    }

    void Switch(Scene scene)
    {
        var switching = _views.SwitchSceneAsync(scene);
        _game.Step(120);
        Assert.True(switching.IsCompletedSuccessfully);
    }

    /// <summary>
    /// Taps the plain button's place first and then the marked one's. 960 and 540 are the middle of
    /// the screen, so the taps land at 760 and 1160.
    /// </summary>
    void TapBoth()
    {
        foreach (float x in new[] { 960 - 200, 960 + 200 })
        {
            _game.Engine.Input.Report(new InputEvent(InputKind.Move, new(x, 540)));
            _game.Engine.Input.Report(new InputEvent(InputKind.Down, new(x, 540)));
            _game.Engine.Input.Report(new InputEvent(InputKind.Up, new(x, 540)));
            _game.Step(2);
        }
    }
}
