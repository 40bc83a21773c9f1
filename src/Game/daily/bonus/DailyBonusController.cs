using core;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using popups;
using rewards;
using server;

namespace daily.bonus;

/// <summary>Gives a bonus for every day that the player comes back. Who misses one begins anew; after the last one there are no more.</summary>
public sealed class DailyBonusController : BaseController, IDisposable
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("daily_bonus_logger");

    public DailyBonusController()
    {
        if (Model.isActive && Data.lastBonusDay < Model.days.Count) SystemController.ViewManager.SceneShown += CheckDay;
        else _logger.LogInfo("There is no daily bonus");
    }

    static DailyBonusModel Model => SystemModel.DailyBonus;
    static UserDailyBonusData Data => SystemController.User.dailyBonusData;

    /// <summary>The window has closed.</summary>
    public void ReleaseResources() =>
        SystemController.ResourceManager.ReleaseGroup(Model.resourceGroup, ResourceSource.DailyBonus, removeFromCache: Data.lastBonusDay >= Model.days.Count);

    public void Dispose() => SystemController.ViewManager.SceneShown -= CheckDay;

    /// <summary>A clock that nobody has checked neither ends a row of days nor brings the next bonus.</summary>
    void CheckDay(Scene scene)
    {
        if (!ServerController.GetServerTimeInMilliseconds().IsSync || !SystemController.ViewManager.CurrentSceneIsMeta || SystemController.User.MaxCompletedMatch3Level < Model.availableLevelCount) return;
        if (!SystemController.ExpansionController.IsPackDownloaded(Model.resourceGroup))
        {
            SystemController.ExpansionController.DownloadsPacks([Model.resourceGroup]);
            return;
        }
        // Once a run: who plays past midnight gets the next bonus when he comes back.
        SystemController.ViewManager.SceneShown -= CheckDay;
        int day = TimeUtility.GetCurrentDay(ServerController.GetServerTimeInMilliseconds().ServerLocalTime, Model.resetInHour), passed = day - Data.lastPlayDay;
        Data.lastPlayDay = day;
        if (passed is < 0 or > 1) Data.lastBonusDay = 0;
        else if (passed == 0 && Data.windowShownToday) return;
        Data.windowShownToday = false;
        Offer().Forget();
    }

    async Task Offer()
    {
        await SystemController.ResourceManager.LoadGroup(Model.resourceGroup, ResourceSource.DailyBonus).LoadingTask;
        ActionSystemController.AddAction(Priority.DailyBonusShowWindow, _ => GiveBonus(), blockByLimit: false);
    }

    void GiveBonus()
    {
        var bonus = Model.days[Data.lastBonusDay];
        SystemController.ViewManager.Show<DailyBonusWindowController, DailyBonusWindowController.Args>(Window.DailyBonus, new DailyBonusWindowController.Args(Data.lastBonusDay, bonus));
        Data.lastBonusDay++;
        SystemController.GameController.NotificationController.SendPostEvent("Daily bonus", ("Day", $"{Data.lastBonusDay}"));
        (Data.isReceivedFirst, Data.windowShownToday) = (true, true);
        SystemController.GameController.RewardController.ApplyReward(bonus, RewardSource.DAILY, new RewardStatisticData("daily", $"{Data.lastBonusDay}"));
    }
}
