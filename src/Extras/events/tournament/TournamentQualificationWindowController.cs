/*
 * Presents a running competition with its timer and starting reward, and leads on to the board or
 * to a level. HandleArguments marks the player as invited and fills in the reward, while
 * PrepareLinks connects the timer and the buttons. Play and Leave are virtual, so that derived
 * windows can add steps before the shared navigation.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using events.server;
using level;
using model.config;
using tutorial;
using views;
using views.texts;

namespace events.tournament;

/// <summary>Invites the player to a competition.</summary>
public class TournamentQualificationWindowController : BaseUIController<ICompetitiveEventController>, ITutorialWindowTarget
{
    [Bound] Button _closeButton, _playButton, _helpButton;
    [Bound] Label _timerText;

    /// <summary>The reward for taking part.</summary>
    [Bound] Node _startReward;

    [Bound] Label _infinityLivesTime;

    [Bound] string _statisticName = "tournament_preview", _helpAction = "info";

    /// <summary>Null after the end of the event.</summary>
    protected ICompetitiveEventController? Competition
    {
        // Searches for the competition that uses this window as its preview, and keeps the first
        // match. While nothing is found, each read searches again.
        get => field ??= Features.All<ICompetitiveEventController>().FirstOrDefault(running => running.PreviewWindow == ThisWindow);
        private set;
    }

    /// <summary>
    /// True without a competition too, since null does not match the inner pattern.
    /// </summary>
    public override bool IsOutdated => Competition is not { IsOver: false };

    protected Node PlayButton => _playButton.Node;
    protected Node StartReward => _startReward;

    /// <summary>Name of the window in statistics.</summary>
    protected virtual string StatisticName => _statisticName;

    /// <summary>
    /// Answers with the play button whatever name is asked for.
    /// </summary>
    public Node? GetTutorialElement(string elementName) => _playButton.Node;

    /// <summary>
    /// A null argument clears the stored value, so the next read of Competition searches by window.
    /// </summary>
    protected override void BeforeShow(ICompetitiveEventController? competition) => Competition = competition;

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        Competition?.SetInvited();
        // A missing competition, start reward or endless-lives entry ends as 0, which hides the
        // reward below.
        int lives = Competition?.Model.startReward?.GetRewardByType(RewardType.endlessLive)?.Value ?? 0;
        _startReward.ActiveSelf = lives > 0;
        _infinityLivesTime.Text = TimeUtility.FormatMinutesToHoursOrMinutes(lives);
    }

    protected override void PrepareLinks()
    {
        // Both callbacks read Competition again when they are called, so the timer does not hold
        // on to one instance.
        _timerText.CountDown(() => Competition?.GetRemainingTime(), () => Competition!.MainEventTimesLeftText());
        _closeButton.Clicked.Add(Leave);
        _playButton.Clicked.Add(Play);
        _helpButton.Clicked.Add(ShowHelp);
    }

    protected override void ReportAction(string action) => Competition?.SendStatistic(StatisticName, action);

    /// <summary>
    /// Checks the end of the event first, so that a finished one neither invites to the board nor
    /// starts a level. Otherwise InvitesToBoard decides between these two.
    /// </summary>
    protected virtual void Play()
    {
        ReportAction("continue");
        if (Competition is { } ended && ended.CheckEventEnd())
        {
            // It is too late to start. Players who have taken part see the result.
            if (ended.User is { Score: > 0 }) ended.ShowMainWindow(ThisWindow);
            else Close();
        }
        else if (Competition is { InvitesToBoard: true } competition) competition.ShowMainWindow(ThisWindow);
        else Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
    }

    protected virtual void Leave()
    {
        ReportAction("close");
        // During a tutorial, the board comes next.
        if (Competition is { } competition && (TutorialController.IsTutorialActive || competition.InvitesToBoard)) competition.ShowMainWindow(ThisWindow);
        else Close();
    }

    void ShowHelp()
    {
        if (Competition is not { } competition) return;
        ReportAction(_helpAction);
        HelpWindowController.Open(competition.HelpWindow, ThisWindow);
    }
}
