/*
 * Tests how UserGameData names the next level and where it keeps progress, for the main series and
 * for a series set with SetData or SetCustom. The track shares state with User and SystemModel of
 * the StateTest base, so a test prepares those before it asks for a name. Reset returns the track
 * to the main series. The last two tests cover booster stocks and their endless timer.
 */
using model.content;
using model.content.boosters;
using model.user;

namespace tests.user;

public class LevelTrackTests : StateTest
{
    readonly UserGameData _track = new();

    /// <summary>A series that forgets its progress when the player leaves it.</summary>
    sealed class ForgetfulSeries : ICustomUserGameData
    {
        public int MaxCompletedMatch3Level { get; set; } = 4;
        public int Quantity { get; set; } = 7;
        public int LevelAttempt { get; set; }
        public int GetNextLevelIdent() => MaxCompletedMatch3Level + 1;
        public int GetNextLevel() => MaxCompletedMatch3Level + 1;
        public string GetLevelName() => $"challenge_{MaxCompletedMatch3Level}";
        public void ResetGameData() => MaxCompletedMatch3Level = 0;
    }

    [Theory]
    [InlineData(0, "1")]
    [InlineData(6, "7")]
    [InlineData(9, "10")]
    [InlineData(12, "10")] // The last level repeats
    public void The_main_series_follows_the_players_progress(int completed, string next)
    {
        User.MaxCompletedMatch3Level = completed;
        Assert.Equal(next, _track.GetLevelName());
    }

    [Fact]
    public void A_win_on_the_main_series_raises_the_players_progress_and_nothing_lowers_it()
    {
        var changes = new List<(int, int)>();
        _track.MaxCompletedMatch3LevelChanged += (old, now) => changes.Add((old, now));
        // This write goes past the track, so changes starts with (3, 4) and has no entry for the
        // step from 0 to 3.
        User.MaxCompletedMatch3Level = 3;
        _track.MaxCompletedMatch3Level++;
        _track.MaxCompletedMatch3Level++;
        _track.LevelAttempts = 2;
        Assert.Equal((5, 2, "6"), (User.MaxCompletedMatch3Level, User.levelAttempts, _track.GetLevelName()));
        Assert.Equal([(3, 4), (4, 5)], changes);

        _track.MaxCompletedMatch3Level = 1;
        Assert.Equal(5, User.MaxCompletedMatch3Level);
        // IsMetaOff blocks even a rise: 9 is above 5, yet the progress stays 5.
        IsMetaOff = true;
        _track.MaxCompletedMatch3Level = 9;
        Assert.Equal(5, User.MaxCompletedMatch3Level);
    }

    [Fact]
    public void The_series_of_an_event_has_its_own_names_and_progress()
    {
        User.MaxCompletedMatch3Level = 3;
        // Six of eight levels are done, so the next is 7. After two more wins the progress reaches
        // 8 and the name stays at "8_f2".
        _track.SetData("_f2", 8, 6, 0);
        Assert.Equal("7_f2", _track.GetLevelName());
        _track.MaxCompletedMatch3Level++;
        _track.MaxCompletedMatch3Level++;
        Assert.Equal(("8_f2", 3), (_track.GetLevelName(), User.MaxCompletedMatch3Level));
        _track.Reset();
        Assert.Equal(("4", false), (_track.GetLevelName(), _track.IsCustomLevel()));
    }

    [Fact]
    public void The_level_cap_repeats_its_list_and_keeps_its_progress()
    {
        SystemModel.LevelCapModel = new LevelCapModel { Levels = ["a", "b", "c"] };
        var (left, levelCap) = (new ForgetfulSeries(), User.levelCapData.levelCapUserGameData);
        _track.SetCustom("_ch", left);
        Assert.Equal("challenge_4", _track.GetLevelName());
        _track.SetCustom("_cap", levelCap);
        // SetCustom resets the series it replaces, which takes left from 4 to 0.
        Assert.Equal(0, left.MaxCompletedMatch3Level);

        var names = new List<string>();
        for (int i = 0; i < 4; i++, _track.MaxCompletedMatch3Level++) names.Add(_track.GetLevelName());
        Assert.Equal(["a", "b", "c", "a"], names);
        // Only the name wraps around: after four wins the next level number is 5, although the
        // list of three has begun again.
        Assert.Equal(5, _track.GetNextLevel());
        _track.Reset();
        Assert.Equal((4, 0), (levelCap.maxCompletedMatch3Level, User.MaxCompletedMatch3Level));
    }

    [Fact]
    public void Booster_stocks_announce_a_change_before_it_is_stored()
    {
        var stock = new GameFieldUserBoosterData { type = TYPE.BOOSTER_2, value = 3 };
        var seen = new List<(TYPE, int, int, int)>();
        // The handler reads stock.value while the event is raised, so it still sees 3 when 2 is
        // announced.
        stock.ValueChanged += (type, old, now) => seen.Add((type, old, now, stock.value));
        // Storing an equal value raises nothing, while FakeAmountDispatch raises the event with 2
        // as both old and new value.
        stock.value = 3;
        stock.value = 2;
        stock.FakeAmountDispatch();
        Assert.Equal([(TYPE.BOOSTER_2, 3, 2, 3), (TYPE.BOOSTER_2, 2, 2, 2)], seen);
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(Now - 1, false)]
    [InlineData(Now, true)]
    public void A_booster_is_free_until_its_time_is_over(long end, bool isFree) =>
        Assert.Equal(isFree, new GameFieldUserStartBoosterData { EndlessTimer = end }.IsInfinite());
}
