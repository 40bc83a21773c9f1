/*
 * Shows the remaining length of a towel as the height of its cloth, with the roll kept at the
 * lower edge. Init sets the height at once, while Show animates to it. Both store the resting
 * height in _target, to which a tap returns after its stretch.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace match3.view;

/// <summary>A towel over a column of cells. Every hit rolls it up by one.</summary>
public sealed class TowelViewController : ObstacleViewController<int>
{
    const float START_HEIGHT = 112, HEIGHT_STEP = 128;
    const float HIT_DURATION = 0.3167f, DESTROY_DURATION = 0.05f, TapDuration = 0.15f, TapStretch = 30;

    /// <summary>Attached to the upper edge of its first cell.</summary>
    [Bound] WorldSprite _cloth;

    /// <summary>The rolled-up part.</summary>
    [Bound] Node _roll;

    float _target;
    Tween? _rolling;

    public void Init(int length, Vector3 position)
    {
        SetPosition(position);
        SetHeight(_target = GetHeight(length));
    }

    public void Update(int length, float delay) => ShowLater(length, delay);

    public override void ShowTapAnimation()
    {
        _rolling?.Kill();
        _rolling = new Sequence()
            .Append(Roll(_target + TapStretch, TapDuration).WithEase(Ease.Linear))
            .Append(Roll(_target, TapDuration).WithEase(Ease.Linear));
    }

    protected override void Show(int length)
    {
        _target = GetHeight(length);
        // Two tweens would otherwise both write the height.
        _rolling?.Kill();
        _rolling = Roll(_target, length > 0 ? HIT_DURATION : DESTROY_DURATION).WithEase(Ease.OutBack);
        Play(length > 0 ? "hit" : "destroy");
    }

    /// <summary>
    /// A length of 3 gives 112 + 2 * 128 = 368 and 1 gives 112; 0 would give -16, so it is raised
    /// to 0.
    /// </summary>
    static float GetHeight(int length) => Math.Max(START_HEIGHT + (length - 1) * HEIGHT_STEP, 0);

    /// <summary>
    /// Reads the height from the cloth, so SetHeight must have run once through Init.
    /// </summary>
    ValueTween<float> Roll(float height, float duration) => To.Value(() => _cloth.Size!.Value.Y, SetHeight, height, duration, this);

    void SetHeight(float height)
    {
        _cloth.Size = _cloth.Sprite!.Size with { Y = height };
        _roll.LocalPosition = _roll.LocalPosition with { Y = _cloth.Node.LocalPosition.Y - height };
    }
}
