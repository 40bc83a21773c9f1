using core;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using events.server;
using level;
using views;

namespace events.clanevents;

/// <summary>The player's clan has nobody to compete with, or has been asleep: the next level is the way on.</summary>
public sealed class InterClanNoPlacesWindowController : BaseUIController<ICompetitiveEventController>
{
    [Bound] Button _closeButton, _playButton;

    /// <summary>What the statistics call the window; empty for one that they do not know.</summary>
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
            Features.Get<StartPlayController>().TryStartMatch3().Forget();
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
