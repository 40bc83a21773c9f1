using System.Globalization;
using analytics;
using core;
using level.kinds;
using model.config;
using model.events.server;
using model.user;
using views.texts;

namespace events.server;

/// <summary>The base class of competitions in short sessions. Players start one at any time, against others who start then, and rest afterwards.</summary>
public abstract class SessionEventControllerBase<TData, TModel>(TModel proto) : TournamentEventControllerBase<TData, TModel>(proto), ISessionEventController
    where TData : SessionEventData<TModel> where TModel : SessionEventModel
{
    /// <summary>The usual duration of events, in milliseconds.</summary>
    const long EventLength = 4 * TimeUtility.MillisecondsInDay;

    public bool IsRunning => Data.State == SessionState.Start;
    public bool IsCountdown => Data.State == SessionState.Countdown;

    protected override bool IsCounting =>
        Data.State == SessionState.Start && base.IsCounting && DoesLevelCount;

    /// <summary>Whether the levels of the current place can count.</summary>
    protected bool DoesLevelCount => Proto.Counts(SystemController.User.gameData!.LevelPrefix, LevelKind.IsBonus);

    /// <summary>Whether there is not enough time left for another session.</summary>
    protected bool IsLastSession => EventTimeLeft < Proto.FailFinishTime;

    protected long EventTimeLeft => Data.EndTimestamp - SystemModel.ServerTime;

    /// <summary>Returns the remaining time of the current phase: a session, the rest after it, or the whole event.</summary>
    public override long GetRemainingTime() => Data.State switch
    {
        SessionState.Waiting => EventTimeLeft,
        SessionState.Start => Data.SessionEndTime - SystemModel.ServerTime,
        SessionState.Countdown => Data.CountdownEndTime - SystemModel.ServerTime,
        _ => -1,
    };

    public override void SendStatistic(string name, string action, int value = -1, string state = "", LeaderboardPlayer? about = null)
    {
        var (first, second, third) = GetStanding();
        StatisticController.SendActionsEvent(
            name, action, first, second, third, unchecked((int)(Data.SessionEndTime - SystemModel.ServerTime)), value != -1 ? value : GetStateCode(),
            Data.SessionDuration, Data.SessionCount, IsCountdown ? unchecked((int)GetRemainingTime()) : 0,
            Data.ServerName, state, StatisticGoal, Data.BotComplexity.ToString(CultureInfo.InvariantCulture), Data.SessionId);
    }

    public async Task<bool> StartSession()
    {
        if (Data.State != SessionState.Waiting || CheckEventEnd() || !await AskForSession()) return false;
        Data.ForgetScores();
        (Data.players, Data.oldPlayers, Data.guiPlayers, Data.EventBoard) = ([], [], [], null);
        Data.tournamentRewardGet = Data.SessionEnd = Data.receivedAnyScore = IsDecided = false;
        (Data.State, Data.lastIconPosition) = (SessionState.Start, 0);
        Data.SessionCount++;
        Data.SessionEndTime = SystemModel.ServerTime + Data.SessionDuration * TimeUtility.MillisecondsInSecond;
        OnSessionStarted();
        SaveData();
        return true;
    }

    public virtual void ShowBeginning(Window withHide, bool comesBack = false) => ShowMainWindow(withHide, comesBack);

    /// <summary>After a rest, the event continues, even if the player has not returned from a level yet.</summary>
    public override string MainEventTimesLeftText() =>
        IsCountdown && CheckEventEnd() ? TimeLeft.Of(EventTimeLeft).ToString() : base.MainEventTimesLeftText();

    public override void OpenByIcon()
    {
        // In the window of a lost level, nothing else checks whether a rest is over.
        if (CheckEventEnd()) Update();
        if (IsCurrent) base.OpenByIcon();
    }

    public void OpenBeforeLevel()
    {
        SendStatistic(StatisticName, "widget_click");
        var startWindow = Views.GetCurrentWindow();
        if (NeedToShowMainWindow()) ShowMainWindow(startWindow, comesBack: true);
        else ShowPreviewWindow(startWindow, comesBack: true);
    }

    /// <summary>Hidden while the player rests, or waits for the final points of the others.</summary>
    protected override bool CanShowWidget() => base.CanShowWidget() && DoesLevelCount && Data is { SessionEnd: false, State: SessionState.Waiting or SessionState.Start };

    /// <summary>The end of a session does not end the event.</summary>
    protected override bool IsTimeOver() => Data.IsFakeEnd || EventTimeLeft < 0;

    /// <summary>Asks the server for opponents. Returns false if it cannot be reached.</summary>
    protected abstract Task<bool> AskForSession();

    protected virtual void OnSessionStarted() { }

    /// <summary>Returns the player's results for statistics.</summary>
    protected virtual (int First, int Second, int Third) GetStanding() => (User?.Score ?? 0, User?.Index + 1 ?? 0, unchecked((int)EventTimeLeft));

    /// <summary>Ends the session. After the rest, the player is invited again.</summary>
    protected void Rest()
    {
        (Data.State, Data.CountdownEndTime) = (SessionState.Countdown, SystemModel.ServerTime + Proto.CountdownTime);
        Data.SessionEnd = Data.alreadyShownFirstWindow = false;
        SaveData();
        BaseEventsController.TellIconsChanged();
    }

    protected override bool NeedShowFirstWindow() => Data.State == SessionState.Waiting && base.NeedShowFirstWindow();

    protected override void SceneShown(Scene scene)
    {
        LimitTimes();
        base.SceneShown(scene);
    }

    /// <summary>Every session starts at 0, with its own reward.</summary>
    protected override void OnFirstScore() { }

    protected override void Update()
    {
        if (EventTimeLeft < 0 && !Data.timesUp)
        {
            Data.timesUp = true;
            SendStatistic(StatisticName, "times_up");
        }
        if (!CheckEventEnd()) return;
        switch (Data.State)
        {
            case SessionState.Start:
                OnSessionTimeUp();
                break;
            case SessionState.Countdown:
                // The player may have opened the start window to see the remaining rest.
                (Data.State, Data.alreadyShownFirstWindow) = (SessionState.Waiting, false);
                SaveData();
                break;
            case SessionState.Waiting:
                // Other windows may stay open for long, such as the one before a level, which would still invite.
                if (!Views.IsVisited(PreviewWindow) && !Views.IsVisited(MainWindow)) Finish();
                break;
            case SessionState.Fail:
                // The player has not seen the defeat yet. After the event, it no longer matters.
                if (EventTimeLeft < 0 && !Views.IsShowingAnyWindow) Finish();
                break;
            case SessionState.Win:
                if (!Views.IsShowingAnyWindow) Finish();
                break;
        }
    }

    /// <summary>Called in every frame from the end of the session until it is settled.</summary>
    protected abstract void OnSessionTimeUp();

    /// <summary>Shortens a session or a rest that began while the clock was ahead.</summary>
    void LimitTimes()
    {
        long now = SystemModel.ServerTime, session = Data.SessionDuration * TimeUtility.MillisecondsInSecond;
        // The clock is behind: the event had not even begun then.
        if (now < Data.EndTimestamp - EventLength) return;
        Data.CountdownEndTime = Math.Min(Data.CountdownEndTime, now + Proto.CountdownTime);
        // A difference of some hours can also mean that the clock is behind now. The session would then be over as soon as it is right again.
        if (Data.SessionEndTime > now + session + TimeUtility.MillisecondsInDay) Data.SessionEndTime = now + session;
    }

    int GetStateCode() => Data.State switch
    {
        SessionState.Start => 1,
        SessionState.Waiting => 2,
        SessionState.Countdown => 3,
        _ => 0,
    };
}
