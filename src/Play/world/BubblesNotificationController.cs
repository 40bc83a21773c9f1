/*
 * Turns a lost level, a rise in the highest completed level and the approach of a meta scene into
 * offers of remarks. A handler picks the notification type, and the static Offer looks up the
 * configured notifications of that type and passes them to BubblesController. Results of ordinary
 * levels first go through GetDifficulty, which can veto the offer. The constructor subscribes to
 * the events, and Dispose has to undo that.
 */
using core;
using level.prelose;
using match3.model;
using model.config;
using model.content;
using model.user;
using views;
using static model.content.BubbleNotificationType;

namespace world;

/// <summary>Lets characters comment on the last level, or make general remarks.</summary>
public sealed class BubblesNotificationController : BaseController, IHaveCheats, IDisposable
{
    /// <summary>High enough to suppress all other remarks.</summary>
    const int CustomWeight = 100000;

    /// <summary>By difficulty of the level.</summary>
    static readonly BubbleNotificationType[] Wins = [LevelWin, LevelHardWin, LevelSuperHardWin], Losses = [LevelLose, LevelHardLose, LevelSuperHardLose];

    readonly PreloseController _prelose;
    readonly UserGameData _progress = SystemController.User.gameData!;
    string _customWeightKey = "";

    public BubblesNotificationController(PreloseController prelose)
    {
        _prelose = prelose;
        _prelose.LevelLost += OnLevelLost;
        _progress.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        SystemController.ViewManager.ScenePreShown += OnPreSceneShown;
    }

    public IEnumerable<Cheat> Cheats =>
    [
        new("remark", "KEY makes characters prefer a remark to all others; without arguments, they choose randomly", words =>
        {
            // Matches exactly one word, so two or more words reset the preference just as none do.
            if (words is [var key]) SetCustomWeights(key);
            else ResetCustomWeights();
        }),
    ];

    static BubblesController Bubbles => Features.Get<BubblesController>();

    public static IEnumerable<BubbleNotification> GetBubblesNotification(BubbleNotificationType type) =>
        SystemModel.BubblesNotificationModel.Bubbles.Where(notification => notification.Type == type);

    /// <summary>Always chooses this remark if it is possible. For testers.</summary>
    public void SetCustomWeights(string bubble) => _customWeightKey = bubble;

    public void ResetCustomWeights() => _customWeightKey = "";

    /// <returns>-1 for all other remarks.</returns>
    public int GetCustomWeights(string localeKey) => _customWeightKey != "" && _customWeightKey == localeKey ? CustomWeight : -1;

    public void Dispose()
    {
        _prelose.LevelLost -= OnLevelLost;
        _progress.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;
        SystemController.ViewManager.ScenePreShown -= OnPreSceneShown;
    }

    void OnLevelLost() => Offer(Losses);

    /// <summary>
    /// Ignores both numbers and judges the level that the user data currently holds. Without one,
    /// nothing is offered.
    /// </summary>
    void OnLevelCompleted(int before, int after)
    {
        if (SystemController.User.LevelData is not { } level) return;
        if (level.isBonus)
        {
            Offer(LevelBonusWin);
            return;
        }
        Offer(Wins);
        // A win makes the remark about losing outdated: at difficulty 1, LevelHardWin is offered
        // and LevelHardLose withdrawn. Bonus levels return earlier and withdraw nothing.
        if (GetDifficulty(level) is { } difficulty) Bubbles.RemoveNotificationBubble(Losses[difficulty]);
        // Comes on top of the remark for winning, and does not depend on the difficulty.
        if (level.MovesCount <= 1) Offer(LevelWinLastMove);
    }

    static void OnPreSceneShown(Scene scene)
    {
        if (ViewManager.IsSceneIsMeta(scene)) Offer(MetaWaiting);
    }

    /// <summary>
    /// Uses the difficulty as an index, so both arrays need the same length and order. Negative
    /// difficulties count as 0; 3 or more gives null, and nothing is offered.
    /// </summary>
    void Offer(BubbleNotificationType[] byDifficulty)
    {
        if (SystemController.User.LevelData is { } level && GetDifficulty(level) is { } difficulty) Offer(byDifficulty[difficulty]);
    }

    static void Offer(BubbleNotificationType type) => Bubbles.AddNotificationBubble(GetBubblesNotification(type));

    /// <summary>Returns null after the last level, because all further levels are hard.</summary>
    int? GetDifficulty(LevelData level) =>
        Math.Max(level.difficult, 0) is var difficulty && difficulty < Wins.Length && (difficulty == 0 || !_progress.IsLevelCap())
        ? difficulty : null;
}
