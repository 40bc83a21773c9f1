/*
 * Checks that wins in a row bring more start boosters and that a lost life, or a level left open
 * when the game closes, takes them away. The constructor prepares the saved state, starts the
 * game, adds the event's model and then starts the event by its id; this order matters because
 * each step uses the one before. The tests then raise the player's level and read the boosters
 * from the controller.
 */
using events.startboosters;
using level.prelose;
using model.config;
using model.content;
using model.content.boosters;
using model.events;
using model.events.local;
using model.user;

namespace tests.events;

/// <summary>Boosters for consecutive wins.</summary>
public sealed class StartBoostersTests : IDisposable
{
    readonly RunningGame _game = new();

    public StartBoostersTests()
    {
        // The saved state must be in the content before Start, which reads it.
        _game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        _game.Start();
        var model = new StartBoostersEventModel
        {
            Id = "row", Type = LocalEventType.StartBoosters, DurationInHours = 24, Conditions = new EventConditions(),
            StepsProto = { [0] = Step(), [1] = Step(TYPE.BOOSTER_1), [2] = Step(TYPE.BOOSTER_1, TYPE.BOOSTER_2) },
        };
        RunningGame.System.SystemModel.EventsModel.Events.Add(model);
        Begin();
    }

    static UserData User => RunningGame.System.User;
    /// <summary>
    /// Looked up anew at each use, so it is only valid while the event runs.
    /// </summary>
    static StartBoostersEventController Event => RunningGame.System.GameController.Find<StartBoostersEventController>()!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Consecutive_wins_count_up_to_a_limit_and_are_lost_with_a_life()
    {
        Assert.Empty(Event.GetBoosters());
        Win();
        Assert.Equal([TYPE.BOOSTER_1], Event.GetBoosters());
        Win();
        Assert.Equal([TYPE.BOOSTER_1, TYPE.BOOSTER_2], Event.GetBoosters());
        // The wins are also offered as something to lose: a single strike point, whose picture
        // depends on the number of wins.
        Assert.Equal(["startBoosters"], PrelosePoints.GetStrikePointProviders().Select(static point => ((IPrelosePointUniqueKeyProvider)point).GetKey()));
        Assert.Equal(PreloseStrike.StartBoostersTwo, PrelosePoints.GetStrikePointProviders()[0].PreloseStrike);
        // A life must be there to be taken, or quitting would not count as a loss.
        RunningGame.System.SystemModel.LivesModel.Lives[LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = 1_800_000 };
        RunningGame.System.GameController.PreloseController.OnQuit("lose");
        Assert.Equal((0, 0), (Event.GetCompletedSteps(), PrelosePoints.GetStrikePointProviders().Count));
    }

    [Fact]
    public void Closing_the_game_during_a_level_ends_the_series_of_wins()
    {
        Win();
        // Leaves the level marked as open, as after a sudden exit. Init then treats it as lost and
        // the one win is gone.
        Event.Data.levelIsOpened = true;
        Event.Init();
        Assert.Equal(0, Event.GetCompletedSteps());
    }

    [Fact]
    public void It_ends_when_its_time_is_up()
    {
        Event.SkipToEnd();
        _game.Step(3);
        Assert.Null(RunningGame.System.GameController.Find<StartBoostersEventController>());
    }

    void Begin()
    {
        var starting = RunningGame.System.GameController.LocalEventsController.ForceStart("row");
        // The start needs frames to finish, so the game is stepped until the task is done.
        _game.StepUntil(() => starting.IsCompleted);
    }

    static void Win() => User.gameData!.MaxCompletedMatch3Level++;

    /// <summary>
    /// Without arguments the list of rewards is empty, which is how step 0, before the first win,
    /// gives no boosters.
    /// </summary>
    static RewardEventModel Step(params TYPE[] boosters) =>
        new() { rewardModel = new RewardModel
        {
            rewards = [.. boosters.Select(static booster => new StartBoosterRewardItem { type = RewardType.start_booster, boosterType = booster })],
        } };
}
