using System.Globalization;
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.text;
using engine.tweens;

namespace hud;

/// <summary>Shows the multiplier on an event's icon after a level whose rewards are multiplied.</summary>
public sealed class HudMTSticker : Component
{
    const float FadeTime = 0.1f;

    [Bound] SkeletonView _animation;
    [Bound] Label _text;
    [Bound] Node _vfx;

    /// <summary>The speed of this animation also applies to the result of <see cref="EnableAnimation"/>.</summary>
    public SkeletonView Animation => _animation;

    public TextMaterial? TextMaterial => _text.Material;

    /// <summary>Plays the animation once and keeps its last frame.</summary>
    /// <returns>The animation of the text and the effect.</returns>
    public Sequence EnableAnimation(int multiplier)
    {
        _text.Text = string.Create(CultureInfo.InvariantCulture, $"x{multiplier}");
        _animation.State.Set(0, "animation", loops: false);
        return new Sequence().WithTarget(this)
            .Insert(0.2, _text.TweenAlpha(1, FadeTime))
            .InsertCall(0.6, () => EnableVfx(true))
            .Insert(0.7, _text.TweenAlpha(0, FadeTime))
            .InsertCall(1, () => EnableVfx(false));
    }

    public void EnableVfx(bool isOn) => _vfx.ActiveSelf = isOn;
}
