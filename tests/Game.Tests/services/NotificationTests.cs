/*
 * Walks a player through levels to see when the notification window is queued, then turns
 * notifications on and follows the level numbers sent through the log.
 */
using model.config;
using model.user;
using popups;

namespace tests.services;

/// <summary>Only players who have agreed get notifications.</summary>
public sealed class NotificationTests
{
    static UserData User => RunningGame.System.User;

    [Fact]
    public void New_players_are_asked_after_some_levels_and_their_data_is_sent_only_if_they_agree()
    {
        using var game = new RunningGame();
        game.Content["configs", "notifications_bin"] = RecordCodec.Write(new NotificationModel
        {
            settings = new NotificationSettings { isActive = true, needToShowRequestWindow = true, levelsForRequest = [3], repeatRequestLevelCount = 4 },
        });
        game.Start();
        Assert.False(User.notificationIsActive);
        var asked = new List<int>();
        for (int level = 1; level <= 11; level++)
        {
            User.MaxCompletedMatch3Level = level;
            if (ActionSystemController.HasAction(Priority.NotificationWindow)) asked.Add(level);
            // A queued action would still be there at the next level and be counted again, so each
            // round removes it. Requests come at 3, then every 4 levels: 7 and 11.
            ActionSystemController.RemoveAction(Priority.NotificationWindow);
        }
        Assert.Equal([3, 7, 11], asked);
        Assert.DoesNotContain("push_logger", game.LogText);

        // The window has been shown.
        User.needShowNotificationWindow = false;
        User.SetActiveNotification(true);
        RunningGame.System.GameController.NotificationController.Register();
        // The number sent is one above the completed level: 12 for 11, and 16 for 15 below.
        game.StepUntil(() => game.HasLogged("lvl tag = 12"));
        User.MaxCompletedMatch3Level = 15;
        Assert.Contains("lvl event Number = 16", game.LogText);
        Assert.False(ActionSystemController.HasAction(Priority.NotificationWindow));
    }
}
