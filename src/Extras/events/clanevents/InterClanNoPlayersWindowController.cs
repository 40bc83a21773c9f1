/*
 * Tells the player that the clan cannot compete yet, and sends statistics for each step. Opening
 * it marks the event as invited; for a clan cup it also checks the members' activity again in the
 * background, so the window may give way to the preview while it is still being read. Its buttons
 * close it or lead to the help desk, which needs a connection.
 */
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using events.server;
using views;

namespace events.clanevents;

/// <summary>Explains why the player's clan does not compete yet.</summary>
public sealed class InterClanNoPlayersWindowController : BaseUIController<ICompetitiveEventController>
{
    const string Statistic = "clans_tournament_few_members";

    /// <summary>Id of the question in the help desk that explains it.</summary>
    const string Explanation = "54";

    [Bound] Button _closeButton, _continueButton, _helpButton;
    ICompetitiveEventController? _competition;

    public override Task Hide()
    {
        _competition?.SendStatistic(Statistic, "hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() => Leave("close"));
        _continueButton.Clicked.Add(() => Leave("continue"));
        _helpButton.Clicked.Add(() => ShowHelp().Forget());
    }

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        _competition = competition;
        competition?.SetInvited();
        competition?.SendStatistic(Statistic, "show");
        if (competition is InterClanController cup) CheckAgain(cup).Forget();
    }

    /// <summary>Replaces the window by the invitation if there are enough active members by now.</summary>
    async Task CheckAgain(InterClanController cup)
    {
        // UiActive is read after the await, because the player may have left while the answer was
        // on its way. Without it the preview would open for a window that is gone.
        if (await cup.CheckActivity() && UiActive()) cup.ShowPreviewWindow(ThisWindow);
    }

    async Task ShowHelp()
    {
        _competition?.SendStatistic(Statistic, "learn_more");
        if (!await SystemController.ServerController.CheckInternetAsync())
        {
            if (UiActive()) ShowNoInternet();
            return;
        }
        SystemController.ExternalController.SupportDesk.ShowSingleFaq(Explanation);
        // A successful visit is reported as "learn_more" and then "close". Offline the window
        // stays open, so the player can try again.
        if (UiActive()) Leave("close");
    }

    void Leave(string action)
    {
        _competition?.SendStatistic(Statistic, action);
        Close();
    }
}
