/*
 * Each round slides the container from zero until the last image stands where the container's
 * origin was. The current image first takes over the picture shown at the end of the previous
 * spin, so the jump back to the start is not visible.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;
using spares.hud;

namespace gallery.kit;

/// <summary>Spins a reel to another picture each time.</summary>
sealed class ReelSpinner : Repeater
{
    const float SpinTime = 1.2f;

    [Bound] SlotMachinePresenter _reel;

    protected override void Show(int round)
    {
        // Finishes a spin that is still running before the pictures are exchanged.
        _reel.Animation?.Complete();
        if (round > 0) _reel.CurrentImage.Sprite = _reel.LastImage.Sprite;
        _reel.LastImage.Sprite = _reel.Images[round % _reel.Images.Count].Sprite;
        _reel.Animation = new Sequence().WithTarget(this)
            .Append(_reel.Container.TweenAnchored(-_reel.LastImage.Node.AnchoredPosition, SpinTime).From(Vector2.Zero).WithEase(Ease.OutCubic));
    }
}
