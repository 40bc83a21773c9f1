using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace views.kit.recipes;

public static partial class ReadyToUseAnimations
{
    /// <summary>Makes a present disappear in an effect.</summary>
    /// <param name="vfxToPlay">Switched off until then.</param>
    /// <param name="animationDuration">Seconds after which the caller can continue, although the effect may still be fading.</param>
    /// <param name="callback">Called when the present is gone and the effect starts.</param>
    public static void PlayPresentCollectAnimation(Node present, Node? vfxToPlay, out float animationDuration, Action? callback = null)
    {
        const float shrinkTime = 7 / 60f;
        var shrinking = new Sequence().WithTarget(present).Append(present.TweenScale(0.825f, shrinkTime));
        if (present.Get<Image>() is { } image) shrinking.Join(image.TweenAlpha(0, shrinkTime));
        animationDuration = shrinkTime + 0.3f;
        if (vfxToPlay != null)
        {
            vfxToPlay.SetParent(present, keepWorldPlace: false);
            vfxToPlay.LocalPosition = Vector2.Zero;
        }
        shrinking.OnComplete(() =>
        {
            if (vfxToPlay != null) vfxToPlay.ActiveSelf = true;
            callback?.Invoke();
        });
    }
}
