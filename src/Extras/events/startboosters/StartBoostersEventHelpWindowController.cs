/*
 * Takes the unlock level from the event's configuration rather than from a running event, so the
 * text can be built before the event starts.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using level;
using model.config;
using model.events.local;
using views;

namespace events.startboosters;

/// <summary>Shows at which level the chests are unlocked, and leads to the next level.</summary>
public sealed class StartBoostersEventHelpWindowController : BaseUIController
{
    [Bound] Button _closeButton;
    [Bound] Label _comingSoonDescription;

    protected override void PrepareLinks()
    {
        var streak = LocalEventsController.GetEventProtoByType<StartBoostersEventModel>(LocalEventType.StartBoosters);
        // The level is the one after the required completed level, so 9 gives 10. The {x} must be
        // replaced first, because string.Format would throw on it.
        _comingSoonDescription.Text = string.Format(
            ScriptLocalization.StartBoosterEvent_tooltip.Replace("{x}", $"{streak?.Conditions?.CompletedLevel + 1}"), "<b>", "</b>");
        _closeButton.Clicked.Add(() =>
        {
            Close();
            Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        });
    }
}
