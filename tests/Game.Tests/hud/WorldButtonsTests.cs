/*
 * Checks the bottom bar, the play button and the lives panel in a running game with three levels,
 * two languages and at most five lives. The constructor writes this configuration into the content
 * before it starts the game, with one completed level, so level 2 is next. The tests show a panel,
 * change the user's data or the joined features, step some frames and read the labels, colours or
 * taps. For the bar, Join registers a feature with its view and ShowBar then builds the bar again
 * from what has joined.
 */
using engine.tasks;
using engine.text;
using engine.ui.controls;
using hud;
using match3.model;
using model.config;
using model.user;
using tests.events;
using views.colors;

namespace tests.hud;

/// <summary>The buttons at the bottom of the world.</summary>
public sealed class WorldButtonsTests : IDisposable
{
    /// <summary>
    /// Milliseconds, like the timestamps of the lives: 1,800,000 is half an hour.
    /// </summary>
    const int LifeTime = 1_800_000;

    readonly RunningGame _game = new();

    public WorldButtonsTests()
    {
        foreach (string view in new[]
        {
            nameof(UiPanel.HudBottomPanel), "IconsHub", nameof(UiPanel.PlayButtonContainer), nameof(UiPanel.PlayButton), nameof(UiPanel.LivesPanel),
        })
            _game.Content["gui", view] = AuthoredViews.Find(view);
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new Match3Levels { Quantity = 3 },
            LivesModel = new LivesModel { Lives = { [LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = LifeTime } } },
        });
        string level = File.ReadAllText(AuthoredViews.FindFile("levels/1.level"));
        // Levels 2 and 3 share one board, but level 3 is marked as hard, so a different colour of
        // the play button can only come from the difficulty.
        _game.Content["", "Levels/2.json"] = LevelText.Compile(level).json;
        _game.Content["", "Levels/3.json"] = LevelText.Compile("difficulty hard\n" + level).json;
        foreach (var (code, text) in new[] { ("en", "Level {0}"), ("de", "Stufe {0}") })
        {
            // Each language gets its own source with a single text; {0} receives the number of the
            // level.
            var term = new TermData { Languages = [text] };
            _game.Content["configs", code] = RecordCodec.Write(new LanguageSource { Dictionary = { ["Match3GoalsPanel_CurrentLevel"] = term } });
        }
        _game.Content["configs", "languages"] = """[{ "Code": "en", "Name": "English" }, { "Code": "de", "Name": "German" }]""";
        _game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        _game.Start();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Features_share_a_button_when_the_bar_is_full_and_all_of_them_take_taps()
    {
        Join(new Album());
        Join(new Calendar());
        var bar = ShowBar();
        // Two features still fit on the bar, so there is no hub yet.
        Assert.Null(bar.GetButton<IconsHubPresenter>());

        Join(new Feature(HudButton.Clans));
        Join(new Feature(HudButton.Hub));
        // The bar has to be shown again to take in the two new features. With four of them, some
        // share the hub.
        bar = ShowBar();
        // New cards fly to a separate button of the album, which disappears afterwards.
        bar.ShowButton<Album>();
        bar.UpdateButtons(0.1f);
        _game.Step(30);
        // The first tap opens the hub, and the frames after it let the hub unfold before a button
        // inside is tapped.
        _game.Tap(bar.GetButton<IconsHubPresenter>()!.Node.GetBelow<Button>()!.Node.Position);
        _game.Step(60);
        // The hub finds a feature's button by the feature's name, which for Calendar is the name
        // of its class.
        var button = bar.GetButton<IconsHubPresenter>()!.GetTutorialElement(nameof(Calendar))!.GetBelow<Button>()!;
        bool isPressed = false;
        button.Clicked.Set(() => isPressed = true);
        _game.Tap(button.Node.Position);
        Assert.True(isPressed);
    }

    [Fact]
    public void The_play_button_takes_the_colour_of_a_level_that_is_loaded_after_it_appears()
    {
        // Makes level 3, the hard one, the next level before the button appears.
        RunningGame.System.User.gameData!.MaxCompletedMatch3Level = 2;
        RunningGame.System.ViewManager.Show(UiPanel.PlayButtonContainer);
        _game.Step(2);
        var colors = _game.Find(nameof(UiPanel.PlayButton))!.GetBelow<ColorableButton>()!;
        // The difficulty is only known once the level is loaded, so the button starts without the
        // colour of hard levels.
        Assert.NotEqual(ColorCode.Pink, colors.Color);
        var loading = RunningGame.System.GameController.StartLevelController.LoadNextLevel();
        _game.StepUntil(() => loading.IsCompleted);
        _game.Step(2);
        Assert.Equal(ColorCode.Pink, colors.Color);
    }

    [Fact]
    public void The_play_button_changes_its_language_with_the_game()
    {
        RunningGame.System.ViewManager.Show(UiPanel.PlayButtonContainer);
        _game.Step(2);
        var level = _game.Find("level")!.Require<Label>();
        Assert.Equal("Level 2", level.Text);
        // The controller takes the name from the list of languages, not the code "de". The label
        // changes at once, without a frame in between.
        RunningGame.System.LocaleController.CurrentLanguage = "German";
        Assert.Equal("Stufe 2", level.Text);
    }

    [Fact]
    public void The_badge_of_the_play_button_follows_multipliers_that_come_and_go()
    {
        var multipliers = RunningGame.System.User.rewardsMultiplierUserData;
        RunningGame.System.ViewManager.Show(UiPanel.PlayButtonContainer);
        Assert.Null(Read());
        // A multiplier without a source counts immediately, unlike the one from the daily reward
        // below, which waits for its release.
        multipliers.Add(2, minutes: 30, RewardSource.NONE);
        Assert.Equal("x2", Read());
        // Ends the multiplier as if its 30 minutes had passed.
        multipliers.Multipliers[2].EndlessTimer = 0;
        Assert.Null(Read());
        // A reward is only shown when it has landed.
        multipliers.Add(3, minutes: 30, RewardSource.DAILY);
        Assert.Null(Read());
        // Nothing awaits the release here; the frames that Read steps carry it out.
        multipliers.ReleaseDelayedEndless(RewardSource.DAILY, 0).Forget();
        Assert.Equal("x3", Read());

        // Gives the badge 60 frames to follow the data. No node means no badge, and the node keeps
        // the name "x2Text" for other multipliers too.
        string? Read()
        {
            _game.Step(60);
            return _game.Find("x2Text")?.Require<Label>().Text;
        }
    }

    [Fact]
    public void A_life_appears_as_soon_as_it_is_due()
    {
        var pool = RunningGame.System.User.additionalLives.GetLifeData(LifeDataType.Default);
        (pool.Value, pool.LastSpentLifeTimer) = (0, DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
        RunningGame.System.ViewManager.Show(UiPanel.LivesPanel);
        // Until then, the time is shown next to them.
        _game.Step(60 * 6);
        // Six seconds' worth of frames at 60 per second bring no life, since half an hour has not
        // passed since the last one was spent.
        Assert.Equal("0", Read());
        // Moving the start back by one full recharge makes exactly one life due, so the amount
        // goes from 0 to 1.
        pool.LastSpentLifeTimer -= LifeTime;
        _game.Step(60);
        Assert.Equal("1", Read());

        string Read() => _game.Find(nameof(UiPanel.LivesPanel))!.FindActive("amount")!.Require<Label>().Text;
    }

    /// <summary>
    /// Stores a renamed view under the feature's name, the same name that CanShowButton returns.
    /// Without this entry the bar would have no view for the button.
    /// </summary>
    void Join(Feature feature)
    {
        var view = AuthoredViews.Find("TreasureEraEventIcon");
        view.Name = feature.Name;
        _game.Content["gui", feature.Name] = view;
        feature.Join();
    }

    /// <summary>
    /// Hides the bar instantly and shows it again, so that it is filled with the features joined so
    /// far. The 60 frames let it settle before positions are used for taps. A bar obtained earlier
    /// should not be used after this.
    /// </summary>
    HudBottomPanel ShowBar()
    {
        RunningGame.System.ViewManager.Hide(UiPanel.HudBottomPanel, instant: true);
        _game.Step(2);
        RunningGame.System.ViewManager.Show(UiPanel.HudBottomPanel);
        _game.Step(60);
        return RunningGame.System.ViewManager.Get<HudBottomPanel>(UiPanel.HudBottomPanel)!;
    }

    class Feature(HudButton place) : SampleEvent, IHaveHudBottomButton
    {
        /// <summary>
        /// A plain Feature is named after its place, such as "Clans", and a derived class after
        /// itself, such as "Album". This keeps the keys of the views distinct.
        /// </summary>
        public string Name => GetType() == typeof(Feature) ? $"{place}" : GetType().Name;
        public HudButton HudButton => place;
        public ShowButton CanShowButton() => new(true, Name, ResourceGroup.gui);
    }

    sealed class Calendar() : Feature(HudButton.DailyQuests);

    sealed class Album() : Feature(HudButton.Collectibles);
}
