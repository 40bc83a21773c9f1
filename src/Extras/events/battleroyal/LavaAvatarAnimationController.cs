/*
 * Plays one fixed fall on its own node, starting _delay seconds after the first frame.
 */
using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;

namespace events.battleroyal;

/// <summary>A losing player who jumps up, tumbles and sinks into the lava.</summary>
public sealed class LavaAvatarAnimationController : Component
{
    const float JumpHeight = 250, JumpTime = 0.7f, SwayTime = 1, FallTime = 1.5f;

    [Bound] float _delay = 2;

    protected override void OnFirstFrame()
    {
        // A random angle from -30 to 30 degrees makes several avatars fall differently. It is
        // reached while swaying and doubled while sinking, so 20 becomes 40.
        float tilt = Engine.Current.Random.NextSingle() * 60 - 30;
        new Sequence().WithTarget(Node).After(_delay)
            .Append(Node.Jump(Vector2.Zero, JumpHeight, 1, JumpTime))
            .Append(Node.TweenLocal(new Vector2(0, -50), SwayTime).WithEase(Ease.OutBack)).Join(Node.TweenAngle(tilt, SwayTime))
            .Append(Node.TweenLocal(new Vector2(0, -280), FallTime).WithEase(Ease.InQuad)).Join(Node.TweenAngle(2 * tilt, FallTime).WithEase(Ease.InQuad));
    }
}
