using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using events.server;

namespace events.tournament;

/// <summary>Invites the player to a session of a competition. After a defeat, shows the time until the next one.</summary>
public class SessionStartWindowController : TournamentQualificationWindowController
{
    [Bound] Label _description;

    /// <summary>A character for players who have to wait, and a button to continue.</summary>
    [Bound] Node _rest;

    [Bound] Button _restButton;

    /// <summary>Texts before a session, and during a rest.</summary>
    [Bound] string _inviteTerm = "", _restTerm = "";

    [Bound] string _statisticName = "session_start_window";

    readonly SessionStart _start = new();
    bool _isResting;

    protected override string StatisticName => _statisticName;

    ISessionEventController? Contest => Competition as ISessionEventController;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _restButton.Clicked.Add(Leave);
    }

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        base.HandleArguments(competition);
        ShowState();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ShowState();
    }

    protected override void Play()
    {
        if (Contest is not { } contest) return;
        _start.Begin(
            contest.StartSession, () => UiActive() ? ThisWindow : null, window => contest.ShowBeginning(window), () => ReportAction("start")).Forget();
    }

    void ShowState()
    {
        bool isResting = Contest?.IsCountdown == true;
        if (_isResting && !isResting)
        {
            // Show everything that was hidden during the rest. A player who has waited here needs no other invitation.
            _isResting = false;
            HandleArguments(Competition);
            return;
        }
        _isResting = isResting;
        PlayButton.ActiveSelf = !isResting;
        _rest.ActiveSelf = _restButton.Node.ActiveSelf = isResting;
        if (isResting) StartReward.ActiveSelf = false;
        _description.Text = LocalizationManager.GetTranslation(isResting ? _restTerm : _inviteTerm);
    }
}
