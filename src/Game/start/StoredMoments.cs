using core;
using model.config;
using model.user;

namespace start;

/// <summary>
/// Corrects times in the player's state that are in the future, because the clock was ahead and has been corrected. Otherwise the game could wait for
/// years. Such times are replaced by the current one. Those that no method here knows are found by their value.
/// </summary>
sealed class StoredMoments(UserData user, SystemModel now)
{
    /// <summary>The longest duration of any present. A later end was saved while the clock was wrong.</summary>
    const long Longest = 40 * TimeUtility.MillisecondsInDay;

    /// <summary>No event or present ends later than this, in milliseconds from now. No other number in the state is as large as a time.</summary>
    const long Latest = 100 * TimeUtility.MillisecondsInDay, EndOfTimes = 10_000_000_000_000;

    /// <summary>What lasts this much longer after a clock that was ahead does no harm.</summary>
    const long ShortDelay = 7 * TimeUtility.MillisecondsInDay;

    /// <summary>
    /// How far in the future a moment may be that the servers had confirmed. Without a connection, it may be the clock that is some days behind now.
    /// </summary>
    int DaysInDoubt => now.IsTimeSynchronized ? 0 : 30;

    public void PutRight()
    {
        if (!TimeUtility.CanBeNow(now.LocalTime)) return;
        PutRightLives();
        PutRightDays();
        PutRightEvents();
        PutRightClan();
        foreach (var timer in user.boosters.Concat<BaseTimeModel>(user.start_boosters).Concat(user.rewardsMultiplierUserData.Multipliers.Values)) End(timer);
        foreach (var check in new[] { user.userTimeOffset, user.tempUserTimeOffset }.OfType<UserTimeZoneCheck>()) Past(ref check.TimeCheckMark, now.ServerTime);
        foreach (var place in user.adStateV2.Placements) Past(ref place.LastWatchTime, Seconds(now.ServerLocalTime));
        if (user.questionaryData is { } questions) Past(ref questions.LastQuestionaryTime, now.ServerTime);
        Past(ref user.languagesData.LastUpdate, Seconds(now.ServerTime));
        End(ref user.levelCapData.StartTimestamp, now.ServerTime, Math.Max(DaysInDoubt * TimeUtility.MillisecondsInDay, ShortDelay));
        long latest = Math.Max(now.ServerTime, now.LocalTime) + Latest;
        long season = user.battlePassData.endTimestamp;
        RecordJson.ChangeNumbers(user, number => number > latest && number < EndOfTimes ? now.ServerTime : number);
        // The season asks the servers for its real end. Ending it now would cost the player the rest of it.
        user.battlePassData.endTimestamp = season;
    }

    void PutRightLives()
    {
        foreach (var pool in user.additionalLives.LivesDictionary.Values)
        {
            pool.LastSpentLifeTimer = Math.Min(pool.LastSpentLifeTimer, now.LocalTime);
            Past(ref pool.OpenedLevelTime, now.LocalTime);
            End(pool);
        }
    }

    void PutRightDays()
    {
        End(ref user.dailyBonusData.lastPlayDay, TimeUtility.GetCurrentDay(now.ServerLocalTime, now.DailyBonus.resetInHour), DaysInDoubt);
        // Players who have declined several of these levels get a break.
        int pause = now.DailyLevelsModel.waitingDayCountAfterSkip;
        End(ref user.dailyLevels.lastDay, TimeUtility.GetCurrentDay(now.ServerLocalTime, atHour: 0), Math.Max(DaysInDoubt, pause));
        End(ref user.dailyQuests_v2.resetQuestTime, now.ServerLocalTime, TimeUtility.MillisecondsInDay);
        Past(ref user.adStateV2.LastWatchAdDay, TimeUtility.GetCurrentDay(now.ServerLocalTime, atHour: 0));
        var statistic = user.statisticData;
        Past(ref statistic.installTime, Seconds(now.LocalTime));
        Past(ref statistic.lastActivityTime, Seconds(now.LocalTime));
        Past(ref statistic.lastPurchaseTime, now.ServerTime);
        Past(ref statistic.lastEnterDay, statistic.GetLifeTimeInDay());
        Past(ref statistic.lastPurchaseDay, statistic.GetLifeTimeInDay());
    }

    void PutRightEvents()
    {
        foreach (var record in user.newEvents.Active)
        {
            // These have begun at a time that the server had confirmed. Without a connection, it is the clock that may be wrong now.
            if (record.GetProto()?.Conditions?.IsByServerTime() == true && !now.IsTimeSynchronized) continue;
            long time = record.GetProto()?.Conditions?.GetCurrentTime() ?? now.LocalTime;
            long pause = (record.GetProto()?.RepeatDelayInHours ?? 0) * TimeUtility.MillisecondsInHour;
            // Otherwise a single start with a clock that is some days behind would end the event.
            if (record.GetActivationDateTime() > time + Math.Max(pause, ShortDelay)) record.SetActivationDateTime(time);
            if (record.GetCooldownTimestamp() > time + pause) record.SetCooldownTimestamp(time);
        }
        foreach (var over in user.newEvents.Completed) Past(ref over.Timestamp, Math.Max(now.ServerTime, now.LocalTime));
        End(ref user.HubEvents.announceCooldown, now.ServerTime, now.HubEventsModel.Balance.CooldownInHours * TimeUtility.MillisecondsInHour);
    }

    void PutRightClan()
    {
        if (user.clansData is not { } clan) return;
        Past(ref clan.LiveRequestTime, now.ServerTime);
        Past(ref clan.StickerSendTime, now.ServerTime);
        Past(ref clan.LastUpdateTime, Seconds(now.ServerTime));
        Past(ref clan.ChatOpenTime, Seconds(now.ServerTime));
    }

    void End(BaseTimeModel timer)
    {
        if (timer.EndlessTimer > now.ServerTime + Longest) timer.EndlessTimer = now.ServerTime;
    }

    /// <summary>Corrects the time of a past event, which cannot be in the future.</summary>
    static void Past(ref long moment, long time) => moment = Math.Min(moment, time);

    static void Past(ref int moment, long time) => moment = (int)Math.Min(moment, time);

    /// <summary>Corrects the end of something with a maximum duration.</summary>
    static void End(ref long moment, long time, long longest)
    {
        if (moment > time + longest) moment = time;
    }

    static void End(ref int moment, int time, int longest)
    {
        if (moment > time + longest) moment = time;
    }

    static long Seconds(long milliseconds) => milliseconds / TimeUtility.MillisecondsInSecond;
}
