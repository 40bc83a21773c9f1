/*
 * Tells the player that keys are missing and offers two ways on: closing returns to the event hub,
 * and playing tries to start a usual level. Both buttons report their action first, through the
 * override that files it under this window's own name.
 */
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using model.config;
using views;
using views.kit.recipes;

namespace events.hub;

/// <summary>Explains where keys come from, and leads to a level. The argument is the text key of an alternative title.</summary>
public sealed class NotEnoughKeysWindowController : BaseUIController<string>
{
    const float AnimationDelay = 0.2f;

    [Bound] Button _closeButton, _playButton;
    [Bound] Label _title;
    [Bound] NotEnoughWindowAnimation _animation;

    /// <summary>
    /// A null or empty argument selects the default title. Another value must be a translation key,
    /// not finished text.
    /// </summary>
    protected override void HandleArguments(string? argument) =>
        _title.Text = LocalizationManager.GetTranslation(string.IsNullOrEmpty(argument) ? "EventHub_NoKeysWindow_Title" : argument);

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            // Closing opens the hub window in place of this one, so the player does not drop out
            // to the scene below.
            SystemController.ViewManager.Show(Window.EventHubWindow, withHide: ThisWindow);
        });
        _playButton.Clicked.Add(() =>
        {
            ReportAction("play");
            Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        });
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("new_hub_not_enough_keys", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        _animation.MakeShowAnimation(sequence, AnimationDelay);
    }
}
