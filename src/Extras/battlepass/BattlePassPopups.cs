using core;
using events;
using model.content;
using popups;
using profile.questionary;
using server;
using tutorial;
using views;

namespace battlepass;

/// <summary>Opens the windows of a season automatically.</summary>
public sealed class BattlePassPopups(BattlePassController pass) : BaseController, IGlobalUpdatable
{
    static readonly Priority[] Priorities =
    [
        Priority.BattlePassShowFirstWindow, Priority.BattlePassShowWindowAfterPurchase, Priority.BattlePassShowCompletedWindow,
        Priority.BattlePassShowWindowAgain,
    ];

    bool _needToShowFirstWindow = true, _needToShowWindowAgain;

    static ViewManager Views => SystemController.ViewManager;

    /// <summary>Whether the season is over according to the server. A wrong local clock does not end it.</summary>
    bool IsOver => pass.CheckTimesUp() && ServerController.GetServerTimeInMilliseconds().IsSync;

    public void GlobalUpdate()
    {
        if (pass.Data.isPaused) return;
        if (IsOver) TimesUp();
        else if (!Views.CurrentSceneIsMeta) return;
        else if (!pass.Data.alreadyShownFirstWindow && _needToShowFirstWindow)
        {
            _needToShowFirstWindow = false;
            ActionSystemController.AddAction(Priority.BattlePassShowFirstWindow, _ => ShowFirstWindow(), canInvokeWithoutDelay: true);
        }
        else if (_needToShowWindowAgain && pass.Data.alreadyShownFirstWindow)
        {
            _needToShowWindowAgain = false;
            ActionSystemController.AddAction(Priority.BattlePassShowWindowAgain, _ => ShowWindowAgain(), canInvokeWithoutDelay: true);
        }
    }

    /// <summary>Opens the track when the player is back in the world.</summary>
    public void ShowTrackAgain() => _needToShowWindowAgain = true;

    /// <summary>Called when the player has closed the track or the last offer.</summary>
    public void TryToShowNextWindow()
    {
        if (pass.Model is not { } season || !pass.Data.isInited) return;
        if (IsOver)
        {
            if (!ShowLastChance(season)) pass.CollectAndComplete();
        }
        else if (!pass.HasBoughtPass() && pass.GetRemainingTime() > season.motivationStopTimeInHours * TimeUtility.MillisecondsInHour
            && season.motivationStages.Contains(pass.Data.passedStep) && !pass.Data.passedMotivationStages.Contains(pass.Data.passedStep))
        {
            pass.Data.passedMotivationStages.Add(pass.Data.passedStep);
            Views.Show(season.motivationWindow);
        }
        // Asks players who have had it for a while how they like it.
        else if (pass.HasBoughtPass() && pass.Data.completedLevels >= season.completedLevelsForQuestions)
            Features.Get<QuestionaryController>().ShowExternalQuestionary(season.questionsPool);
    }

    /// <summary>Ends all automatic windows of the season.</summary>
    internal void Reset()
    {
        foreach (var priority in Priorities) ActionSystemController.RemoveAction(priority);
        (_needToShowFirstWindow, _needToShowWindowAgain) = (true, false);
    }

    /// <summary>Offers the premium track once more after the end, to players who have reached enough steps without it.</summary>
    bool ShowLastChance(BattlePassModel season)
    {
        if (!CanShowLastChance(season)) return false;
        pass.Data.alreadyShownLastChanceWindow = true;
        Views.Show(season.lastChanceWindow);
        return true;
    }

    bool CanShowLastChance(BattlePassModel season) =>
        !pass.HasBoughtPass() && pass.Data.passedStep >= season.lastChanceStage && !pass.Data.alreadyShownLastChanceWindow;

    void ShowFirstWindow()
    {
        if (pass.Data.isPaused || !pass.WindowIsReady() || TutorialController.IsTutorialActive || pass.Data.alreadyShownFirstWindow)
            _needToShowFirstWindow = true;
        else
        {
            pass.Data.alreadyShownFirstWindow = true;
            Views.Show(pass.Model!.mainWindow);
        }
    }

    void ShowWindowAgain()
    {
        if (pass.Data.isPaused || !pass.WindowIsReady()) _needToShowWindowAgain = true;
        else Views.Show(pass.Model!.progressWindow);
    }

    void TimesUp()
    {
        bool hasNothingToShow = Views.CurrentSceneIsMeta && !pass.Track.ContainsNotReceivedReward() && pass.Data.moneyboxCount == 0
            && !CanShowLastChance(pass.Model!);
        // The player may be looking at the track, or paying for it.
        if (hasNothingToShow && Views.IsShowingAnyWindow) return;
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
        BaseEventsController.TellIconsChanged();
        pass.SendStatistic("battle_pass", "times_up");
        // The window is limited, and would delay the next season even if it has nothing to show.
        if (hasNothingToShow) pass.Complete();
        else
            ActionSystemController.AddAction(Priority.BattlePassShowCompletedWindow, _ => ShowCompletedWindow(pass.Model!), canInvokeWithoutDelay: true);
    }

    void ShowCompletedWindow(BattlePassModel season)
    {
        if (pass.Track.ContainsNotReceivedReward()) Views.Show(season.progressWindow);
        else if (!ShowLastChance(season)) pass.Complete();
    }
}
