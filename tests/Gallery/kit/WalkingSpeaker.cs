/*
 * Even rounds replace the previous bubble with a new clone carried by the speaker; odd rounds hide
 * it.
 */
using engine.scene;
using spares.hud;

namespace gallery.kit;

/// <summary>Gives a speaker a bubble and closes it, in turn.</summary>
sealed class WalkingSpeaker : Repeater
{
    [Bound] SpeechBubblePresenter _bubble;
    [Bound] Node _speaker;
    SpeechBubblePresenter? _shown;

    protected override void Show(int round)
    {
        if (round % 2 == 1)
        {
            // Never null here, since round 0 has already created a bubble.
            _shown!.Hide();
            return;
        }
        _shown?.Node.Destroy();
        _shown = _bubble.Node.Clone(Node).Require<SpeechBubblePresenter>();
        _shown.Bearer = _speaker;
    }
}
