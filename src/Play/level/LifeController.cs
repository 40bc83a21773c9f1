using core;
using level.kinds;
using model.config;
using model.user;
using server;

namespace level;

/// <summary>The lives that levels cost.</summary>
public sealed class LifeController : BaseController
{
    /// <summary>Progress of the strip with the time, which is shown once per scene.</summary>
    public enum LifePanel { NotShown = 0, InProcess = 1, Shown = 2 }

    static readonly PerGame<LifePanel> PanelState = new(static () => LifePanel.NotShown);

    public static LifePanel WasLifePanelShowed { get => PanelState.Value; set => PanelState.Value = value; }

    /// <summary>The clock of this computer, because lives return even without a server.</summary>
    static long Now => ServerController.GetServerTimeInMilliseconds().LocalTime;

    /// <summary>Called at start-up. Takes the life for a level that was left by closing the game, and adds lives that have returned since.</summary>
    public static void Check()
    {
        SystemController.ViewManager.ScenePreShown -= EnterScene;
        SystemController.ViewManager.ScenePreShown += EnterScene;
        var lives = SystemController.User.additionalLives;
        foreach (var type in SystemModel.LivesModel.Lives.Keys)
        {
            var pool = lives.GetLifeData(type);
            pool.MaxLivesCountAppend = Math.Max(pool.MaxLivesCountAppend, 0);
            if (type == LifeDataType.Default && pool.OpenedLevelTime > 0)
            {
                if (pool.LastSpentLifeTimer == 0 || pool.LastSpentLifeTimer > pool.OpenedLevelTime) pool.LastSpentLifeTimer = pool.OpenedLevelTime;
                pool.OpenedLevelTime = 0;
                lives.Add(type, -1, RewardSource.NONE);
            }
            lives.Refill(type, Now);
        }
    }

    /// <summary>Returns the lives that a level started from the scene costs.</summary>
    public static LifeDataType GetLifeDataTypeByScene(Scene scene) =>
        scene is Scene.WorldEventFood or Scene.Narrative ? LifeDataType.Event : LifeDataType.Default;

    /// <summary>Returns the lives for the current level, after adding those that have returned.</summary>
    public static AdditionalLifeData GetCurrentLives() => GetLives(GetLifeDataTypeByScene(SystemController.ViewManager.LastMetaScene));

    /// <summary>Returns the lives, after adding those that have returned.</summary>
    public static AdditionalLifeData GetLives(LifeDataType type)
    {
        SystemController.User.additionalLives.Refill(type, Now);
        return SystemController.User.additionalLives.GetLifeData(type);
    }

    /// <summary>Returns the milliseconds until the next life, or 0 if all are full. Adds lives that have returned.</summary>
    public static long CalcTimeForNextLife(LifeDataType type)
    {
        long now = Now;
        SystemController.User.additionalLives.Refill(type, now);
        long start = SystemController.User.additionalLives.GetLifeData(type).LastSpentLifeTimer;
        return start == 0 ? 0 : start + SystemModel.LivesModel.Lives[type].LivesRechargeTime - now;
    }

    /// <summary>Returns when all lives will be full, in device time.</summary>
    public static long CalcTimeForFullLife(LifeDataType type)
    {
        long next = CalcTimeForNextLife(type);
        var lives = SystemController.User.additionalLives;
        int missing = lives.GetMaxLivesCount(type) - lives.GetLifeData(type).Value;
        return Now + next + Math.Max(missing - 1, 0) * (long)SystemModel.LivesModel.Lives[type].LivesRechargeTime;
    }

    /// <summary>Stores whether a level is open. If one is still open at the next start, it was left by closing the game, which costs a life too.</summary>
    public static void SetLevelOpened(bool isOpened)
    {
        if (isOpened && LevelKind.Current.IsFree) return;
        GetCurrentLives().OpenedLevelTime = isOpened ? Now : 0;
    }

    public static void SpendLife(LifeDataType type = LifeDataType.Default, int count = 1)
    {
        var lives = SystemController.User.additionalLives;
        lives.Add(type, -count, RewardSource.NONE);
        lives.Refill(type, Now);
    }

    static void EnterScene(Scene scene) => WasLifePanelShowed = LifePanel.NotShown;
}
