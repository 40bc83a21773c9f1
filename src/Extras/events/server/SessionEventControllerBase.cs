using System.Globalization;
using analytics;
using core;
using level;
using level.kinds;
using model.config;
using model.events.server;
using model.user;

namespace events.server;

/// <summary>
/// A competition in short sessions. The player begins one when he likes, against others who begin then, and after it he rests until the next.
/// </summary>
public abstract class SessionEventControllerBase<TData, TModel>(TModel proto) : TournamentEventControllerBase<TData, TModel>(proto), ISessionEventController
    where TData : SessionEventData<TModel> where TModel : SessionEventModel
{
    public bool IsRunning => Data.State == SessionState.Start;
    public bool IsCountdown => Data.State == SessionState.Countdown;

    protected override bool IsCounting =>
        Data.State == SessionState.Start && base.IsCounting && Proto.Counts(SystemController.User.gameData!.LevelPrefix, LevelKind.IsBonus);

    /// <summary>What is left of the event is too little for another session.</summary>
    protected bool IsLastSession => EventTimeLeft < Proto.FailFinishTime;

    protected long EventTimeLeft => Data.EndTimestamp - SystemModel.ServerTime;

    /// <summary>Of what the player is in: a session, the rest after it, or the whole event.</summary>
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

    public void OpenBeforeLevel()
    {
        SendStatistic(StatisticName, "widget_click");
        var startWindow = Views.GetCurrentWindow();
        if (NeedToShowMainWindow()) ShowMainWindow(startWindow, comesBack: true);
        else ShowPreviewWindow(startWindow, comesBack: true);
    }

    /// <summary>A player who rests, or waits for the last points of the others, has nothing to do there.</summary>
    protected override bool CanShowWidget() => base.CanShowWidget() && Data is { SessionEnd: false, State: SessionState.Waiting or SessionState.Start };

    /// <summary>The end of a session is not that of the event.</summary>
    protected override bool IsTimeOver() => Data.IsFakeEnd || EventTimeLeft < 0;

    /// <summary>The server puts the player together with others. False when it cannot be reached.</summary>
    protected abstract Task<bool> AskForSession();

    protected virtual void OnSessionStarted() { }

    /// <summary>How the player stands in the event, as the statistics want to know it.</summary>
    protected virtual (int First, int Second, int Third) GetStanding() => (User?.Score ?? 0, User?.Index + 1 ?? 0, unchecked((int)EventTimeLeft));

    /// <summary>The session is behind the player. Who comes back after the rest is invited anew.</summary>
    protected void Rest()
    {
        (Data.State, Data.CountdownEndTime) = (SessionState.Countdown, SystemModel.ServerTime + Proto.CountdownTime);
        Data.SessionEnd = Data.alreadyShownFirstWindow = false;
        SaveData();
        BaseEventsController.TellIconsChanged();
    }

    protected override bool NeedShowFirstWindow() => Data.State == SessionState.Waiting && base.NeedShowFirstWindow();

    /// <summary>Every session begins from nothing, and with its own present.</summary>
    protected override void OnFirstScore() { }

    protected override void Update()
    {
        if (!CheckEventEnd()) return;
        switch (Data.State)
        {
            case SessionState.Start:
                OnSessionTimeUp();
                break;
            case SessionState.Countdown:
                // The player may have opened the start window to see when the rest is over.
                (Data.State, Data.alreadyShownFirstWindow) = (SessionState.Waiting, false);
                SaveData();
                break;
            // The player has yet to see that he has lost.
            case SessionState.Fail: break;
            default:
                if (!Views.IsShowingAnyWindow) Finish();
                break;
        }
    }

    /// <summary>Called in every frame until the session is settled.</summary>
    protected abstract void OnSessionTimeUp();

    int GetStateCode() => Data.State switch
    {
        SessionState.Start => 1,
        SessionState.Waiting => 2,
        SessionState.Countdown => 3,
        _ => 0,
    };
}
