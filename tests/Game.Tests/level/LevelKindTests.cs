/*
 * Checks what LevelKind.Current reports when the player's progress moves to another series of
 * levels or a story scene is shown. The constructor fills in the lives, daily levels and level cap
 * of a freshly started game; the tests then change progress, lives and level data through the
 * static User and Progress shortcuts. Check compares the type of the current kind and its terms in
 * one go. These shortcuts read RunningGame.System, so they only work while _game is running.
 */
using daily.levels;
using events.challengelevels;
using events.hub;
using level;
using level.kinds;
using levelcap;
using match3.model;
using model.config;
using model.content;
using model.events.local;
using model.user;
using tests.events;
using tests.views;

namespace tests.level;

/// <summary>The terms of each kind of level, and the information about it.</summary>
public sealed class LevelKindTests : IDisposable
{
    static readonly LifeModel Lives = new() { MaxLives = 5, LivesRechargeTime = 1_800_000 };

    /// <summary>
    /// Field initializers run before the constructor body, so RunningGame.System is already there
    /// when the constructor changes its models.
    /// </summary>
    readonly RunningGame _game = new RunningGame().Start();

    public LevelKindTests()
    {
        var configuration = RunningGame.System.SystemModel;
        configuration.LivesModel = new LivesModel { Lives = { [LifeDataType.Default] = Lives, [LifeDataType.Event] = Lives } };
        configuration.DailyLevelsModel = new DailyLevelsModel { available = true, levelsPrefix = "_daily" };
        configuration.LevelCapModel = new LevelCapModel { PseudoPostfix = "cap_", Levels = ["1"] };
    }

    static UserData User => RunningGame.System.User;
    static UserGameData Progress => User.gameData!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task A_missing_level_of_another_series_is_not_replaced_by_one_of_the_main_series()
    {
        // The main series is loaded first, which shows that loading works at all. The false result
        // below then comes from the change of series.
        Progress.Reset();
        Assert.True(await RunningGame.System.GameController.StartLevelController.LoadNextLevel());
        Progress.SetData("_daily", 5, 0, 0);
        Assert.False(await RunningGame.System.GameController.StartLevelController.LoadNextLevel());
    }

    [Fact]
    public void Every_series_has_its_own_terms()
    {
        // With no lives left, canPlay is false for the kinds that cost a life and true for daily
        // and challenge levels, which cost none.
        User.additionalLives.GetLifeData(LifeDataType.Default).Value = 0;
        User.LevelData = new LevelData { difficult = 1 };
        Progress.Reset();
        Check<MainLevel>(canPlay: false, costsLife: true, ColorCode.Pink, Window.StartMatch3Level);
        User.LevelData.isBonus = true;
        Check<MainLevel>(canPlay: false, costsLife: true, ColorCode.Gold, Window.BonusStartMatch3Level);
        Progress.SetData("_daily", 5, 0, 0);
        Check<DailyLevel>(canPlay: true, costsLife: false, ColorCode.Gold, Window.DailyLevelStartMatch3Window);
        User.LevelData.isBonus = false;
        Progress.SetCustom("challenge_", new ChallengeLevelsUserGameData());
        Check<ChallengeLevel>(canPlay: true, costsLife: false, ColorCode.Crimson, Window.ChallengeLevelsStartMatch3Window);
        Progress.SetCustom("cap_", new LevelCapUserGameData());
        Check<LevelCapLevel>(canPlay: false, costsLife: true, ColorCode.Orange, Window.StartMatch3Level);
    }

    [Fact]
    public void Points_for_early_attempts_are_only_promised_for_levels_that_can_be_repeated()
    {
        // The event offers one item in either case, so the empty list at the end comes from the
        // series and not from a lack of items.
        new Dash().Join();
        Progress.Reset();
        Assert.Single(LevelAttemptsPresenter.GetItems());
        Progress.SetCustom("challenge_", new ChallengeLevelsUserGameData());
        Assert.Empty(LevelAttemptsPresenter.GetItems());
    }

    [Fact]
    public void Levels_of_an_event_cost_energy_at_the_start_and_only_count_as_lost_without_a_win()
    {
        int lost = 0;
        var prelose = RunningGame.System.GameController.PreloseController;
        prelose.LevelLost += () => lost++;
        User.LevelData = new LevelData();
        _game.Content["core", "Narrative"] = TestScene.Create("Narrative");
        var showing = RunningGame.System.ViewManager.Show(Scene.Narrative);
        // Progress is left alone here; the check for HubLevel needs the Narrative scene to be
        // fully shown.
        _game.StepUntil(() => showing.IsCompleted);
        var lives = User.additionalLives.GetLifeData(LifeDataType.Event);
        lives.Value = 1;
        Check<HubLevel>(canPlay: true, costsLife: false, ColorCode.Orange, Window.StartMatch3Level);
        // The single life is spent here, so the count goes from 1 to 0 while lost stays 0.
        // Quitting then raises lost to 1 and takes no further life.
        LevelKind.Current.Pay();
        Assert.Equal((0, 0), (lives.Value, lost));
        prelose.OnQuit("quit");
        Assert.Equal((0, 1), (lives.Value, lost));
        // CostsLife stays false even without energy; the lack shows in canPlay and in a different
        // start window.
        Check<HubLevel>(canPlay: false, costsLife: false, ColorCode.Orange, Window.NotEnoughEventLives);
    }

    static void Check<T>(bool canPlay, bool costsLife, ColorCode color, Window start)
    {
        var kind = LevelKind.Current;
        // IsType wants exactly T, so a kind derived from T would fail.
        Assert.IsType<T>(kind);
        Assert.Equal((canPlay, costsLife, color, start), (kind.CanPlay(), kind.CostsLife, kind.Color, kind.StartWindow));
    }

    sealed class Dash : SampleEvent, IHaveAttemptItem
    {
        public IReadOnlyList<AttemptItem> GetAttemptItems() => [new("flower", 3)];
    }
}
