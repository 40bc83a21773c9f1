/*
 * Checks which changes in lives reset the count of levels won at the first attempt. Each test gets
 * a game from Start with full lives and a series of 4, changes the lives and reads the count
 * again.
 */
using model.config;
using model.user;

namespace tests.profile;

public sealed class ProfileTests
{
    /// <param name="unlimitedMinutes">While lives are unlimited, a lost level costs none, but still ends the series.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_lost_life_ends_the_series_of_levels_won_at_the_first_attempt(int unlimitedMinutes)
    {
        using var game = Start();
        var user = RunningGame.System.User;
        if (unlimitedMinutes > 0) user.additionalLives.AddEndlessTime(LifeDataType.Default, unlimitedMinutes, RewardSource.NONE);
        // A negative amount takes a life away, which sets the series from 4 to 0.
        user.additionalLives.Add(LifeDataType.Default, -1, RewardSource.NONE);
        Assert.Equal(0, user.userProfile.CurrentFirstAttemptLevels);
    }

    [Fact]
    public void Lives_that_only_a_season_had_added_end_no_series()
    {
        using var game = Start();
        var user = RunningGame.System.User;
        // The maximum goes from 5 to 8 and back to 5. Lives that disappear this way are not lost
        // ones.
        foreach (int change in new[] { 3, -3 }) user.additionalLives.AddToMaxCount(LifeDataType.Default, change);
        Assert.Equal(4, user.userProfile.CurrentFirstAttemptLevels);
    }

    static RunningGame Start()
    {
        var game = new RunningGame();
        // The configuration must be in place before the start, whereas the user values below can
        // be set only afterwards, when the user exists.
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 1 },
            LivesModel = new() { Lives = { [LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = 1_800_000 } } },
        });
        game.Start();
        RunningGame.System.User.additionalLives.GetLifeData(LifeDataType.Default).Value = 5;
        RunningGame.System.User.userProfile.CurrentFirstAttemptLevels = 4;
        return game;
    }
}
