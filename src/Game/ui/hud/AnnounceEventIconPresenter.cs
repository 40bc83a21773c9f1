/*
 * Looks up the promise for its entity once, writes the level on the icon and lets a tap open the
 * promised window or, if there is none, a text bubble.
 */
using System.Globalization;
using analytics;
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using game.events;
using model.config;
using model.events;
using views;
using views.kit.bubbles;

namespace ui.hud;

/// <summary>Says with which level a feature comes. A tap tells more.</summary>
public sealed class AnnounceEventIconPresenter : BaseUIController
{
    [Bound] AnnounceEntity _entity;
    [Bound] Label _timer;
    [Bound] Button _trigger;
    [Bound] TextBubblePresenter _announceTextBubble;

    protected override void PrepareLinks()
    {
        // Without a promise the label stays as it was and the button does nothing.
        if (LocalEventsAnnounceController.GetIconNameByEntity(_entity) is not { } promise) return;
        _timer.Text = string.Format(CultureInfo.InvariantCulture, ScriptLocalization.icon_announce, promise.AvailableToLevelText);
        _announceTextBubble.Init(autoHide: true);
        _trigger.Clicked.Add(() =>
        {
            StatisticController.SendActionsEvent("announcement_icon", "click", promise.iconName);
            // Window.Empty means that the feature has no window of its own to show beforehand.
            if (promise.openOnTapWindow == Window.Empty) _announceTextBubble.Show();
            else SystemController.ViewManager.Show(promise.openOnTapWindow);
        });
    }
}
