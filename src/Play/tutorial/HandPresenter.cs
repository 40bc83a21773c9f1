/*
 * Animates one hand image with a looping sequence, either tapping on a place or dragging along a
 * line. Both ShowHand overloads go through Begin, which stops the previous animation, resets the
 * nodes and puts an empty sequence into _animation for the caller to fill. A tap also keeps its
 * config in _followTo, from which OnLateUpdate places the container again; a drag leaves that
 * null, because its sequence moves the container itself.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using model.tutorial;

namespace tutorial;

/// <summary>A hand that repeatedly taps on a place, or drags from one to another.</summary>
public sealed class HandPresenter : Component
{
    const float PressedScale = 0.84f, LineAlpha = 0.3f, FadeTime = 0.3f;

    /// <summary>
    /// Place and rotation go to this container and the press motion to the hand's own node, so
    /// following a target does not disturb the tweens.
    /// </summary>
    [Bound] Node _handContainer;
    [Bound] Image _hand, _line;
    Sequence? _animation;
    PointerConfig? _followTo;

    public void ShowHand(PointerConfig at)
    {
        var hand = Begin(at, at.scale);
        // Must come after Begin, which clears it.
        _followTo = at;
        _line.Node.ActiveSelf = false;
        hand.LocalPosition = new Vector2(20, -at.offset);
        // The entrance stays outside the looped sequence, so it plays only once.
        hand.TweenScale(at.scale, 0.2f).From(Vector2.Zero);
        _hand.TweenAlpha(1, 0.2f).From(0);
        _animation!.AppendInterval(1);
        // A press takes 0.3 s down and 0.3 s back, so a cycle lasts 1 + 2 × 0.6 + 0.5 = 2.7 s.
        for (int i = 0; i < 2; i++)
        {
            _animation.Append(Press(hand.TweenScale(at.scale * PressedScale, 0.3f)))
                .Join(Press(hand.TweenLocal(new Vector2(-20, -at.offset), 0.3f)))
                .Join(Press(hand.TweenAngle(10, 0.3f)));
        }
        _animation.AppendInterval(0.5).Looped();

        static Tween Press<T>(ValueTween<T> tween) where T : struct => tween.WithEase(Ease.InQuad).Looped(2, yoYo: true);
    }

    public void ShowHand(PointerConfig from, PointerConfig to)
    {
        var hand = Begin(from, from.scale);
        var (start, end, rest) = (GetPlace(from), GetPlace(to), new Vector2(0, from.offset));
        _line.Node.ActiveSelf = true;
        // Has to precede Move, which takes the line's direction and length from its current
        // position.
        _line.Node.Position = start;
        _line.Color = _line.Color.WithAlpha(0);
        _hand.Color = _hand.Color.WithAlpha(0);
        // A cycle appears for 0.4 s, travels for 0.6 s and leaves for 0.3 s, 1.3 s in all.
        _animation!
            .Append(_hand.TweenAlpha(1, 0.3f).From(0).WithEase(Ease.InQuad))
            .Join(hand.TweenLocal(rest, 0.4f).From(rest + new Vector2(100, -25)).WithEase(Ease.InQuad))
            .Join(hand.TweenAngle(0, 0.4f).From(-10).WithEase(Ease.InQuad))
            .Join(hand.TweenScale(from.scale, 0.4f).From(new Vector2(from.scale + 0.2f)).WithEase(Ease.InQuad))
            .Append(_handContainer.TweenWorld(end, 0.6f).From(start))
            .Join(_line.TweenAlpha(LineAlpha, 0.1f))
            .Join(_line.Node.Require<PointLine>().Move(end, 0.6f))
            .Join(_handContainer.TweenAngle(to.rotation + 10, 0.6f).From(from.rotation))
            .Append(_line.TweenAlpha(0, 0.3f))
            .Join(hand.TweenScale(from.scale + 0.15f, 0.3f).WithEase(Ease.InQuad))
            .Join(hand.TweenLocal(rest + new Vector2(-75, -15), 0.3f).WithEase(Ease.InQuad))
            .Join(hand.TweenAngle(-5, 0.3f).WithEase(Ease.InQuad))
            .Join(_hand.TweenAlpha(0, 0.15f).After(0.1f))
            .Looped();
    }

    /// <summary>Fades out.</summary>
    public void HideHand()
    {
        if (!Node.ActiveSelf) return;
        Stop();
        // The node is switched off only after the fade. Showing the hand again earlier kills this
        // sequence, and that call with it.
        _animation = new Sequence().WithTarget(this)
            .Insert(0, _hand.TweenAlpha(0, FadeTime))
            .Insert(0, _line.TweenAlpha(0, FadeTime))
            .AppendCall(() => Node.ActiveSelf = false);
    }

    protected override void OnLateUpdate()
    {
        // Without a target, or once it is gone, the container keeps its last place.
        if (_followTo?.targetGO?.Invoke() != null) _handContainer.Position = GetPlace(_followTo);
    }

    void Stop()
    {
        _animation?.Kill();
        // The hand may still be appearing.
        Engine.Current.Tweens.Kill(_hand);
    }

    Node Begin(PointerConfig at, float scale)
    {
        Stop();
        _followTo = null;
        Node.ActiveSelf = true;
        _handContainer.Position = GetPlace(at);
        _handContainer.Angle = at.rotation;
        (_hand.Node.Scale, _hand.Node.Angle) = (new Vector2(scale), 0);
        _animation = new Sequence().WithTarget(this);
        return _hand.Node;
    }

    Vector2 GetPlace(PointerConfig config) => config.GetPlace(Node);
}
