/*
 * Builds tweens that move, turn, scale and resize a node, each through To.Value with a getter, a
 * setter, an end value and a duration. The plain ones animate a property directly. Jump, Follow
 * and the punches and shakes instead animate a share of the time from 0 to 1, and their setter
 * computes the property from it. These keep their starting value in a captured variable that is
 * filled when the tween starts or takes its first step, not when it is created, so a tween can be
 * prepared before the node reaches its place.
 */
using System.Numerics;
using engine.scene;

namespace engine.tweens;

/// <summary>Tweens for the position, rotation and scale of nodes.</summary>
public static class NodeTweens
{
    public static ValueTween<Vector2> TweenAnchored(this Node node, Vector2 end, float duration) =>
        To.Value(() => node.AnchoredPosition, v => node.AnchoredPosition = v, end, duration, node);

    /// <summary>
    /// Each step reads the position again and replaces only X, so a tween of Y can run on the same
    /// node at the same time.
    /// </summary>
    public static ValueTween<float> TweenAnchoredX(this Node node, float end, float duration) =>
        To.Value(() => node.AnchoredPosition.X, v => node.AnchoredPosition = node.AnchoredPosition with { X = v }, end, duration, node);

    public static ValueTween<float> TweenAnchoredY(this Node node, float end, float duration) =>
        To.Value(() => node.AnchoredPosition.Y, v => node.AnchoredPosition = node.AnchoredPosition with { Y = v }, end, duration, node);

    /// <summary>
    /// TweenBy builds on this tween, so its distance is measured in the local space too.
    /// </summary>
    public static ValueTween<Vector2> TweenLocal(this Node node, Vector2 end, float duration) =>
        To.Value(() => node.LocalPosition, v => node.LocalPosition = v, end, duration, node);

    public static ValueTween<Vector2> TweenWorld(this Node node, Vector2 end, float duration) =>
        To.Value(() => node.Position, v => node.Position = v, end, duration, node);

    /// <summary>Moves by a distance from the node's position when the tween begins.</summary>
    public static ValueTween<Vector2> TweenBy(this Node node, Vector2 distance, float duration) =>
        node.TweenLocal(distance, duration).Relative(static (start, way) => start + way);

    public static ValueTween<Vector2> TweenScale(this Node node, Vector2 end, float duration) =>
        To.Value(() => node.Scale, v => node.Scale = v, end, duration, node);

    /// <summary>
    /// Uses the number for both axes: 1.2 becomes (1.2, 1.2).
    /// </summary>
    public static ValueTween<Vector2> TweenScale(this Node node, float end, float duration) =>
        node.TweenScale(new Vector2(end), duration);

    public static ValueTween<Vector2> TweenSize(this Node node, Vector2 end, float duration) =>
        To.Value(() => node.Size, v => node.Size = v, end, duration, node);

    public static ValueTween<Vector2> TweenTilt(this Node node, Vector2 end, float duration) =>
        To.Value(() => node.Tilt, v => node.Tilt = v, end, duration, node);

    /// <summary>Rotates to an angle, including all full turns on the way.</summary>
    public static ValueTween<float> TweenAngle(this Node node, float end, float duration) =>
        To.Value(() => node.Angle, v => node.Angle = v, end, duration, node);

    /// <summary>Rotates to an angle in the shorter direction.</summary>
    public static ValueTween<float> TweenAngleShortest(this Node node, float end, float duration) =>
        node.TweenAngle(end, duration).Relative(static (start, end) => start + MathF.IEEERemainder(end - start, 360));

    /// <summary>Swings around the current scale and comes to rest there.</summary>
    public static ValueTween<float> PunchScale(this Node node, Vector2 strength, float duration, int vibrato = 10, float elasticity = 1) =>
        Swing(node, () => node.Scale, v => node.Scale = v, Swings.Punch(strength, duration, vibrato, elasticity), duration);

    /// <summary>
    /// Swings around the anchored position found at the first step. The offset is added to that
    /// fixed position, so the steps do not add up.
    /// </summary>
    public static ValueTween<float> PunchPosition(this Node node, Vector2 strength, float duration, int vibrato = 10, float elasticity = 1) =>
        Swing(node, () => node.AnchoredPosition, v => node.AnchoredPosition = v, Swings.Punch(strength, duration, vibrato, elasticity), duration);

    /// <summary>
    /// Swings work on vectors, so the angle travels in X, in degrees, and Y is ignored when it is
    /// written back.
    /// </summary>
    public static ValueTween<float> PunchAngle(this Node node, float strength, float duration, int vibrato = 10, float elasticity = 1) =>
        Swing(node, () => new Vector2(node.Angle, 0), v => node.Angle = v.X,
            Swings.Punch(new Vector2(strength, 0), duration, vibrato, elasticity), duration);

    /// <summary>Shakes in changing directions, by default more and more weakly.</summary>
    public static ValueTween<float> ShakePosition(
        this Node node, Vector2 strength, float duration, int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        Swing(node, () => node.AnchoredPosition, v => node.AnchoredPosition = v,
            Swings.Shake(strength, duration, vibrato, randomness, fadeOut), duration);

    /// <summary>Moves in a number of jumps of equal height.</summary>
    public static ValueTween<float> Jump(this Node node, Vector2 end, float height, int jumps, float duration)
    {
        // Holds no useful value until OnStart stores the node's position, which must happen before
        // the first step uses it.
        var start = Vector2.Zero;
        return To.Value(() => 0f, t =>
        {
            // The fraction of the current jump. With 3 jumps, t = 0.5 gives 1.5 % 1 = 0.5, the
            // middle of the second one. With 0 jumps it stays 0 and the node moves in a straight
            // line.
            float hop = t * jumps % 1;
            // hop * (1 - hop) is at most 1/4, so the factor 4 makes the peak equal to height. From
            // t = 1 on there is no hop, and the node lands on the end.
            node.LocalPosition = Vector2.Lerp(start, end, t) + new Vector2(0, t >= 1 ? 0 : 4 * height * hop * (1 - hop));
        }, 1, duration, node).WithEase(Ease.Linear).OnStart(() => start = node.LocalPosition);
    }

    /// <summary>Follows a path at constant speed, subject to the tween's ease.</summary>
    public static ValueTween<float> Follow(this Node node, Func<Vector2, TweenPath> pathFrom, float duration, bool inWorld = false)
    {
        // Built once and then kept, because the node's position changes with each step and would
        // otherwise shift the path's beginning.
        TweenPath? path = null;
        return To.Value(() => 0f, t =>
        {
            // inWorld must select the same space here and in the assignment below, since the
            // path's points are written back unconverted.
            path ??= pathFrom(inWorld ? node.Position : node.LocalPosition);
            var point = path.At(t);
            if (inWorld) node.Position = point;
            else node.LocalPosition = point;
        }, 1, duration, node);
    }

    /// <summary>
    /// Shared by punches and shakes. The setter overwrites the property with rest plus offset, so
    /// changes made to it by others during the swing are lost.
    /// </summary>
    static ValueTween<float> Swing(Node node, Func<Vector2> get, Action<Vector2> set, Func<float, Vector2> offset, float duration)
    {
        Vector2? rest = null;
        // The first step fixes the rest value, so the property should be at rest by then. The ease
        // is linear because the offset function shapes the movement itself; the default OutQuad
        // would crowd the swings at the beginning.
        return To.Value(() => 0f, t => set((rest ??= get()) + offset(t)), 1, duration, node).WithEase(Ease.Linear);
    }
}
