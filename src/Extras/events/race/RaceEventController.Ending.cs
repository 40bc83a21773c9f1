using System.Globalization;
using core;
using engine.tasks;
using model.config;
using model.events.server;
using popups;

namespace events.race;

/// <summary>The end of each race, and of the event.</summary>
public sealed partial class RaceEventController
{
    /// <summary>Milliseconds after the end within which the final positions can arrive.</summary>
    const long LongestWait = 7 * TimeUtility.MillisecondsInDay;

    /// <summary>Whether the result of the last race was requested since the last change of scene.</summary>
    bool _isResultRequested;

    /// <summary>Whether the positions at the end of the event are known. Until then, the player may still have won a prize.</summary>
    bool _isFinal;

    /// <summary>Whether the player still needs a farewell.</summary>
    bool IsNews => EventTimesUpWindowController.IsNews(GetRemainingTime());

    /// <summary>Whether an undecided race can end without a prize.</summary>
    bool IsUndecidedForGood => _isFinal || GetRemainingTime() < -LongestWait;

    /// <summary>Ends the race after the player has taken their prize, or has seen that there is none.</summary>
    public void Settle()
    {
        if (CheckEventEnd() && Data.raceState is RaceState.Race or RaceState.TimesUp)
        {
            if (Data.raceState == RaceState.Race && !IsUndecidedForGood) return;
            ChangeState(RaceState.TimesUp);
            ShowNextWindow();
            return;
        }
        if (Data.raceState is not (RaceState.Reward or RaceState.Lose)) return;
        bool hasWon = Data.raceState == RaceState.Reward;
        SendStatistic("race", hasWon ? "reward" : "lose");
        CountResult(hasWon && Data.userMaxPlace == 0);
        Data.completeCount++;
        (Data.raceFinish, Data.previousPosition) = (true, Data.userMaxPlace);
        if (hasWon) Data.winCount++;
        Data.IsFakeEnd = Data.winCount >= Proto.maxWinCount;
        // The result may still be waiting to open by itself.
        ForgetWindows();
        // The prize and the end of the race are saved together.
        ChangeState(CheckEventEnd() ? RaceState.TimesUp : hasWon ? RaceState.WaitingWon : RaceState.WaitingLose);
        if (hasWon)
        {
            SendNotification("claim");
            GiveReward(Data.previousPosition);
        }
        ShowNextWindow();
    }

    /// <summary>Ends the event for the player, unless it is only waiting for its end.</summary>
    public void Finish()
    {
        ActionSystemController.RemoveAction(Priority.RaceFinish);
        if (!Data.IsFakeEnd || CheckEventEnd()) CompleteEvent();
    }

    /// <summary>Ends the event when its time is up, but not before the player has seen the result of their last race.</summary>
    protected override void Update()
    {
        if (!CheckEventEnd()) return;
        if (IsWaiting)
        {
            SendStatistic("race", "times_up");
            ChangeState(RaceState.TimesUp);
        }
        if (Array.Exists(Windows, Views.IsVisited) || ActionSystemController.HasAction(Priority.RaceFinish)) return;
        // Players who are not in a race, or have taken all their prizes, are not notified.
        if (!Data.receivedAnyScore || Data.IsFakeEnd || Data.raceState == RaceState.TimesUp) CompleteEvent();
        else if (!_isResultRequested)
        {
            _isResultRequested = true;
            ShowResult().Forget();
        }
    }

    /// <summary>Shows a victory or a defeat in the main window. If the race was undecided, only announces the end of the event.</summary>
    async Task ShowResult()
    {
        if (Data.raceState == RaceState.Race) await GetLeaderboard();
        if (!IsCurrent) return;
        // The same window may already be waiting as news, which are limited.
        ForgetWindows();
        if (Data.raceState == RaceState.Lose && !IsNews) Settle();
        else if (Data.raceState is RaceState.Reward or RaceState.Lose) ShowLater(Priority.RaceMain, Window.RaceEventMainWindow);
        else if (Data.raceState == RaceState.Race && IsUndecidedForGood)
        {
            EventTimesUpWindowController.Announce(
                LocalizationManager.GetTranslation("race_title"), Proto.Id, GetRemainingTime(),
                User is { } user ? string.Format(CultureInfo.InvariantCulture, LocalizationManager.GetTranslation("race_times_up"), user.Position + 1) : "");
            CompleteEvent();
        }
    }

    void ShowNextWindow()
    {
        if (!CheckEventEnd() && !Data.IsFakeEnd) Invite(Priority.RaceStart, ShowStart, blockByLimit: false);
        else if (IsNews) ShowLater(Priority.RaceFinish, Window.RaceEventCompletedWindow);
    }
}
