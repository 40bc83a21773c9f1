/*
 * Animates an arrow with two nodes: the picture's node pokes towards the target, while the
 * component's own node carries place and angle. ShowArrow builds the looped animation, and for a
 * single place OnLateUpdate also follows the target. HideArrow ends the following, fades the
 * picture and destroys the node.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using model.tutorial;

namespace tutorial;

/// <summary>An arrow that points at one place, or moves between several.</summary>
public sealed class ArrowPresenter : Component
{
    const float FadeTime = 0.3f, HideTime = 0.15f, MoveTime = 0.5f, Distance = 150, JumpHeight = 20;

    [Bound] Image _picture;
    /// <summary>
    /// Stays null with several places, where the sequence moves the node and following a target
    /// would work against it.
    /// </summary>
    PointerConfig? _target;

    /// <param name="config">Must contain at least one place.</param>
    public void ShowArrow(IReadOnlyList<PointerConfig> config)
    {
        var (first, arrow) = (config[0], _picture.Node);
        Node.ActiveSelf = true;
        arrow.Scale = new Vector2(first.scale);
        arrow.LocalPosition = Rest(first);
        Node.Angle = first.rotation;
        Node.Position = first.GetPlace(Node.Parent!);
        _picture.TweenAlpha(1, FadeTime).From(0);
        var animation = new Sequence().WithTarget(this);
        if (config.Count == 1)
        {
            _target = first;
            Poke(first, 0.1f * first.additionalScaleFactor);
        }
        else
        {
            // For places A, B and C the jumps lead to B, C and A, so the loop ends where it began.
            foreach (var next in config.Skip(1).Append(first))
            {
                Poke(next, 0.1f);
                animation.Append(Node.Jump(Node.Parent!.ToLocal(next.GetPlace(Node.Parent)), JumpHeight, 1, MoveTime))
                    .Join(Node.TweenAngle(next.rotation, MoveTime));
            }
        }
        animation.Looped();

        // One poke takes 1.5 s: 0.5 s forward, two squash halves of 0.25 s that restore the scale,
        // and 0.5 s back.
        void Poke(PointerConfig at, float squash) => animation
            .Append(arrow.TweenLocal(new Vector2(0, -at.offset), MoveTime).WithEase(Ease.InSine))
            .Append(arrow.TweenScale(new Vector2(first.scale + squash, first.scale - squash), MoveTime / 2).WithEase(Ease.OutSine).Looped(2, yoYo: true))
            .Append(arrow.TweenLocal(Rest(at), MoveTime).WithEase(Ease.OutSine));
    }

    /// <summary>Fades out and removes itself.</summary>
    public async Task HideArrow()
    {
        // Stops OnLateUpdate from following the target during the fade.
        _target = null;
        _picture.TweenAlpha(0, HideTime);
        await Wait.Seconds(HideTime);
        Node.Destroy();
    }

    protected override void OnLateUpdate()
    {
        if (_target?.targetGO?.Invoke() != null) Node.Position = _target.GetPlace(Node.Parent!);
    }

    /// <summary>
    /// An offset of 20 and an additional distance of 30 give a Y of -200.
    /// </summary>
    static Vector2 Rest(PointerConfig at) => new(0, -at.offset - at.additionalMovementDistance - Distance);
}

static class PointerPlaces
{
    /// <summary>Returns the target in world coordinates. The offset is relative to the canvas, whose size depends on the camera.</summary>
    public static Vector2 GetPlace(this PointerConfig config, Node canvas)
    {
        // With a canvas scale of 0.5, an offset of 10 moves the place by 5.
        var target = config.GetTargetPosition();
        return new Vector2(target.X, target.Y) + new Vector2(config.pointerOffset.X, config.pointerOffset.Y) * canvas.WorldScale;
    }
}
