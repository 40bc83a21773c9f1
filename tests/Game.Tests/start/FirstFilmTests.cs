/*
 * Runs the game several times on one data folder to check what survives when a player leaves
 * during the opening film. ShowsFilm performs one such run, from start to disposal, and the tests
 * compare what successive runs show or what they left in the analytics database. The order of runs
 * matters, as each continues from the files of the one before.
 */
using analytics;

namespace tests.start;

public sealed class FirstFilmTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void An_interrupted_film_is_shown_again()
    {
        Assert.True(ShowsFilm(toItsEnd: false));
        Assert.True(ShowsFilm(toItsEnd: true));
        // The film was seen to its end in the second run, so the third goes straight into the
        // game.
        Assert.False(ShowsFilm(toItsEnd: false));
    }

    [Fact]
    public void A_player_who_closes_the_game_during_the_film_counts_as_one_install()
    {
        ShowsFilm(toItsEnd: false);
        ShowsFilm(toItsEnd: true);
        using var queue = new SqLiteController(Path.Combine(_folder, "database.bytes"));
        Assert.Equal(["install", "enter", "enter"],
            queue.GetFromDatabase(1000).Select(static one => one.EventType).Where(static type => type is "install" or "enter"));
    }

    /// <summary>
    /// Returns whether the film appeared. When toItsEnd is false, the game is disposed while the
    /// film is still on screen.
    /// </summary>
    bool ShowsFilm(bool toItsEnd)
    {
        using var game = new RunningGame(_folder);
        game.Content["", "AcceptPolicys"] = AuthoredViews.Find("AcceptPolicys");
        game.Content["gui", "SeamLessCartoon"] = AuthoredViews.Find("SeamLessCartoon");
        game.Begin();
        game.StepUntil(() =>
        {
            // The policy is accepted whenever it appears, since the film cannot come before that.
            if (game.Find("AcceptPolicys") != null) game.Tap("acceptButton");
            return game.Find("SeamLessCartoon") != null || HasStarted();
        });
        if (game.Find("SeamLessCartoon") == null) return false;
        game.Step(60);
        if (!toItsEnd) return true;
        // It takes two taps to get through the film.
        for (int tap = 0; tap < 2; tap++) game.Tap("SeamLessCartoon");
        game.StepUntil(HasStarted);
        return true;

        bool HasStarted() => game.HasLogged("started in");
    }
}
