/*
 * Lets a tester change the crowns, rivals, duration and level count of the high road. The crown
 * and rival cheats finish with GetLeaderboard, which sends differing crowns to the server and
 * passes the loaded rows through AddTestRivals. The rivals depend on a preference and are kept in
 * Data.FakeEventBoard; Reset clears both.
 */
using core;
using engine;
using engine.tasks;
using model.user;

namespace levelcap;

/// <summary>Cheats for the high road.</summary>
partial class LevelCapController : IHaveCheats
{
    /// <summary>Preference that adds rivals just ahead of the player.</summary>
    const string FAKE_LEADERBOARD_KEY = "LevelCapFakeLeaderBoard";

    const int TestRivals = 14;

    /// <summary>
    /// Ending a run only shortens its duration: started at 1000 and stopped at 5000, it lasts 4000,
    /// which leaves 0, and IsTimeOut counts 0 as over.
    /// </summary>
    public IEnumerable<Cheat> Cheats =>
    [
        Cheat.Counted("crowns", "NUMBER for the high road", count =>
        {
            Data.Crowns += count;
            GetLeaderboard().Forget();
        }),
        new("rivals", "adds opponents just ahead of the player on the high road", _ => UpdateFakePlayers()),
        new("cap", "ends the run on the high road now", _ => Data.Duration = SystemModel.ServerTime - Data.StartTimestamp),
        Cheat.Counted("road", "NUMBER sets how many levels exist, until the game is closed", static count => SystemModel.Match3Levels.Quantity = count),
    ];

    void UpdateFakePlayers()
    {
        Engine.Current.Preferences.Set(FAKE_LEADERBOARD_KEY, 1);
        Data.FakeEventBoard = null;
        GetLeaderboard().Forget();
    }

    /// <summary>Rivals keep their first scores, so that the player overtakes them one by one.</summary>
    EventPlayerModel[] AddTestRivals(EventPlayerModel[] rows)
    {
        if (Engine.Current.Preferences.GetInt(FAKE_LEADERBOARD_KEY) != 1) return rows;
        var own = Array.Find(rows, static row => row.god)!;
        // Created once: if the player's row has 10 crowns, the rivals get 11 to 24, until the
        // field is null again.
        Data.FakeEventBoard ??=
        [
            .. Enumerable.Range(0, TestRivals).Select(i => new EventPlayerModel
            {
                user_name = $"fake_bot_{i}", avatar = own.avatar, score = own.score + i + 1, index = own.index + i + 1, user_id = Guid.NewGuid().ToString(),
            }),
        ];
        return [.. Data.FakeEventBoard.Append(own).OrderByDescending(static row => row.score)];
    }
}
