/*
 * Shows the board of a dash with a button that tries to start the next match-3 level, and calls
 * GoBackToLevel on a session event when the window is left.
 */
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using events.server;
using events.tournament;

namespace events.dash;

/// <summary>The board of a dash. As long as it lasts, the next level is a tap away.</summary>
public sealed class FloralDashWindowController : TournamentWindowController
{
    [Bound] Button _playButton;

    protected override string StatisticName => "floral_dash_window";

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _playButton.Clicked.Add(Play);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Comparing with false hides the button both when the event has ended and when there is no
        // competition, where the result is null.
        _playButton.Node.ActiveSelf = Competition?.CheckEventEnd() == false;
    }

    protected override void OnLeave(ICompetitiveEventController competition) => (competition as ISessionEventController)?.GoBackToLevel();

    void Play()
    {
        ReportAction("play");
        SystemController.GameController.StartPlayController.TryStartMatch3().Forget();
    }
}
