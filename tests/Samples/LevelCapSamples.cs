/*
 * Opens the high road for a user who has finished the ordinary levels, with a made-up leaderboard.
 * The openers go through Begin, which fills the user's event data, switches the scene and steps
 * the game until the loader is gone; the leaderboard window can then be shown straight away.
 */
using core;
using engine.tasks;
using model.config;
using model.user;

namespace samples;

/// <summary>The high road and its players.</summary>
static class LevelCapSamples
{
    /// <summary>
    /// Both lists are cycled by index, and as 4 divides 8, a name keeps the same face: Pepper is an
    /// Owl at index 0 and again at 8.
    /// </summary>
    static readonly string[] Names = ["Pepper", "Juniper", "Waffles", "Marlow", "Poppy", "Otis", "Hazel", "Finch"], Faces = ["Owl", "Bear", "Frog", "Raccoon"];

    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["LevelCap"] = static game => Begin(game, 40),
        ["LevelCapLeaderboard"] = static game =>
        {
            Begin(game, 40);
            game.ViewManager.Show(Window.LevelCapLeaderboard);
        },
        ["LevelCapLeaderboard-over"] = static game =>
        {
            Begin(game, 0);
            game.ViewManager.Show(Window.LevelCapLeaderboard);
        },
    };

    static void Begin(ISystemController game, int hoursLeft)
    {
        var (user, now) = (game.User, game.SystemModel.ServerTime);
        user.MaxCompletedMatch3Level = game.SystemModel.Match3Levels.Quantity;
        user.quests.activeQuests.Clear();
        var run = user.levelCapData;
        (run.previewShown, run.sessionId, run.Crowns, run.StartTimestamp) = (true, "sample", 17, now - TimeUtility.MillisecondsInHour);
        // The run began an hour ago, so the extra hour makes it end hoursLeft from now: 40 gives a
        // duration of 41 hours, and 0 ends the run at this very moment.
        run.Duration = TimeUtility.MillisecondsInHour * (hoursLeft + 1);
        // Fifty entries: the user with 17 and 49 others with 24, 23 and so on down to 0. The other
        // player at index 7 also has 17, which gives a tie.
        run.EventBoard =
        [
            new EventPlayerModel { god = true, score = run.Crowns },
            .. Enumerable.Range(0, 49).Select(static i => new EventPlayerModel
            {
                user_id = $"{i}", user_name = Names[i % Names.Length], avatar = $"profile_avatar_{Faces[i % Faces.Length]}",
                score = Math.Max(24 - i, 0), has_bp = i % 5 == 1,
            }),
        ];
        run.guiPlayers = [new LeaderboardPlayer { God = true, Score = 12 }];
        game.ViewManager.SwitchSceneAsync(Scene.LevelCap).Forget();
        SampleGame.StepUntil(() => game.ViewManager.CurrentScene == Scene.LevelCap && !game.LoaderController.IsShowed);
    }
}
