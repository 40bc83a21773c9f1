/*
 * Captions the icon of an announced feature with the level that unlocks it, and answers a tap with
 * either a window or a text bubble, as the feature's model specifies.
 */
using System.Globalization;
using analytics;
using core;
using engine.scene;
using hud;
using model.config;
using model.events;
using services;
using views.kit.bubbles;

namespace events;

/// <summary>Shows at which level a feature is unlocked. A tap opens a window with more information.</summary>
public sealed class AnnounceEventIconPresenter : EventIconPresenter
{
    [Bound] TextBubblePresenter? _announceTextBubble;

    /// <summary>
    /// The cast throws if the icon's owner is not an announcement model.
    /// </summary>
    BaseLocalEventAnnounceModel Feature => (BaseLocalEventAnnounceModel)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        Caption?.Text = string.Format(CultureInfo.InvariantCulture, ScriptLocalization.icon_announce, Feature.AvailableToLevelText);
        _announceTextBubble?.Init(autoHide: true);
    }

    protected override void OnClick()
    {
        VibrationController.Pulse();
        StatisticController.SendActionsEvent("announcement_icon", "click", Feature.iconName);
        // Window.Empty means that the feature has no window, so the bubble prepared in Init
        // appears instead.
        if (Feature.openOnTapWindow == Window.Empty) _announceTextBubble?.Show();
        else LocalEventsAnnounceController.Open(Feature.openOnTapWindow, Feature);
    }
}
