using collectibles;
using core;
using model.events;
using model.events.local;
using rewards;

namespace events;

/// <summary>When an event may start.</summary>
partial class LocalEventsController
{
    /// <summary>Whether an icon gets its place on the HUD, which it may share with none of a higher priority.</summary>
    /// <param name="id">Of the event that asks.</param>
    public static bool CheckPriority(IconGroupPriority? asked, string id)
    {
        if (asked == null) return true;
        foreach (var record in User.newEvents.Active)
        {
            if (record.GetProto() is not { } model) continue;
            bool hasPauseHere = record.IsBlockByScene() || record.IsDeactivatedForDailyLevel();
            if (model.Id == id)
            {
                if (hasPauseHere) return false;
            }
            // An event that pauses only because of the level keeps its place.
            else if ((hasPauseHere || !record.IsPaused()) && TakesPlace(model.IconGroupPriority, asked)) return false;
        }
        return !User.ServerEvents.Active.Exists(record => record.Proto is { } model && model.Id != id && TakesPlace(model.IconGroupPriority, asked));
    }

    public static bool CheckPriorityByProto(BaseLocalEventModel model) => CheckPriority(model.IconGroupPriority, model.Id);

    /// <summary>For testers: why an event does not run.</summary>
    public string Explain(BaseLocalEventModel model) =>
        User.newEvents.Completed.Exists(completed => completed.StageId == model.Id) ? "is over for good"
        : IsBlocked(model) ? "waits for its next run"
        : IsAllConditionsAreTrue(model) ? "begins when the player comes to a world"
        : "lacks something that it asks for";

    static bool TakesPlace(IconGroupPriority? holder, IconGroupPriority asked) =>
        holder?.placement == asked.placement && (holder.priorityType == IconPriorityType.BlockToActivate || holder.priority > asked.priority);

    /// <summary>It runs already, is over for good, or waits for its next run.</summary>
    bool IsBlocked(BaseLocalEventModel model)
    {
        if (ActiveEvents.ContainsKey(model.Id) || User.newEvents.Completed.Exists(completed => completed.StageId == model.Id)) return true;
        if (!model.IsRepeatable) return false;
        foreach (var record in User.newEvents.Active.Where(record => record.GetProto()?.Id == model.Id && record.IsPaused()))
        {
            bool isByServerTime = model.Conditions?.IsByServerTime() == true;
            if (isByServerTime && !SystemModel.IsTimeSynchronized) return true;
            if ((isByServerTime ? SystemModel.ServerTime : SystemModel.LocalTime) < record.GetCooldownTimestamp()) return true;
            record.SetCooldownTimestamp(-1);
        }
        return false;
    }

    bool IsAllConditionsAreTrue(BaseLocalEventModel model)
    {
        if (!model.IsAvailable || model.IconGroupPriority?.priorityType == IconPriorityType.BlockToActivate && !CheckPriorityByProto(model)) return false;
        if (model.Conditions is not { } needed) return true;
        int level = User.MaxCompletedMatch3Level;
        return (needed.CompletedQuestId == "" || User.quests.IsQuestCompleted(needed.CompletedQuestId))
            && (needed.CompletedEvent is not { } earlier || User.newEvents.Completed.Find(completed => completed.StageId == earlier.stageId) is { } found
                && needed.GetCurrentTime() >= found.Timestamp + earlier.timeOffsetHour * TimeUtility.MillisecondsInHour)
            && needed.PacksId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded)
            && level >= needed.CompletedLevel
            && (needed.LevelLimit < 0 || level <= needed.LevelLimit)
            && (needed.PurchasesLimit < 0 || User.statisticData.transactions <= needed.PurchasesLimit)
            && MetaSceneShowingCount >= needed.MetaOpeningCount
            && (needed.AvailableLevelCount < 0 || level + needed.AvailableLevelCount <= SystemModel.Match3Levels.Quantity)
            && (needed.AvailableCollectibles < 0 || Features.Get<CollectiblesController>().CanShowOffer(needed.AvailableCollectibles))
            && (needed.AvailableBattlePassItems < 0
                || Features.Get<IHaveMedals>().CanShowOffer(needed.AvailableBattlePassItems, needed.AvailableBattlePassDurationMin))
            && (!needed.InClan || User.clansData != null)
            && (needed.IsByLocalTime() || SystemModel.IsTimeSynchronized && IsInRun(model, SystemModel.ServerTime));
    }

    /// <summary>By the server's time there are fixed runs, and an event starts only while enough of one is left.</summary>
    public static bool IsInRun(BaseLocalEventModel model, long time)
    {
        long passed = time - model.Conditions!.StartServerTimestamp, step = model.RepeatDelayInHours * TimeUtility.MillisecondsInHour;
        if (step > 0) passed %= step;
        return passed > 0 && passed < (model.DurationInHours - model.MinDurationInHours) * TimeUtility.MillisecondsInHour;
    }
}
