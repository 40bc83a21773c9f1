/*
 * Switches between an invitation and a waiting text, depending on the countdown of the dash, and
 * starts the dash when the player accepts.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using game.events.dash;
using game.events.server;
using ui.events.tournament;

namespace ui.events.dash;

/// <summary>Invites to a dash. After a lost one it tells when there is the next.</summary>
public sealed class FloralDashStartWindow : TournamentQualificationWindowController
{
    [Bound] Label _description;

    /// <summary>
    /// Play does not wait for Start, so this keeps a second tap from starting the dash twice while
    /// the first request is under way.
    /// </summary>
    bool _isStarting;

    protected override string StatisticName => "floral_dash_start_window";

    DashEventController? Dash => Competition as DashEventController;

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        base.HandleArguments(competition);
        ShowState();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Asked again with each update, so the button and the reward come back by themselves when
        // the countdown ends.
        ShowState();
    }

    protected override void Play() => Start().Forget();

    async Task Start()
    {
        if (_isStarting || Dash is not { } dash) return;
        _isStarting = true;
        dash.SendStatistic(StatisticName, "start");
        bool hasBegun = await dash.StartDash();
        _isStarting = false;
        // The window may have been left while StartDash was awaited, and must not open another one
        // then.
        if (!UiActive()) return;
        if (hasBegun) dash.ShowMainWindow(ThisWindow);
        else SystemController.ServerController.CheckInetAndShowWindow(ThisWindow, ThisWindow);
    }

    void ShowState()
    {
        bool isResting = Dash?.IsCountdown == true;
        PlayButton.ActiveSelf = StartReward.ActiveSelf = !isResting;
        _description.Text = LocalizationManager.GetTranslation(isResting ? "lightning_window_text_fail_1" : "lightning_preview_text");
    }
}
