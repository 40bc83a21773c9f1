/*
 * Follows new levels in the World and WorldEventFood scenes and queues the rating window when it
 * is due. Offer checks the model's switch, the player's stored mark and the level, and leaves the
 * opening to the action queue, which calls ShowWindow.
 */
using core;
using model.config;
using model.content;
using model.user;
using popups;

namespace settings;

/// <summary>Asks regular players whether they like the game, until they have answered.</summary>
public sealed class RateUsController : BaseController, IDisposable
{
    readonly NewLevelFollower _levels = new(Offer, Scene.World, Scene.WorldEventFood);

    static UserData User => SystemController.User;

    public static bool CheckLevel(int level) =>
        new RepeatableLevelLogic
        {
            SpecificLevels = SystemModel.RateUsModel.LevelsCondition, ValueForRepeats = SystemModel.RateUsModel.LevelRepeatCount,
        }.CheckConditions(level);

    public static void ShowWindow()
    {
        // Counted before the window opens, because the window sends this number with its reports.
        User.statisticData.rateUsShowCount++;
        SystemController.ViewManager.Show(Window.RateUs);
    }

    public void Dispose() => _levels.Dispose();

    static void Offer(int level)
    {
        if (SystemModel.RateUsModel.IsActive && !User.rateUsWasShown && CheckLevel(level))
            ActionSystemController.AddAction(Priority.RateUs, static _ => ShowWindow(), canInvokeWithoutDelay: true);
    }
}
