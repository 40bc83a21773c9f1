/*
 * Shows a pulsing button that asks the controller of the board's scene to skip magic time. The
 * pulse starts when the links are prepared and repeats until its sequence ends.
 */
using analytics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using match3.control;
using views;

namespace level.panels;

/// <summary>Skips magic time.</summary>
public sealed class SkipMatch3ButtonController : BaseUIController
{
    const float BurningTime = 0.5f;

    [Bound] Button _button;
    [Bound] float _scale = 1.08f, _totalDuration = 0.8f, _delay = 0.4f;

    protected override void PrepareLinks()
    {
        _button.Clicked.Add(() =>
        {
            StatisticController.SendActionsEvent("mt_window", "skip");
            SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.SkipMagicTime();
        });
        // With the default values one round takes 1.2 s: 0.4 s growing to 1.08, 0.4 s shrinking to
        // 1, and 0.4 s of rest.
        var node = _button.Node;
        new Sequence().WithTarget(node).Append(node.TweenScale(_scale, _totalDuration / 2)).Append(node.TweenScale(1, _totalDuration / 2))
            .AppendInterval(_delay).Looped();
    }

    /// <summary>Lets the last fireworks finish while the board disappears.</summary>
    protected override void MakeHideAnimation(Sequence sequence)
    {
        // The button disappears at once, so it cannot be tapped again during the interval that
        // prolongs hiding.
        _button.Node.ActiveSelf = false;
        sequence.AppendInterval(BurningTime);
    }
}
