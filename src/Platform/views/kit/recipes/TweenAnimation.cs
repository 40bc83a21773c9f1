using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;
using engine.ui;

namespace views.kit.recipes;

/// <summary>
/// An animation written in a view: its element moves from another position, size, angle or opacity to its normal state. Played backwards, it hides
/// the element.
/// </summary>
public sealed class TweenAnimation : Component
{
    [Bound] Vector2 _fromOffset, _fromScale = Vector2.One;
    [Bound] float _fromAngle, _fromAlpha = 1, _duration = 0.3f, _delay;
    [Bound] Ease _ease = Ease.OutQuad;

    /// <summary>Whether it plays whenever the element is activated. Otherwise it waits at its start.</summary>
    [Bound] bool _autoPlay = true;

    Vector2 _place, _scale;
    float _angle;
    CanvasGroup? _group;
    Sequence? _playing;

    /// <summary>Raised whenever the element has reached its normal state.</summary>
    public event Action? Completed;

    /// <summary>Raised whenever it has returned to the start.</summary>
    public event Action? Rewound;

    /// <summary>Whether it is at its start or on its way back there.</summary>
    public bool IsRewinding => Tween.IsBackwards || Tween.Elapsed <= 0;

    public void Restart() => Tween.Restart();
    public void PlayForwards() => Tween.PlayForwards();
    public void Complete() => Tween.Complete();

    /// <summary>Returns to the start immediately.</summary>
    public void Rewind()
    {
        Tween.Rewind();
        Rewound.Tell();
    }

    public void PlayBackwards()
    {
        if (Tween.Elapsed <= 0) Rewind();
        else Tween.PlayBackwards();
    }

    /// <summary>Creates the animation as part of a larger one.</summary>
    public Sequence CreateTween()
    {
        var way = new Sequence().WithTarget(this);
        if (_fromOffset != Vector2.Zero) way.Insert(_delay, Node.TweenAnchored(_place, _duration).From(_place + _fromOffset).WithEase(_ease));
        if (_fromScale != Vector2.One) way.Insert(_delay, Node.TweenScale(_scale, _duration).From(_scale * _fromScale).WithEase(_ease));
        if (_fromAngle != 0) way.Insert(_delay, Node.TweenAngle(_angle, _duration).From(_angle + _fromAngle).WithEase(_ease));
        if (_group != null) way.Insert(_delay, _group.TweenAlpha(1, _duration).From(_fromAlpha));
        return way;
    }

    protected override void OnCreate()
    {
        (_place, _scale, _angle) = (Node.AnchoredPosition, Node.Scale, Node.Angle);
        if (_fromAlpha != 1) _group = Node.GetOrAdd<CanvasGroup>();
        if (!_autoPlay) _ = Tween;
    }

    protected override void OnEnable()
    {
        if (_autoPlay) Restart();
    }

    Sequence Tween => _playing ??= CreatePlaying();

    Sequence CreatePlaying()
    {
        var playing = CreateTween().Kept();
        playing.Pause();
        playing.OnComplete(() => Completed.Tell());
        playing.OnUpdate(() =>
        {
            if (playing is { IsBackwards: true, Elapsed: <= 0 }) Rewound.Tell();
        });
        return playing;
    }
}
