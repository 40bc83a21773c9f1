/*
 * Takes the competition as its argument, marks it as invited and reports showing, taps and hiding
 * to it. Both buttons do the same and differ only in the action that is reported.
 */
using engine.scene;
using engine.ui.controls;
using game.events.server;
using views;

namespace ui.events.clans;

/// <summary>Explains why the player's clan does not compete yet.</summary>
public sealed class InterClanNoPlayersWindowController : BaseUIController<ICompetitiveEventController>
{
    const string Statistic = "clans_tournament_few_members";

    [Bound] Button _closeButton, _continueButton;
    /// <summary>
    /// Null until HandleArguments has run, and also when no competition was passed. Then nothing is
    /// reported, but the buttons still close the window.
    /// </summary>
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
    }

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        _competition = competition;
        competition?.SetInvited();
        competition?.SendStatistic(Statistic, "show");
    }

    void Leave(string action)
    {
        _competition?.SendStatistic(Statistic, action);
        Close();
    }
}
