/*
 * Shows the remaining time of the event and offers to close the window or start a usual level;
 * without an event, or once it is over, the window counts as outdated.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using level;
using views;
using views.texts;

namespace events.treasureera;

/// <summary>Introduces the buried village, and leads to the next level.</summary>
public sealed class TreasureEraPreviewWindowController : BaseUIController
{
    [Bound] Button _closeButton, _playMatch3Button;
    [Bound] Label _timerText;

    TreasureEraEventController? _controller;

    public override bool IsOutdated => _controller is not { IsOver: false };

    protected override void PrepareLinks()
    {
        // Reads the field at each call, so it may precede the assignment below.
        _timerText.CountDown(() => _controller?.GetRemainingTime());
        _controller = Features.Find<TreasureEraEventController>();
        _closeButton.Clicked.Add(Close);
        _playMatch3Button.Clicked.Add(static () => Features.Get<StartPlayController>().TryStartUsualLevel().Forget());
    }
}
