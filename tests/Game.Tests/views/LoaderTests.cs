/*
 * Checks the loading screen between scenes: which look it takes, when it appears and goes, and
 * what is loaded and released behind it. The constructor fills the content, steps the game once,
 * initializes the resource manager and sets a user before a test begins. StartLoading covers the
 * old scene, and EndLoad uncovers the new one. The test scenes call EndLoad from their own Show,
 * so showing a scene through the ViewManager also closes the loading screen. Switch runs the whole
 * sequence at once, with optional resources that record their calls.
 */
using engine.scene;
using engine.tasks;
using engine.ui;
using model.config;
using model.user;
using views;
using views.loader;
using views.resources;

namespace tests.views;

public sealed class LoaderTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly LoaderController _loader;
    readonly ViewManager _views;

    public LoaderTests()
    {
        // The loading screen is registered without a group name, unlike the scenes and panels,
        // which belong to "gui".
        _game.Content["", "Loader"] = AuthoredViews.Find("Loader");
        foreach (var scene in new[] { "World", "Match3", "LevelCap" }) _game.Content["gui", scene] = TestScene.Create(scene);
        _game.Content["gui", "HardCurrencyPanel"] = TestView.Create("HardCurrencyPanel");
        _game.Content["gui", "BlockingBackground"] = AuthoredViews.Find("BlockingBackground");
        _game.Step();
        RunningGame.System.ResourceManager.Initialize();
        RunningGame.System.User = new UserData();
        (_loader, _views) = (RunningGame.System.LoaderController, RunningGame.System.ViewManager);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Scene.NONE, Scene.World, "start")]
    [InlineData(Scene.World, Scene.LevelCap, "between")]
    [InlineData(Scene.World, Scene.Match3, "intoLevel")]
    [InlineData(Scene.Match3, Scene.World, "backFromLevel")]
    public void Every_change_of_scene_has_its_own_loading_screen_which_disappears_completely(Scene from, Scene to, string look)
    {
        // Sets the scene to come from without loading it, because the look depends on both ends of
        // the change.
        _loader.ChangeInternalScene(from);
        var loading = _loader.StartLoading(to);
        // After one second the look is visible but loading is not complete. It is after 150 frames
        // in all, and the old views are inactive by then.
        _game.Step(60);
        Assert.NotNull(_game.Find("Loader")?.FindActive(look));
        Assert.False(loading.IsCompleted);
        _game.Step(90);
        Assert.True(loading.IsCompletedSuccessfully && _loader.IsShowed);
        Assert.False(_views.IsActive);

        // TestScene.Show returns the task of EndLoad, so this task completes only when the loading
        // screen has gone.
        var showing = _views.Show(to);
        _game.Step(120);
        Assert.True(showing.IsCompletedSuccessfully && !_loader.IsShowed && _views.IsActive && _views.GetInputEnabled() && _views.ShowPanels);
        Assert.Null(_game.Find("Loader"));
        Assert.Equal(to != Scene.Match3, _views.IsShowing(UiPanel.HardCurrencyPanel));
    }

    [Fact]
    public void The_backdrop_of_a_window_is_behind_it_even_while_the_loading_screen_disappears()
    {
        _loader.StartLoading(Scene.World, awaitSeconds: 0).Forget();
        _game.Step(5);
        Assert.True(_loader.IsShowed);
        // It only keeps its position among the windows above the loading screen.
        Assert.True(_views.Show(UiPanel.BlockingBackground)!.Node.Require<Canvas>().Enabled);
        // Hiding it instantly allows the next line to show it again at once, this time with the
        // loading screen's node as second argument.
        _views.Hide(UiPanel.BlockingBackground, instant: true);
        Assert.False(_views.Show(UiPanel.BlockingBackground, _game.Find("Loader"))!.Node.Require<Canvas>().Enabled);
    }

    [Fact]
    public void At_the_start_no_curtain_keeps_the_player_waiting()
    {
        var loading = _loader.StartLoading(Scene.World, awaitSeconds: 0);
        _game.Step(5);
        Assert.True(loading.IsCompletedSuccessfully);
        var showing = _views.Show(Scene.World);
        // The null-conditional also accepts that the loading screen has already gone. Fifteen
        // frames later it must have, which is less than half a second in total.
        _game.Step(10);
        Assert.Null(_game.Find("Loader")?.FindActive("curtain"));
        _game.Step(15);
        Assert.True(showing.IsCompletedSuccessfully && !_loader.IsShowed);
    }

    [Fact]
    public void The_background_of_a_level_stays_until_the_player_returns_and_changes_each_time()
    {
        // The sprite's own name differs from its content name, so the checks show which picture
        // was really loaded.
        _game.Content["", "background_loader_1"] = AuthoredViews.Sprite("one");
        _game.Content["", "background_loader_2"] = AuthoredViews.Sprite("two");
        _game.Content["", "festive"] = AuthoredViews.Sprite("festive");
        Switch(Scene.Match3);
        Assert.Equal("one", Background?.Picture?.Name);
        Switch(Scene.World);
        Assert.Null(Background);
        Switch(Scene.Match3);
        Assert.Equal("two", Background?.Picture?.Name);

        Switch(Scene.World);
        // An added background comes before the numbered ones, so the third level shows "festive"
        // and not "one" or "two".
        _loader.AddAdditionalBackground("season", new Match3BackgroundImage(Match3BackgroundPriority.BattleRoyal, "festive"));
        Switch(Scene.Match3);
        Assert.Equal("festive", Background?.Picture?.Name);
    }

    [Fact]
    public void Content_is_loaded_before_the_old_scene_releases_its_own_and_failures_block_nothing()
    {
        // Each object keeps its own list, so the checks show which of the two was asked to load
        // and which to release.
        var (first, second) = (new TestResources(), new TestResources { Fails = true });
        Switch(Scene.World, first);
        Assert.Equal("load World", first.Done);
        Switch(Scene.LevelCap, second);
        // Release is given the scene that comes next, not the one being left. So the resources of
        // World end with "release LevelCap".
        Assert.Equal(("load World, release LevelCap", "load LevelCap"), (first.Done, second.Done));
        Switch(Scene.World);
        // The load of these resources failed, but they are still released when their scene is
        // left, and the switch still completes.
        Assert.Equal("load LevelCap, release World", second.Done);
        Assert.Equal(Scene.World, _views.CurrentScene);
    }

    [Fact]
    public void Without_its_view_the_loading_screen_is_not_shown()
    {
        // A bare node takes the place of the authored view. Both switches must still run to their
        // end, only without a loading screen.
        _game.Content["", "Loader"] = new Node("Loader");
        Switch(Scene.World);
        Switch(Scene.Match3);
        Assert.Equal((Scene.Match3, false), (_views.CurrentScene, _loader.IsShowed));
    }

    [Fact]
    public void Two_calls_that_close_the_loading_screen_wait_for_the_same_end()
    {
        var hidden = 0;
        _loader.FullHidden += () => hidden++;
        _ = _loader.StartLoading(Scene.World);
        _game.Step(120);
        var first = _loader.EndLoad(Scene.World);
        // Five frames are too few for the screen to disappear, so the second call arrives while
        // the first is still closing it.
        _game.Step(5);
        var second = _loader.EndLoad(Scene.World);
        Assert.False(first.IsCompleted || second.IsCompleted);
        _game.Step(120);
        Assert.True(first.IsCompletedSuccessfully && second.IsCompletedSuccessfully);
        // Both tasks end, but FullHidden is raised once, as they share one closing.
        Assert.Equal((1, false), (hidden, _loader.IsShowed));
    }

    [Fact]
    public void Hints_continue_where_the_last_day_ended_and_those_for_beginners_do_not_return()
    {
        _loader.ChangeInternalScene(Scene.World);
        RunningGame.System.User.MaxCompletedMatch3Level = 4;
        var shown = new List<int>();
        for (int i = 0; i < 16; i++)
        {
            // Odd passes are the ways back to World and count as a completed level, so the level
            // rises from 4 to 12 over the 16 passes.
            if (i % 2 == 1) RunningGame.System.User.MaxCompletedMatch3Level++;
            _loader.StartLoading(i % 2 == 0 ? Scene.Match3 : Scene.World).Forget();
            _game.Step(60);
            // The position of the first active child tells which hint is shown.
            shown.Add(_game.Find("Loader")!.FindActive("hints")!.Children.ToList().FindIndex(static hint => hint.ActiveSelf));
            _game.Step(60);
            _loader.EndLoad(i % 2 == 0 ? Scene.Match3 : Scene.World).Forget();
            _game.Step(120);
        }
        // Fifteen loads show the hints 7 to 21 in order. The sixteenth starts over at 10 and not
        // at 0, because by then the player is past the hints for beginners.
        Assert.Equal([.. Enumerable.Range(7, 15), 10], shown);
    }

    /// <summary>
    /// Searched anew at each use, so it is null whenever no level background is in the tree.
    /// </summary>
    Match3BackgroundLoader? Background => _game.Engine.Root.GetBelow<Match3BackgroundLoader>();

    /// <summary>
    /// Switches with the loading screen. The 240 frames are meant to cover closing, loading and
    /// opening, and the check fails if the switch has not ended or the screen is still there.
    /// </summary>
    void Switch(Scene scene, ISceneResources? resources = null)
    {
        var switching = _views.SwitchSceneAsync(scene, resources);
        _game.Step(240);
        Assert.True(switching.IsCompletedSuccessfully && !_loader.IsShowed);
    }

    sealed class TestResources : ISceneResources
    {
        readonly List<string> _done = [];

        public bool Fails { get; init; }
        public string Done => string.Join(", ", _done);

        public async Task Load(Scene scene)
        {
            // Noted before the wait and before the failure, so a failed load also appears in Done.
            _done.Add($"load {scene}");
            // The wait makes a failure arrive later through the task and not directly from the
            // call.
            await Wait.Seconds(0.2);
            if (Fails) throw new IOException("damaged");
        }

        public void Release(Scene nextScene) => _done.Add($"release {nextScene}");
    }
}
