/*
 * Checks endless time and advert pauses against clocks that the tests set by hand. The records are
 * created without a reference to the configuration and still follow its clocks, so they reach it
 * through shared state. For that reason the class is in a collection, whose tests do not run in
 * parallel.
 */
using model.config;
using tests.user;

namespace tests.config;

/// <summary>Records that use the clocks of the configuration.</summary>
[Collection(nameof(StateTest))]
public class ClockTests
{
    const long Minute = 60_000;
    /// <summary>
    /// In milliseconds, like both server clocks. Adverts store their times in seconds, so this is
    /// 1,000,000 there.
    /// </summary>
    const long Start = 1_000_000_000;

    readonly SystemModel _configuration = new() { ServerTime = Start, ServerLocalTime = Start, IsTimeSynchronized = true };

    [Fact]
    public void Endless_time_adds_up()
    {
        var timer = new BaseTimeModel();
        timer.AddEndlessTimeMinutes(0, RewardSource.DAILY);
        // Adding no minutes leaves the timer unset, which is -1.
        Assert.Equal(-1, timer.EndlessTimer);

        timer.AddEndlessTimeMinutes(30, RewardSource.NONE);
        _configuration.ServerTime += 20 * Minute;
        timer.AddEndlessTimeMinutes(30, RewardSource.NONE);
        // After 20 of the first 30 minutes 10 are left, and 30 more make 40. Nothing was held
        // back, so both values agree.
        Assert.Equal((40 * Minute, 40 * Minute), (timer.GetEndlessTime(), timer.GetDelayedEndlessValue()));
    }

    [Fact]
    public async Task Time_held_back_for_an_animation_is_given_back_once()
    {
        var timer = new BaseTimeModel();
        timer.AddEndlessTimeMinutes(10, RewardSource.DAILY);
        _configuration.ServerTime += 2000;
        timer.AddEndlessTimeMinutes(5, RewardSource.REWARD);
        // All 15 minutes are held back while 2 seconds have passed, so the value shown drops below
        // zero.
        Assert.Equal(-2000, timer.GetDelayedEndlessValue());

        _configuration.ServerTime += 3000;
        await timer.ReleaseDelayedEndless(RewardSource.DAILY, 0);
        // The 5 seconds since the daily reward are added to the end. The other 5 minutes are still
        // held back, which leaves 10 to show.
        Assert.Equal(Start + 15 * Minute + 5000, timer.EndlessTimer);
        Assert.Equal(10 * Minute, timer.GetDelayedEndlessValue());

        _configuration.ServerTime += 4000;
        await timer.ReleaseDelayedEndless(RewardSource.REWARD, 0);
        await timer.ReleaseDelayedEndless(RewardSource.REWARD, 0);
        // Seven seconds have passed since the second reward, 5 of which were already given back,
        // so only 2 are added. The repeated release adds nothing.
        Assert.Equal(Start + 15 * Minute + 7000, timer.EndlessTimer);
    }

    [Fact]
    public void An_advert_comes_back_after_its_cooldown()
    {
        _configuration.ADConfig.Placements = [new OrganizerAdData { Cooldown = 60 }, new QuitLevelAdData { Type = AdPlacementType.QuitLevelHigh }];
        var state = new OrganizerAdState { LastWatchTime = (int)(Start / 1000) };
        // The cooldown must be exceeded, so exactly 60 seconds are not enough.
        Assert.Equal((false, true), (IsAvailableAfter(60), IsAvailableAfter(61)));

        // Without a synchronized clock the advert is unavailable, however long ago it was watched.
        _configuration.IsTimeSynchronized = false;
        Assert.False(IsAvailableAfter(100));

        Assert.NotNull(new QuitLevelAdState { Type = AdPlacementType.QuitLevelHigh }.GetModel());
        Assert.Null(new QuitLevelAdState { Type = AdPlacementType.QuitLevel }.GetModel());
        Assert.False(new CompleteLevelMagicTimeAdState().IsAvailableByTime());

        bool IsAvailableAfter(int seconds)
        {
            _configuration.ServerLocalTime = Start + seconds * 1000;
            return state.IsAvailableByTime();
        }
    }

    /// <summary>
    /// The long pause follows each multiple of the number, so 3 adverts give 600 and 4 give 30
    /// again. A number of 0 turns the long pause off.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 30)]
    [InlineData(3, 3, 600)]
    [InlineData(3, 4, 30)]
    [InlineData(0, 3, 30)]
    public void The_pause_is_longer_after_a_number_of_adverts(int multiplicity, int watched, int pause)
    {
        _configuration.ADConfig.Placements = [new BankAdPlacementData { StandardPause = 30, LongPause = 600, MultiplicityNumber = multiplicity }];
        Assert.Equal(1000 + pause, new BankAdPlacementState { LastWatchTime = 1000, TotalWatchedCount = watched }.NextAvailableTime);
    }
}
