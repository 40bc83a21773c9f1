using core;
using model.config;
using model.user;

namespace server;

/// <summary>The lives that levels cost.</summary>
public sealed class LifeController : BaseController
{
    /// <summary>The pool that a level started from the scene draws on.</summary>
    public static LifeDataType GetLifeDataTypeByScene(Scene scene) =>
        scene is Scene.WorldEventFood or Scene.Narrative ? LifeDataType.Event : LifeDataType.Default;

    /// <summary>The pool of the level being played, with the lives that have come back meanwhile.</summary>
    public static AdditionalLifeData GetCurrentLives()
    {
        var type = GetLifeDataTypeByScene(SystemController.ViewManager.LastMetaScene);
        SystemController.User.additionalLives.Refill(type, SystemModel.LocalTime);
        return SystemController.User.additionalLives.GetLifeData(type);
    }

    public static bool CanPlay() => GetCurrentLives() is var lives && (lives.Value > 0 || lives.GetEndlessTime() > 0);

    /// <summary>A level that is still open at the next start was left by closing the game, which costs its life too.</summary>
    public static void SetLevelOpened(bool isOpened)
    {
        if (isOpened && SystemController.User.LevelData is { isDaily: true }) return;
        GetCurrentLives().OpenedLevelTime = isOpened ? SystemModel.LocalTime : 0;
    }

    /// <summary>An ordinary level that is not won costs a life.</summary>
    public static void SpendLife()
    {
        var lives = SystemController.User.additionalLives;
        lives.Add(LifeDataType.Default, -1, RewardSource.NONE);
        lives.Refill(LifeDataType.Default, SystemModel.LocalTime);
    }
}
