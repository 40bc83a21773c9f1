/*
 * Checks when groups of content are loaded, shared and dropped, using a ResourceManager of its own
 * on top of MemoryContent. The running game supplies the frames and the CoroutineHelper; its own
 * resource manager is not the one under test. Tests request and release groups on behalf of
 * sources, let time pass with StepSeconds, and compare InMemory, which names what is loaded at
 * that moment. Setting IsSlow keeps loads open until a test finishes or fails them through Loads.
 * Content has to be in place before Initialize, so a test that adds groups calls it again.
 */
using content;
using core;
using engine.scene;
using engine.tasks;
using model.config;
using tests.events;
using views.resources;

namespace tests.views;

public sealed class ResourceManagerTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so the game has started by the time
    /// CoroutineHelper.Instance is read there.
    /// </summary>
    readonly RunningGame _game = new RunningGame().Start();
    readonly MemoryContent _content = new();
    readonly ResourceManager _resources;

    public ResourceManagerTests()
    {
        _content["gui", "icon"] = "an icon";
        _content["vfx", "spark"] = "a spark";
        _content["clan_cascade_pack", "clan"] = "a clan";
        _content["gui", "Settings"] = new Node("Settings");
        _resources = new ResourceManager(_content, new SoftUpdateController(), CoroutineHelper.Instance);
        _resources.Initialize();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_group_stays_loaded_while_in_use_and_for_ten_more_seconds()
    {
        _resources.LoadGroup(ResourceGroup.gui, ResourceSource.Events, "7");
        // The same source with the same id counts once, so the single release below is enough to
        // end its use.
        _resources.LoadGroup(ResourceGroup.gui, ResourceSource.Events, "7");
        _resources.LoadGroup(ResourceGroup.gui, ResourceSource.WorldScene);
        _game.Step();
        _resources.ReleaseGroup(ResourceGroup.gui, ResourceSource.Events, "7");
        // Eleven seconds exceed the ten that an unused group is kept, but WorldScene still holds
        // this one.
        StepSeconds(11);
        Assert.Equal("gui", _content.InMemory);

        _resources.ReleaseGroup(ResourceGroup.gui, ResourceSource.WorldScene);
        // After nine seconds the group is unused but still in memory. The new request is complete
        // at once and also cancels the unloading, as the next eleven seconds show.
        StepSeconds(9);
        var again = _resources.LoadGroup(ResourceGroup.gui, ResourceSource.WorldScene);
        Assert.True(again.IsLoaded && again.LoadingTask.IsCompletedSuccessfully);
        Assert.Equal(1, again.Progress);
        StepSeconds(11);
        Assert.Equal("gui", _content.InMemory);

        _resources.ReleaseGroup(ResourceGroup.gui, ResourceSource.WorldScene);
        StepSeconds(11);
        Assert.Equal("", _content.InMemory);
        Assert.False(_resources.IsResourceGroupLoaded(ResourceGroup.gui));
    }

    [Fact]
    public void Queued_groups_load_one_by_one_and_urgent_ones_in_parallel()
    {
        _content.IsSlow = true;
        // There is no content for location_3. It must neither hold up the queue nor count in the
        // progress.
        var both = _resources.LoadGroups([ResourceGroup.gui, ResourceGroup.vfx, ResourceGroup.location_3], ResourceSource.WorldScene);
        _game.Step();
        Assert.Equal("gui", _content.InMemory);
        // Leaving the queue out starts this load within the call. The next line checks that
        // without a step.
        _resources.LoadGroup(ResourceGroup.clan_cascade_pack, ResourceSource.Constant, loadWithoutLoadsQueue: true);
        Assert.Equal("gui, clan_cascade_pack", _content.InMemory);
        Assert.Equal(3, _resources.GetAllCurrentLoadingGroups().ResourcesList.Count);

        // Loads are listed in the order they started: gui, then the urgent pack, then vfx, which
        // begins only after gui has finished. One of two groups gives a progress of 0.5.
        _content.Loads[0].Finish();
        _game.Step(3);
        Assert.Equal((0.5f, false), (both.Progress, both.LoadingTask.IsCompleted));
        // A failed load still completes the task without an exception, so callers have to ask
        // IsLoaded to learn whether the content is there.
        _content.Loads[2].Fail();
        _game.Step(2);
        Assert.Equal((true, false), (both.LoadingTask.IsCompletedSuccessfully, both.IsLoaded));

        _content.IsSlow = false;
        _resources.LoadGroup(ResourceGroup.vfx, ResourceSource.WorldScene);
        _game.Step();
        // The earlier result reflects the present state: once vfx has been loaded by a later
        // request, it counts as loaded too.
        Assert.True(both.IsLoaded);
    }

    [Fact]
    public void Two_levels_requested_at_once_are_both_read()
    {
        (_content["", "Levels/1.json"], _content["", "Levels/2.json"]) = ("{ 1 }", "{ 2 }");
        // Both reads are held open so that they overlap. Each must get its own text, although only
        // the second file stays in memory.
        _content.IsSlow = true;
        var files = new[] { _resources.GetLevelDataAsync("1.json"), _resources.GetLevelDataAsync("2.json") };
        _game.Step(2);
        _content.Loads.ForEach(static load => load.Finish());
        _game.Step(2);
        Assert.Equal(["{ 1 }", "{ 2 }"], files.Select(static file => file.Result));
        Assert.Equal("Levels/2.json", _content.InMemory);
    }

    [Fact]
    public void Looking_up_an_asset_loads_its_group_immediately_and_permanently()
    {
        _content.IsSlow = true;
        // No step and no Finish come before the result, so the lookup does not wait for the slow
        // load.
        Assert.Equal("a spark", _resources.GetAssetByName<string>("spark", ResourceGroup.vfx));
        // The icon belongs to gui. Looking for it in vfx gives null and does not load gui, as the
        // last check confirms.
        Assert.Null(_resources.GetAssetByName<string>("icon", ResourceGroup.vfx));
        Assert.Null(_resources.GetAssetByName<string>("icon", ResourceGroup.location_3));
        StepSeconds(11);
        Assert.Equal("vfx", _content.InMemory);
    }

    [Fact]
    public void A_view_is_found_in_its_group_and_a_missing_one_blocks_nothing()
    {
        Assert.Equal(ResourceGroup.gui, _resources.GetResourceGroup(Window.Settings));
        Assert.NotNull(_resources.InstantiateGameObject("Settings", ResourceGroup.gui, _game.Engine.Root));
        // The view exists but has no CoroutineHelper on it, so the result is null.
        Assert.Null(_resources.InstantiatePrefabByName<CoroutineHelper>("Settings", ResourceGroup.gui, _game.Engine.Root));
        Assert.Equal(ResourceGroup.none, _resources.GetResourceGroup(UiPanel.PlayButton));
        Assert.Null(_resources.GetPrefabByName("PlayButton", ResourceGroup.none));
    }

    [Fact]
    public async Task Only_the_last_level_file_stays_in_memory()
    {
        _content["", "Levels/1.json"] = "{ 1 }";
        _content["", "Levels/2.json"] = "{ 2 }";
        Assert.Equal("{ 1 }", await _resources.GetLevelDataAsync("1.json"));
        Assert.Equal("{ 1 }", await _resources.GetLevelDataAsync("1.json"));
        Assert.Equal("Levels/1.json", _content.InMemory);
        Assert.Equal("{ 2 }", await _resources.GetLevelDataAsync("2.json"));
        // A file that does not exist gives null, but it still takes the place of the previous one
        // in memory.
        Assert.Null(await _resources.GetLevelDataAsync("3.json"));
        Assert.Equal("Levels/3.json", _content.InMemory);
    }

    [Fact]
    public void Scenes_hold_the_content_that_they_need()
    {
        _content["expansion_21_levelcap", "map"] = "a map";
        _content["expansion_21_levelcap_gui", "button"] = "a button";
        _content["gamefield", "piece"] = "a piece";
        _resources.Initialize();
        var levelCap = _resources.GetSceneResourceManager(Scene.LevelCap)!;
        var loading = levelCap.Load(Scene.LevelCap);
        _game.Step(5);
        Assert.True(loading.IsCompletedSuccessfully);
        // With a level next, the map's group is dropped after the delay while the level cap's gui
        // group stays, as seen below.
        levelCap.Release(Scene.Match3);

        var match3 = _resources.GetSceneResourceManager(Scene.Match3)!;
        match3.Load(Scene.Match3).Forget();
        // The next scene is a level again, so gamefield is kept. Only the release for World lets
        // it go.
        match3.Release(Scene.Match3);
        StepSeconds(11);
        Assert.Equal("expansion_21_levelcap_gui, gamefield", _content.InMemory);
        match3.Release(Scene.World);
        StepSeconds(11);
        Assert.Equal("expansion_21_levelcap_gui", _content.InMemory);
    }

    [Fact]
    public void Scenes_hold_the_content_of_running_events_until_a_level_begins()
    {
        new RunningEvent().Join();
        var world = _resources.GetSceneResourceManager(Scene.World)!;
        var loading = world.Load(Scene.World);
        // Steps until the load is done, because the test does not depend on how many frames it
        // takes.
        _game.StepUntil(() => loading.IsCompleted);
        // The event lists no unused pack for LevelCap, so its pack stays. For Match3 it does, and
        // the pack goes after the delay.
        world.Release(Scene.LevelCap);
        StepSeconds(11);
        Assert.Equal("clan_cascade_pack", _content.InMemory);
        world.Release(Scene.Match3);
        StepSeconds(11);
        Assert.Equal("", _content.InMemory);
    }

    sealed class RunningEvent : SampleEvent
    {
        static readonly ResourceGroupSource[] Packs = [new(ResourceGroup.clan_cascade_pack, "7")];

        /// <summary>
        /// The two lists complement each other: for Match3 the pack is unused, and for other scenes
        /// it is needed.
        /// </summary>
        public override IEnumerable<ResourceGroupSource> GetPacksForNextScene(Scene scene) => scene == Scene.Match3 ? [] : Packs;
        public override IEnumerable<ResourceGroupSource> GetUnusedPacks(Scene scene) => scene == Scene.Match3 ? Packs : [];
    }

    void StepSeconds(int seconds) => _game.Step(seconds * 60);
}
