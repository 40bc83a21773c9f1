using core;
using model.config;
using model.content;
using model.user;
using popups;

namespace settings;

/// <summary>Asks players who keep coming back whether they like the game, until they have said so.</summary>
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
        User.statisticData.rateUsShowCount++;
        SystemController.ViewManager.Show(Window.RateUs);
    }

    /// <summary>For an edition that is played in a browser.</summary>
    public static void ShowAddToBookmarksWindow() => SystemController.ViewManager.Show(Window.WEB_AddToBookmarks);

    public void Dispose() => _levels.Dispose();

    static void Offer(int level)
    {
        if (SystemModel.RateUsModel.IsActive && !User.rateUsWasShown && CheckLevel(level))
            ActionSystemController.AddAction(Priority.RateUs, static _ => ShowWindow(), canInvokeWithoutDelay: true);
    }
}
