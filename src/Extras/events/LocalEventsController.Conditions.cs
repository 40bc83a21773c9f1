using collectibles;
using core;
using model.events;
using model.events.local;
using rewards;

namespace events;

/// <summary>The conditions for the start of an event.</summary>
partial class LocalEventsController
{
    /// <summary>Whether an icon can use its place on the HUD, which it cannot share with one of higher priority.</summary>
    /// <param name="id">Id of the asking event.</param>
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
            // An event that is only paused during the level keeps its place.
            else if ((hasPauseHere || !record.IsPaused()) && TakesPlace(model.IconGroupPriority, asked)) return false;
        }
        return !User.ServerEvents.Active.Exists(record => record.Proto is { } model && model.Id != id && TakesPlace(model.IconGroupPriority, asked));
    }

    public static bool CheckPriorityByProto(BaseLocalEventModel model) => CheckPriority(model.IconGroupPriority, model.Id);

    /// <summary>Returns why an event is not active. For testers.</summary>
    public string Explain(BaseLocalEventModel model) =>
        FindBlock(model) ?? (FindMissing(model) is { } missing ? $"needs {missing}" : "starts when the player enters a world");

    /// <summary>Whether enough time is left to start the event, if it has fixed dates in server time.</summary>
    public static bool IsInRun(BaseLocalEventModel model, long time)
    {
        long passed = time - model.Conditions!.StartServerTimestamp, step = model.RepeatDelayInHours * TimeUtility.MillisecondsInHour;
        if (step > 0) passed %= step;
        return passed > 0 && passed < (model.DurationInHours - model.MinDurationInHours) * TimeUtility.MillisecondsInHour;
    }

    static bool TakesPlace(IconGroupPriority? holder, IconGroupPriority asked) =>
        holder?.placement == asked.placement && (holder.priorityType == IconPriorityType.BlockToActivate || holder.priority > asked.priority);

    /// <summary>Whether an event can start now. If not, logs the reason.</summary>
    bool CanStart(BaseLocalEventModel model)
    {
        if (FindBlock(model) is { } block) LocalEventsLogger.LogInfo($"IsBlocked {model.Id}: {block}");
        else if (FindMissing(model) is { } missing) LocalEventsLogger.LogInfo($"IsAllConditionsAreTrue {model.Id}: needs {missing}");
        else return true;
        return false;
    }

    /// <summary>Returns a reason that prevents the event regardless of its conditions, or null.</summary>
    string? FindBlock(BaseLocalEventModel model)
    {
        if (ActiveEvents.ContainsKey(model.Id)) return "is active";
        if (User.newEvents.Completed.Exists(completed => completed.StageId == model.Id)) return "is over for good";
        if (!model.IsRepeatable) return null;
        foreach (var record in User.newEvents.Active.Where(record => record.GetProto()?.Id == model.Id && record.IsPaused()))
        {
            bool isByServerTime = model.Conditions?.IsByServerTime() == true;
            if (isByServerTime && !SystemModel.IsTimeSynchronized) return "waits for the server's time";
            if ((isByServerTime ? SystemModel.ServerTime : SystemModel.LocalTime) < record.GetCooldownTimestamp()) return "waits for its next run";
            record.SetCooldownTimestamp(-1);
        }
        return null;
    }

    /// <summary>Returns the first unmet condition, or null.</summary>
    string? FindMissing(BaseLocalEventModel model)
    {
        foreach (var (name, isMet) in GetConditions(model))
            if (!isMet) return name;
        return null;
    }

    /// <summary>Returns the conditions one by one, so that those after the first unmet one are not evaluated.</summary>
    IEnumerable<(string Name, bool IsMet)> GetConditions(BaseLocalEventModel model)
    {
        yield return ("to be available in the records", model.IsAvailable);
        yield return ("a place on the HUD", model.IconGroupPriority?.priorityType != IconPriorityType.BlockToActivate || CheckPriorityByProto(model));
        if (model.Conditions is not { } needed) yield break;
        int level = User.MaxCompletedMatch3Level;
        yield return ("a completed task", needed.CompletedQuestId == "" || User.quests.IsQuestCompleted(needed.CompletedQuestId));
        yield return ("an earlier event to be completed", needed.CompletedEvent is not { } earlier
            || User.newEvents.Completed.Find(completed => completed.StageId == earlier.stageId) is { } found
            && needed.GetCurrentTime() >= found.Timestamp + earlier.timeOffsetHour * TimeUtility.MillisecondsInHour);
        yield return ("its packs to be downloaded", needed.PacksId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded));
        yield return ($"level {needed.CompletedLevel}", level >= needed.CompletedLevel);
        yield return ($"a level up to {needed.LevelLimit}", needed.LevelLimit < 0 || level <= needed.LevelLimit);
        yield return ("fewer purchases", needed.PurchasesLimit < 0 || User.statisticData.transactions <= needed.PurchasesLimit);
        yield return ("more visits to the world", MetaSceneShowingCount >= needed.MetaOpeningCount);
        yield return ("more remaining levels", needed.AvailableLevelCount < 0 || level + needed.AvailableLevelCount <= SystemModel.Match3Levels.Quantity);
        yield return ("more missing cards",
            needed.AvailableCollectibles < 0 || Features.Get<CollectiblesController>().CanShowOffer(needed.AvailableCollectibles));
        yield return ("a season with enough remaining medals", needed.AvailableBattlePassItems < 0
            || Features.Get<IHaveMedals>().CanShowOffer(needed.AvailableBattlePassItems, needed.AvailableBattlePassDurationMin));
        yield return ("a clan", !needed.InClan || User.clansData != null);
        yield return ("to be within its dates", needed.IsByLocalTime() || SystemModel.IsTimeSynchronized && IsInRun(model, SystemModel.ServerTime));
    }
}
