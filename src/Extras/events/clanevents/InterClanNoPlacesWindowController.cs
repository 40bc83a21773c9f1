using core;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using events.server;
using level;
using views;

namespace events.clanevents;

/// <summary>Shows that the clan has no opponents or was inactive, and leads to the next level.</summary>
public sealed class InterClanNoPlacesWindowController : BaseUIController<ICompetitiveEventController>
{
    [Bound] Button _closeButton, _playButton;

    /// <summary>Name of the window in statistics; empty to send none.</summary>
    [Bound] string _statisticName = "";

    ICompetitiveEventController? _competition;

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Close();
        });
        _playButton.Clicked.Add(() =>
        {
            Report("continue");
            Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        });
    }

    protected override void HandleArguments(ICompetitiveEventController? competition)
    {
        _competition = competition;
        competition?.SetInvited();
        Report("show");
    }

    void Report(string action)
    {
        if (_statisticName != "") _competition?.SendStatistic(_statisticName, action);
    }
}
