using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using views;
using views.kit.flares;
using views.kit.recipes;

namespace events.startboosters;

/// <summary>Three chests that open for consecutive wins. The argument replaces the text, for players who have not unlocked them.</summary>
public sealed class StartBoostersEventWindowController : BaseUIController<string>
{
    [Bound] Button _closeButton, _playButton;
    [Bound] UIFlare _playButtonFlare;
    [Bound] List<StreakChest> _chests;
    [Bound] Label _text;

    /// <summary>False if the window only announces the event.</summary>
    bool _hasStarted;

    public override bool IsOutdated => _hasStarted && Event == null;

    static StartBoostersEventController? Event => Features.Find<StartBoostersEventController>();

    protected override void PrepareLinks()
    {
        _hasStarted = Event != null;
        _text.Text = LocalizationManager.GetTranslation("StartBoosterEvent_WindowText");
        _closeButton.Clicked.Add(() => Leave("close"));
        _playButton.Clicked.Add(() => Leave("play"));
        // Before the event starts, no chest is the next one.
        foreach (var (i, chest) in _chests.Index()) chest.Init(i + 1, Event?.GetCompletedSteps() ?? -1);
    }

    protected override void ReportAction(string action) => Event?.SendStatistic("event_start_boosters_window", action);

    protected override void HandleArguments(string? argument)
    {
        if (!string.IsNullOrEmpty(argument)) _text.Text = argument;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        foreach (var chest in _chests) chest.Node.Get<AnimateableWindowElement>()?.Show(sequence);
        sequence.AppendCall(() => FlareUtility.GetFlaresSequence(
            [.. _chests.Select(static chest => chest.Flare).OfType<UIFlare>(), _playButtonFlare], moveDelayDelta: 0.25f, idleMoveDelay: 5, moveTime: 0.5f));
    }

    /// <summary>Opens the window before the next level.</summary>
    void Leave(string action)
    {
        ReportAction(action);
        Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
    }
}
