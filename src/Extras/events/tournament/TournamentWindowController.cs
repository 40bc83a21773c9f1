using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using events.server;
using leaderboards;
using level;
using tutorial;
using views;
using world;

namespace events.tournament;

/// <summary>
/// The board of a competition. It starts in the state that the player last saw, and animates the change of their place. After the event, players take
/// their prize here.
/// </summary>
public class TournamentWindowController : LeaderboardWindow<ICompetitiveEventController>, ITutorialWindowTarget
{
    const float TopScrollDelay = 1, ChangeTime = 0.25f;

    [Bound] Button _closeButton, _infoButton;

    /// <summary>Notifies tutorials that the rows are visible.</summary>
    [Bound] string _shownEvent = "";

    /// <summary>Starts the next level. Hidden when levels no longer count.</summary>
    [Bound] Button _playButton;

    /// <summary>Replaces the timer when the event is over.</summary>
    [Bound] Button _continueButton;

    [Bound] Label _buttonText;

    /// <summary>Plays on the button if the event ends while the window is open.</summary>
    [Bound] Node _finishEffect;

    [Bound] Node _timer;
    [Bound] LeaderboardComponent _leaderboard;

    /// <summary>Shows the three best players.</summary>
    [Bound] PodiumPresenter? _podium;

    bool _isLeaving, _isOver;

    /// <summary>Null after the end of the event.</summary>
    protected ICompetitiveEventController? Competition
    {
        get => field ??= Features.All<ICompetitiveEventController>().FirstOrDefault(running => running.MainWindow == ThisWindow);
        private set;
    }

    /// <summary>Name of the window in statistics.</summary>
    protected virtual string StatisticName => "tournament_window";

    public override bool IsOutdated => Competition is not { HasGone: false };

    protected override long? TimeLeft => Competition is { WaitsForResult: true } ? 0 : Competition?.GetRemainingTime();

    public virtual Node? GetTutorialElement(string elementName) => elementName switch
    {
        "Leader" => _leaderboard.Node,
        "InfoButton" => _infoButton.Node,
        _ => null,
    };

    protected override void BeforeShow(ICompetitiveEventController? competition) => Competition = competition;

    protected override void HandleArguments(ICompetitiveEventController? competition) => Competition?.SetSeen();

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() => Leave().Forget());
        _continueButton.Clicked.Add(() =>
        {
            OnContinue();
            Leave().Forget();
        });
        _infoButton.Clicked.Add(ShowHelp);
        _playButton.Clicked.Add(Play);
        _continueButton.Node.ActiveSelf = false;
    }

    protected override void ReportAction(string action) => Competition?.SendStatistic(StatisticName, action);

    protected override async Task ShowBoard()
    {
        if (Competition is not { } competition) return;
        await competition.GetLeaderboard();
        if (!UiActive()) return;
        _leaderboard.Show(competition.Players, competition.LastShownPlayers, competition.PlaceRewards);
        if (competition.IsSettled) _leaderboard.PlayerPresenter?.SetCheckmark();
        _podium?.Show(competition.Players);
        competition.LastShownPlayers = competition.Players;
        ShowState(competition);
        ReportAction("update");
        TriggerCustomEvent("TournamentLoaded");
        if (_shownEvent != "") TriggerCustomEvent(_shownEvent);
        TellPrize(competition);
    }

    protected override void OnOffline()
    {
        // After the end, there is nothing left to collect for, even if the results cannot be shown yet.
        if (Competition?.CheckEventEnd() == true) _timer.ActiveSelf = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _playButton.Node.ActiveSelf = Competition?.CheckEventEnd() == false;
        if (_isOver || IsLoading || Competition?.CheckEventEnd() != true) return;
        // The final points of the others are still missing.
        _isOver = true;
        Load().Forget();
    }

    /// <summary>Whether there is a prize, which is given when the window closes.</summary>
    protected virtual bool HasPrize(ICompetitiveEventController competition) =>
        competition is { IsDecided: true, IsSettled: false } && competition.CheckEventEnd();

    /// <summary>Opens the presents of the player's prizes. Returns how many seconds that takes.</summary>
    protected virtual float OpenPresents(ICompetitiveEventController competition)
    {
        if (competition.Prize == null || _leaderboard.PlayerPresenter is not { } row) return 0;
        row.PlayCollectAnimation(Features.Get<MetaVFXController>().GetVFX(MetaVFXType.BoxConfettiExplode), out float duration);
        return duration;
    }

    /// <summary>Called when the player leaves with the button that appears at the end.</summary>
    protected virtual void OnContinue() { }

    /// <summary>Called when the prize was given, or the player has seen that there is none.</summary>
    protected virtual void OnSettled(bool hasPrize) { }

    void ShowState(ICompetitiveEventController competition)
    {
        if (!competition.CheckEventEnd()) return;
        // Set before, if the event has ended while the window was open.
        bool hasJustEnded = _isOver;
        _isOver = true;
        _buttonText.Text = competition is { IsDecided: true, IsSettled: false, FinalReward: not null }
            ? ScriptLocalization.tournament_window_button_reward
            : ScriptLocalization.tournament_window_button_continue;
        if (_continueButton.Node.ActiveSelf) return;
        _continueButton.Node.ActiveSelf = true;
        new Sequence().WithTarget(this)
            .Insert(0, _timer.TweenScale(0, ChangeTime))
            .InsertCall(ChangeTime / 2, () => _finishEffect.ActiveSelf = hasJustEnded)
            .Insert(ChangeTime / 2, _continueButton.Node.TweenScale(1, ChangeTime).From(default).WithEase(Ease.OutBack));
    }

    void TellPrize(ICompetitiveEventController competition)
    {
        if (competition.IsPrizeTold || !competition.Model.needForceShowTooltip || _leaderboard.IsAnimate || competition.CheckEventEnd()
            || TutorialController.IsTutorialActive) return;
        competition.IsPrizeTold = true;
        _leaderboard.MakeTopScrollAnimation(TopScrollDelay, _leaderboard.ForceShowFirstPlaceBubble);
    }

    /// <summary>Closes the window. After the event, gives everything that the player has won first.</summary>
    protected async Task Leave()
    {
        if (_isLeaving || Competition is not { } competition) return;
        _isLeaving = true;
        ReportAction("close");
        if (!IsLoading && HasPrize(competition))
        {
            bool hasReward = competition is { FinalReward: not null, IsSettled: false };
            if (!hasReward || await competition.CheckPrize()) await Settle(competition, hasReward);
            // If the window already shows that there is no connection, it only closes. The prize is kept.
            else if (!IsOffline) ConnectionCheck.ShowNoInternet(() => competition.ShowMainWindow(), toHide: ThisWindow);
        }
        Close();
    }

    async Task Settle(ICompetitiveEventController competition, bool hasReward)
    {
        if (hasReward || competition is not ISessionEventController) ReportAction("claim");
        if (hasReward) await Wait.Seconds(OpenPresents(competition));
        competition.Settle();
        OnSettled(hasReward);
    }

    void Play()
    {
        ReportAction("play");
        Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
    }

    void ShowHelp()
    {
        if (Competition is not { } competition) return;
        ReportAction("how_to_play");
        HelpWindowController.Open(competition.HelpWindow, ThisWindow);
    }
}
