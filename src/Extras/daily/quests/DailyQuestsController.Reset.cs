using core;
using engine.tasks;
using model.config;
using model.content;
using rewards;
using server;

namespace daily.quests;

/// <summary>Handles the change of day: gives uncollected rewards, and creates new tasks.</summary>
partial class DailyQuestsController
{
    const int RememberedBoards = 5, HighestSegment = 3;

    /// <summary>Average completion of recent days in percent. From the first value on, tasks become harder; below the second, easier.</summary>
    const float HarderFrom = 100, EasierBelow = 80;

    /// <summary>Replaces the tasks on a new day, but not before the player has returned from a level.</summary>
    public void GlobalUpdate()
    {
        if (_isDayBeginning) return;
        // Tasks with two or more days left were created while the clock was wrong.
        if (!SystemController.ViewManager.CurrentSceneIsMeta || GetRemainingTime() is >= 0 and < 2 * TimeUtility.MillisecondsInDay || !CheckCondition()) return;
        BeginDay().Forget();
    }

    async Task BeginDay()
    {
        _isDayBeginning = true;
        try
        {
            if (!await CanGiveRewards()) return;
        }
        finally
        {
            _isDayBeginning = false;
        }
        // The player may have started a level in the meantime, which still counts for the old tasks.
        if (SystemController.ViewManager.CurrentSceneIsMeta) ResetQuests();
    }

    /// <summary>Waits until the player has collected all rewards, or the game can give them. Returns false if it continues with another state.</summary>
    async Task<bool> CanGiveRewards()
    {
        if (!HasRewards()) return true;
        // The rewards count as progress of this computer, on which the game may only have been left open.
        var giving = SystemController.StateConflictController.CanGive();
        if (!giving.IsCompleted) await Wait.Until(() => giving.IsCompleted || !HasRewards());
        return !giving.IsCompleted || await giving;

        bool HasRewards() => Data.quests.Exists(static quest => quest.HasReward);
    }

    /// <summary>Gives uncollected rewards and replaces the tasks.</summary>
    public void ResetQuests()
    {
        RenewRewards();
        if (!ReloadInProgress) ReloadInProgress = TryToReloadWindow();
        CalculateSegment();
        SystemController.SegmentationController.Update(SegmentationEntityType.daily_quests);
        SystemController.UpdateDailyQuestsModelModel();
        var notTaken = Data.quests.FindAll(static quest => quest.HasReward);
        CheckNotifyBubbles();
        // The game may stay open for days without its player, who has not seen the last rewards then.
        if (notTaken.Count > 0 || DailyQuestsWindowParameters is not { HasUnseenRewards: true })
            DailyQuestsWindowParameters = ReloadInProgress ? null : new DailyQuestsWindowParameters
            {
                ShowQuestsResetAnimation = true,
                // Players who have done and collected everything have nothing left to see.
                OldQuests = notTaken.Count > 0 || !IsCompleted() ? [.. Data.quests.Select(static quest => quest.Copy())] : [],
            };
        foreach (var quest in notTaken) quest.HasReward = false;

        Data.id = Guid.NewGuid().ToString();
        Data.resetQuestTime = GetNextReset(ServerController.GetServerTimeInMilliseconds().ServerLocalTime, Model.resetInHour);
        Data.IsNew = true;
        _alreadyShownCompletedQuestsWindow = false;
        NeedsShowProgressAnimation = false;
        StopCounting();
        Data.quests = new DailyQuestsGenerator(Chance.Play).Generate();
        // The state is saved with the rewards, so the new day must already be in it. The new tasks don't count them.
        GiveNotTakenRewards([.. notTaken.SelectMany(static quest => quest.reward?.rewards ?? [])]);
        CreateControllers().Forget();
    }

    /// <inheritdoc cref="DailyQuestsGenerator.RenewRewards"/>
    public void RenewRewards() => new DailyQuestsGenerator(Chance.Play).RenewRewards(Data.quests);

    /// <summary>Returns the next time at which the clock shows this hour.</summary>
    public static long GetNextReset(long now, int hour) =>
        (TimeUtility.GetCurrentDay(now, hour) + 1) * TimeUtility.MillisecondsInDay + hour * TimeUtility.MillisecondsInHour;

    /// <summary>Lets an open window show the change of day itself.</summary>
    static bool TryToReloadWindow()
    {
        if (SystemController.ViewManager.Get<DailyQuestsWindowController>(Window.DailyQuestsWindow) is not { } window) return false;
        window.ReloadWindowOnQuestsChange();
        return true;
    }

    void CalculateSegment()
    {
        if (Data.quests.Count == 0) return;
        var (boards, segments) = (Data.progressForPrevQuests, SystemController.User.segmentationData);
        if (boards.Count >= RememberedBoards) boards.RemoveRange(0, boards.Count - RememberedBoards + 1);
        boards.Add(_questControllers.Count == 0 ? 0 : 100f * GetCompletedQuestsCount() / _questControllers.Count);
        if (boards.Count < RememberedBoards) return;
        int before = segments.dailyQuestsSegment_v2, step = boards.Average() switch { >= HarderFrom => 1, < EasierBelow => -1, _ => 0 };
        segments.dailyQuestsSegment_v2 = Math.Clamp(before + step, 0, HighestSegment);
        if (segments.dailyQuestsSegment_v2 != before) boards.Clear();
    }

    /// <summary>Gives uncollected rewards, and opens the window that shows the tasks that they belong to.</summary>
    static void GiveNotTakenRewards(List<IReward> rewards)
    {
        if (rewards.Count == 0) return;
        Features.Get<RewardController>().ApplyReward(
            new RewardModel { rewards = rewards.Collapse() }, RewardSource.DAILY, new RewardStatisticData("daily_quests", ""));
        OpenLater();
    }
}
