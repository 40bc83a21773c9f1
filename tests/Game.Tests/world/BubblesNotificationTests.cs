/*
 * Checks which remarks are waiting after a level is won or lost, and how a tester can favour one
 * of them. The first test writes a configuration with one bubble per notification type, plays
 * results through the user data and the controllers, and then collects what is waiting. Collecting
 * also removes the remarks, so every check starts with an empty queue. Each test runs its own
 * game, and the configuration has to be in place before Start.
 */
using model.config;
using model.content;
using model.events.local;
using model.user;
using static model.content.BubbleNotificationType;

namespace tests.world;

/// <summary>Remarks of characters when the player returns to the world.</summary>
public sealed class BubblesNotificationTests
{
    /// <summary>
    /// Looked up on every use, because the running system belongs to the game that the current test
    /// has created.
    /// </summary>
    static UserData User => RunningGame.System.User;

    [Fact]
    public void Characters_talk_about_the_last_level()
    {
        using var game = new RunningGame();
        // Each bubble has the name of its type as LocaleId, which lets TakeWaiting turn a waiting
        // bubble back into its type.
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 1 },
            LivesModel = new() { Lives = { [LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = 1_800_000 } } },
            BubblesModel = new() { Active = true },
            BubblesNotificationModel = new()
            {
                Bubbles =
                [
                    .. Enum.GetValues<BubbleNotificationType>()
                        .Select(static type => new BubbleNotification { Type = type, BubbleModel = new() { LocaleId = type.ToString() } }),
                ],
            },
        });
        game.Start();
        // The loss at difficulty 1 leaves LevelHardLose. The one at difficulty 0 adds no other
        // type, and a win with 5 moves left is a plain LevelWin.
        User.LevelData!.difficult = 1;
        RunningGame.System.GameController.PreloseController.OnQuit("lose");
        User.LevelData.difficult = 0;
        RunningGame.System.GameController.PreloseController.OnQuit("lose");
        Win(movesLeft: 5);
        Assert.Equal([LevelHardLose, LevelWin], TakeWaiting());
        User.LevelData.difficult = 2;
        // One win can leave two remarks, here one for the difficulty of 2 and one for the last
        // move.
        Win(movesLeft: 1);
        Assert.Equal([LevelSuperHardWin, LevelWinLastMove], TakeWaiting());
        // The difficulty is still 2 and one move is left, yet a bonus level gets its own remark
        // and neither of the others.
        User.LevelData.isBonus = true;
        Win(movesLeft: 1);
        Assert.Equal([LevelBonusWin], TakeWaiting());
        // A challenge cannot be repeated, so nobody suggests another try.
        User.gameData!.SetCustom("challenge_", new ChallengeLevelsUserGameData());
        RunningGame.System.GameController.PreloseController.OnQuit("lose");
        Assert.Empty(TakeWaiting());
    }

    [Fact]
    public void Testers_get_the_remark_that_they_choose()
    {
        using var game = new RunningGame();
        game.Start();
        var remarks = RunningGame.System.GameController.BubblesNotificationController;
        // -1 stands for a remark without a custom weight, and an unknown or empty name gives it
        // too.
        Assert.Equal(-1, remarks.GetCustomWeights(""));
        remarks.SetCustomWeights("bubble_level_win_1");
        Assert.Equal((100000, -1), (remarks.GetCustomWeights("bubble_level_win_1"), remarks.GetCustomWeights("bubble_level_win_2")));
        remarks.ResetCustomWeights();
        Assert.Equal(-1, remarks.GetCustomWeights("bubble_level_win_1"));
    }

    /// <summary>
    /// The moves are set first, because raising the number of completed levels is what brings up
    /// the remark, and that reads how many moves were left.
    /// </summary>
    static void Win(int movesLeft)
    {
        User.LevelData!.MovesCount = movesLeft;
        User.gameData!.MaxCompletedMatch3Level++;
    }

    /// <summary>
    /// Tries to remove a bubble for every type and keeps those where it worked. The result follows
    /// the order of the enum's values, not the order in which the remarks arrived, and the queue is
    /// empty afterwards.
    /// </summary>
    static BubbleNotificationType[] TakeWaiting() =>
        [.. Enum.GetValues<BubbleNotificationType>().Where(static type => RunningGame.System.GameController.BubblesController.RemoveBubble(type.ToString()))];
}
