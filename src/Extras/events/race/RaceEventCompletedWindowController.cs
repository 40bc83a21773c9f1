/*
 * Leads both buttons through Leave, so they differ only in the action they report. It closes the
 * window and then calls Finish, which decides whether the event ends now or the player still waits
 * for its end.
 */
using core;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;
using views.kit.flares;

namespace events.race;

/// <summary>Shows that the event is over, or that the player has reached the maximum number of wins.</summary>
public sealed class RaceEventCompletedWindowController : BaseUIController
{
    [Bound] Button _closeButton, _completeButton;
    [Bound] UIFlare _completeButtonFlare;

    /// <summary>
    /// Looked up at each use, so reporting and finishing do nothing once the event is no longer
    /// found.
    /// </summary>
    static RaceEventController? Race => Features.Find<RaceEventController>();

    public override AudioClipType GetSoundOnopen() => AudioClipType.surf_event;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() => Leave("close"));
        _completeButton.Clicked.Add(() => Leave("continue"));
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.InsertCall(0.3, () => FlareUtility.GetFlareSequence(_completeButtonFlare));
    }

    protected override void ReportAction(string action) => Race?.SendStatistic("race_end", action);

    void Leave(string action)
    {
        // Has to come before Finish, which may complete the event that sends the statistic.
        ReportAction(action);
        Close();
        Race?.Finish();
    }
}
