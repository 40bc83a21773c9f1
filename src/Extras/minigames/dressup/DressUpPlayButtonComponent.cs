/*
 * Reports an "icon" action for the running game on a tap, or nothing if none is running, and opens
 * the start window, where the player decides whether to play. Its show animation also starts from
 * the two flares.
 */
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;
using views.kit.flares;

namespace minigames.dressup;

/// <summary>The button that replaces the play button, with a character who needs an outfit.</summary>
public sealed class DressUpPlayButtonComponent : BaseUIController
{
    [Bound] Button _button;
    [Bound] UIFlare _defaultBackFlare, _innerFlare;

    protected override void PrepareLinks() => _button.Clicked.Add(static () =>
    {
        DressUpMiniGameController.Running?.SendStatistic("minigame", "icon");
        SystemController.ViewManager.Show(Window.DressUpStartWindow);
    });

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        FlareUtility.GetFlaresSequence([_defaultBackFlare, _innerFlare], moveDelayDelta: 0);
    }
}
