/*
 * Covers the present for players who come back after some days, and the levels after which a
 * rating is requested. The first test writes a saved state with a past activity time, starts the
 * game on it and watches the queued action and the stars. The second calls the level check
 * directly with different settings.
 */
using model.config;
using model.content;
using model.user;
using popups;
using rewards;
using settings;

namespace tests.rewards;

/// <summary>Presents for returning players, and questions for regular ones.</summary>
public sealed class ReturningPlayerTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    [InlineData(7, false)]
    [InlineData(null, false)]
    public void Returning_players_get_the_present_for_the_number_of_days_they_were_away(int? daysAway, bool isGiven)
    {
        // Five extra minutes make sure that the full number of days has passed. Null becomes 0, a
        // player without recorded activity.
        long last = daysAway is { } days ? DateTimeOffset.UtcNow.AddDays(-days).AddMinutes(-5).ToUnixTimeSeconds() : 0;
        File.WriteAllText(Path.Combine(_folder, "qm_state.json"), RecordJson.Write(new UserData
        {
            MaxCompletedMatch3Level = 5, version = 1_000_000, statisticData = { userId = "player", lastActivityTime = last },
        }));
        using var game = new RunningGame(_folder);
        game.Content["configs", "return_rewards_bin"] = RecordCodec.Write(new ReturnRewardsModel
        {
            available = true,
            returnRewardsModelByDays =
            [
                new() { min = 3, max = 6, reward = new RewardModel { rewards = [new StarsRewardItem { type = RewardType.stars, stars = 2 }] } },
            ],
        });
        game.Begin();
        // Stops as soon as the controllers exist, while the action for the present is still
        // queued.
        game.StepUntil(() => RunningGame.System.GameController != null);
        Assert.Equal(isGiven, ActionSystemController.HasAction(Priority.ReturnRewards));
        // Players who leave before its window opens already have it.
        Assert.Equal(isGiven ? 2 : 0, RunningGame.System.User.stars.GetReceived());

        // Players may close the game right after the present.
        game.StepUntil(() => !ActionSystemController.HasAction(Priority.ReturnRewards));
        // A second initialization acts as the next start and must not queue the present again.
        new ReturnRewardsController().Init();
        Assert.False(ActionSystemController.HasAction(Priority.ReturnRewards));
    }

    [Fact]
    public void Players_are_asked_for_a_rating_after_the_listed_levels_and_then_at_regular_intervals()
    {
        using var game = new RunningGame().Start();
        var model = RunningGame.System.SystemModel.RateUsModel = new RateUsModel { LevelsCondition = [10, 25], LevelRepeatCount = 20 };
        // After the last listed level the interval repeats: 25 + 20 = 45, then 65. The next would
        // be 85, beyond the range tested.
        Assert.Equal([10, 25, 45, 65], Enumerable.Range(0, 70).Where(RateUsController.CheckLevel));
        // Zero turns the repetition off and leaves just the listed levels.
        model.LevelRepeatCount = 0;
        Assert.Equal([10, 25], Enumerable.Range(0, 70).Where(RateUsController.CheckLevel));
    }
}
