using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using events.server;
using leaderboards;
using level;
using model.config;
using tutorial;
using views;
using world;

namespace events.tournament;

/// <summary>
/// The board of a competition. It begins as the player saw it last, and lets him climb to where he is now. When the event is over, he takes his
/// prize here.
/// </summary>
public class TournamentWindowController : LeaderboardWindow<ICompetitiveEventController>, ITutorialWindowTarget
{
    const float TopScrollDelay = 1, ChangeTime = 0.25f;

    [Bound] Button _closeButton, _infoButton;

    /// <summary>Tells lessons that the rows are there.</summary>
    [Bound] string _shownEvent = "";

    /// <summary>As long as levels count, the next one is a tap away.</summary>
    [Bound] Button _playButton;

    /// <summary>Takes the place of the timer when the event is over.</summary>
    [Bound] Button _continueButton;

    [Bound] Label _buttonText;
    [Bound] Node _timer;
    [Bound] LeaderboardComponent _leaderboard;

    /// <summary>Where the best three stand.</summary>
    [Bound] PodiumPresenter? _podium;

    /// <summary>The best place's prize is told once in each run of the game.</summary>
    static readonly PerGame<bool> IsPrizeTold = new(static () => false);

    bool _isLeaving, _isOver;

    /// <summary>Null when the event has gone.</summary>
    protected ICompetitiveEventController? Competition
    {
        get => field ??= Features.All<ICompetitiveEventController>().FirstOrDefault(running => running.MainWindow == ThisWindow);
        private set;
    }

    /// <summary>What the statistics call the window.</summary>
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

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        Competition?.SetSeen();
    }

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

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _playButton.Node.ActiveSelf = Competition?.CheckEventEnd() == false;
        if (_isOver || IsLoading || Competition?.CheckEventEnd() != true) return;
        // The last points of the others are still to come.
        _isOver = true;
        Load().Forget();
    }

    /// <summary>What the player has won here is given when the window closes.</summary>
    protected virtual bool HasPrize(ICompetitiveEventController competition) =>
        competition is { IsDecided: true, IsSettled: false } && competition.CheckEventEnd();

    /// <summary>Opens what the player is about to get. Answers how many seconds that takes.</summary>
    protected virtual float OpenPresents(ICompetitiveEventController competition)
    {
        if (competition.Prize == null || _leaderboard.PlayerPresenter?.RewardPresenter is not { } present) return 0;
        present.PlayCollectAnimation(Features.Get<MetaVFXController>().GetVFX(MetaVFXType.BoxConfettiExplode), out float duration);
        return duration;
    }

    /// <summary>The player leaves by the button that appears at the end.</summary>
    protected virtual void OnContinue() { }

    /// <summary>Called when the prize is given, or when the player has seen that there is none.</summary>
    protected virtual void OnSettled(bool hasPrize) { }

    void ShowState(ICompetitiveEventController competition)
    {
        if (!competition.CheckEventEnd()) return;
        _isOver = true;
        _buttonText.Text = competition is { FinalReward: not null, IsSettled: false }
            ? ScriptLocalization.tournament_window_button_reward
            : ScriptLocalization.tournament_window_button_continue;
        if (_continueButton.Node.ActiveSelf) return;
        _continueButton.Node.ActiveSelf = true;
        new Sequence().WithTarget(this)
            .Insert(0, _timer.TweenScale(0, ChangeTime))
            .Insert(ChangeTime / 2, _continueButton.Node.TweenScale(1, ChangeTime).From(default).WithEase(Ease.OutBack));
    }

    void TellPrize(ICompetitiveEventController competition)
    {
        if (IsPrizeTold.Value || !competition.Model.needForceShowTooltip || _leaderboard.IsAnimate || competition.CheckEventEnd()
            || TutorialController.IsTutorialActive) return;
        IsPrizeTold.Value = true;
        _leaderboard.MakeTopScrollAnimation(TopScrollDelay, _leaderboard.ForceShowFirstPlaceBubble);
    }

    async Task Leave()
    {
        if (_isLeaving || Competition is not { } competition) return;
        _isLeaving = true;
        ReportAction("close");
        if (!IsLoading && HasPrize(competition))
        {
            bool hasReward = competition is { FinalReward: not null, IsSettled: false };
            if (!hasReward || await competition.CheckPrize()) await Settle(competition, hasReward);
            // A window that says so itself only closes. The prize stays where it is.
            else if (!IsOffline) ConnectionCheck.ShowNoInternet(() => competition.ShowMainWindow(), toHide: ThisWindow);
        }
        Close();
    }

    async Task Settle(ICompetitiveEventController competition, bool hasReward)
    {
        ReportAction("claim");
        if (hasReward) await Wait.Seconds(OpenPresents(competition));
        competition.Settle();
        OnSettled(hasReward);
    }

    void Play()
    {
        ReportAction("play");
        Features.Get<StartPlayController>().TryStartMatch3().Forget();
    }

    void ShowHelp()
    {
        if (Competition is not { } competition) return;
        ReportAction("how_to_play");
        HelpWindowController.Open(competition.HelpWindow, ThisWindow);
    }
}
