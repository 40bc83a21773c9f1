using core;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using popups;
using rewards;
using server;
using settings;
using world;

namespace daily.bonus;

/// <summary>
/// Gives a bonus for every consecutive day on which the player returns. A missed day restarts the series. There are no more after the last one.
/// </summary>
public sealed class DailyBonusController : BaseController, IGlobalUpdatable, IDisposable
{
    /// <summary>High, so that the character says this before any other remark.</summary>
    const int FarewellWeight = 1000;

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("daily_bonus_logger");

    /// <summary>The last day that was checked with a verified clock since the game started. Its bonus is not offered again.</summary>
    int? _greetedDay;

    /// <summary>Whether the last check failed because the clock was not verified yet. On a slow connection, the town can open before that.</summary>
    bool _isWaitingForClock;

    /// <summary>The last day with a verified clock, and whether its bonus was given, if a day without a connection has counted as played since.</summary>
    (int Day, bool WasShown)? _lastConfirmed;

    public DailyBonusController()
    {
        if (Model.isActive && !(HasEnded && Data.isEndKnown))
        {
            SystemController.ViewManager.SceneShown += CheckDay;
            CoroutineHelper.Instance.AddToGlobalUpdate(this);
        }
        else _logger.LogInfo("There is no daily bonus");
    }

    static int Today => TimeUtility.GetCurrentDay(ServerController.GetServerTimeInMilliseconds().ServerLocalTime, Model.resetInHour);

    static DailyBonusModel Model => SystemModel.DailyBonus;
    static UserDailyBonusData Data => SystemController.User.dailyBonusData;

    static bool HasEnded => Data.lastBonusDay >= Model.days.Count;

    /// <summary>Releases the pictures after the window has closed.</summary>
    public void ReleaseResources() =>
        SystemController.ResourceManager.ReleaseGroup(Model.resourceGroup, ResourceSource.DailyBonus, removeFromCache: HasEnded);

    public void Dispose()
    {
        SystemController.ViewManager.SceneShown -= CheckDay;
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
    }

    /// <summary>Notices a new day that begins, or a clock that is verified, while the player is in the town.</summary>
    public void GlobalUpdate()
    {
        if (_isWaitingForClock || _greetedDay != null && Today > Data.lastPlayDay) CheckDay(SystemController.ViewManager.CurrentScene);
    }

    /// <summary>
    /// Gives the bonus of a new day. While the clock is not verified, the day only counts as played, so that a wrong one neither ends the series nor gives a
    /// bonus.
    /// </summary>
    void CheckDay(Scene scene)
    {
        var now = ServerController.GetServerTimeInMilliseconds();
        _isWaitingForClock = !now.IsSync || !TimeUtility.CanBeNow(now.ServerTime);
        if (!SystemController.ViewManager.CurrentSceneIsMeta || SystemController.User.MaxCompletedMatch3Level < Model.availableLevelCount) return;
        int day = Today;
        if (_isWaitingForClock)
        {
            if (day != Data.lastPlayDay + 1 || HasEnded) return;
            _lastConfirmed = (Data.lastPlayDay, Data.windowShownToday);
            (Data.lastPlayDay, Data.windowShownToday) = (day, false);
            return;
        }
        // The clock was ahead.
        if (Data.lastPlayDay > day && _lastConfirmed is { } confirmed) (Data.lastPlayDay, Data.windowShownToday) = confirmed;
        int passed = day - Data.lastPlayDay;
        if (HasEnded)
        {
            if (passed != 0) SayFarewell(passed);
            return;
        }
        if (!SystemController.ExpansionController.IsPackDownloaded(Model.resourceGroup))
        {
            SystemController.ExpansionController.DownloadsPacks([Model.resourceGroup]);
            return;
        }
        if (_greetedDay == day && passed == 0) return;
        _greetedDay = day;
        Data.lastPlayDay = day;
        if (passed is < 0 or > 1) Data.lastBonusDay = 0;
        else if (passed == 0 && Data.windowShownToday) return;
        Data.windowShownToday = false;
        Offer().Forget();
    }

    /// <summary>Lets a character say that there are no more bonuses, but only on the day after the last one.</summary>
    void SayFarewell(int daysPassed)
    {
        Data.isEndKnown = true;
        Dispose();
        if (daysPassed != 1) return;
        Features.Get<BubblesController>().AddNotificationBubble(
        [
            new BubbleNotification
            {
                Weight = FarewellWeight, BubbleModel = new BubbleModel { PersonageId = "Mascot", EmotionId = "smile", LocaleId = "bubble_daily_bonus_end" },
            },
        ]);
    }

    async Task Offer()
    {
        await SystemController.ResourceManager.LoadGroup(Model.resourceGroup, ResourceSource.DailyBonus).LoadingTask;
        if (!await SystemController.StateConflictController.CanGive()) return;
        // Another day can begin while the game waits for a connection.
        ActionSystemController.AddAction(Priority.DailyBonusShowWindow, _ => GiveBonus(), blockByLimit: false, isWanted: static () => !Data.windowShownToday);
    }

    void GiveBonus()
    {
        var bonus = Model.days[Data.lastBonusDay];
        SystemController.ViewManager.Show<DailyBonusWindowController, DailyBonusWindowController.Args>(
            Window.DailyBonus, new DailyBonusWindowController.Args(Data.lastBonusDay, bonus));
        Data.lastBonusDay++;
        Features.Get<NotificationController>().SendPostEvent("Daily bonus", ("Day", $"{Data.lastBonusDay}"));
        (Data.isReceivedFirst, Data.windowShownToday) = (true, true);
        Features.Get<RewardController>().ApplyReward(bonus, RewardSource.DAILY, new RewardStatisticData("daily", $"{Data.lastBonusDay}"));
    }
}
