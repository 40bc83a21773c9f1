using core;
using events;
using model.content;
using popups;
using server;
using tutorial;

namespace battlepass;

/// <summary>When the windows of the season open by themselves.</summary>
partial class BattlePassController
{
    static readonly Priority[] Popups =
    [
        Priority.BattlePassShowFirstWindow, Priority.BattlePassShowWindowAfterPurchase, Priority.BattlePassShowCompletedWindow, Priority.BattlePassShowWindowAgain,
    ];

    bool _needToShowFirstWindow = true, _needToShowWindowAgain;

    /// <summary>The end is certain only by the server's clock: a wrong one on this computer ends no season.</summary>
    bool IsOver => CheckTimesUp() && ServerController.GetServerTimeInMilliseconds().IsSync;

    public void GlobalUpdate()
    {
        if (Data.isPaused) return;
        if (IsOver) TimesUp();
        else if (!Views.CurrentSceneIsMeta) return;
        else if (!Data.alreadyShownFirstWindow && _needToShowFirstWindow)
        {
            _needToShowFirstWindow = false;
            ActionSystemController.AddAction(Priority.BattlePassShowFirstWindow, _ => ShowFirstWindow(), canInvokeWithoutDelay: true);
        }
        else if (_needToShowWindowAgain)
        {
            _needToShowWindowAgain = false;
            ActionSystemController.AddAction(Priority.BattlePassShowWindowAgain, _ => ShowWindowAgain(), canInvokeWithoutDelay: true);
        }
    }

    /// <summary>The player has closed the track or the last offer.</summary>
    public void TryToShowNextWindow()
    {
        if (Model is not { } season || !Data.isInited) return;
        if (IsOver)
        {
            if (ShowLastChance(season)) return;
            if (ContainsNotReceivedReward()) CollectAllAvailableRewards(season);
            Complete();
        }
        else if (!HasBoughtPass() && GetRemainingTime() > season.motivationStopTimeInHours * TimeUtility.MillisecondsInHour
            && season.motivationStages.Contains(Data.passedStep) && !Data.passedMotivationStages.Contains(Data.passedStep))
        {
            Data.passedMotivationStages.Add(Data.passedStep);
            Views.Show(season.motivationWindow);
        }
        // A player who has had it for a while is asked how he likes it.
        else if (HasBoughtPass() && Data.completedLevels >= season.completedLevelsForQuestions) Game.QuestionaryController.ShowExternalQuestionary(season.questionsPool);
    }

    /// <param name="onStartBuy">Called when the player buys.</param>
    /// <param name="onlyOneGoods">Without the one that holds medals.</param>
    /// <param name="dontShowProgressWindow">The track does not follow.</param>
    public void ShowBuyWindow(Action? onStartBuy = null, bool onlyOneGoods = false, bool dontShowProgressWindow = false)
    {
        if (Model is { } season)
            Views.Show<BattlePassBuyWindowBase, BattlePassBuyWindowParameters>(
                season.buyWindow, new BattlePassBuyWindowParameters(onStartBuy, onlyOneGoods, dontShowProgressWindow), withHide: season.progressWindow);
    }

    /// <summary>A player who comes far enough without the premium track is asked once more, after the end.</summary>
    bool ShowLastChance(BattlePassModel season)
    {
        if (HasBoughtPass() || Data.passedStep < season.lastChanceStage || Data.alreadyShownLastChanceWindow) return false;
        Data.alreadyShownLastChanceWindow = true;
        Views.Show(season.lastChanceWindow);
        return true;
    }

    void ShowFirstWindow()
    {
        if (Data.isPaused || !WindowIsReady() || TutorialController.IsTutorialActive || Data.alreadyShownFirstWindow) _needToShowFirstWindow = true;
        else
        {
            Data.alreadyShownFirstWindow = true;
            Views.Show(Model!.mainWindow);
        }
    }

    void ShowWindowAgain()
    {
        if (Data.isPaused || !WindowIsReady()) _needToShowWindowAgain = true;
        else Views.Show(Model!.progressWindow);
    }

    void TimesUp()
    {
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
        BaseEventsController.TellIconsChanged();
        SendStatistic("battle_pass", "times_up");
        ActionSystemController.AddAction(Priority.BattlePassShowCompletedWindow, _ => ShowCompletedWindow(Model!), canInvokeWithoutDelay: true);
    }

    void ShowCompletedWindow(BattlePassModel season)
    {
        if (ContainsNotReceivedReward()) Views.Show(season.progressWindow);
        else if (!ShowLastChance(season)) Complete();
    }
}
