/*
 * Starts a single delayed tween along a curve in the first frame and reports its end through an
 * event.
 */
using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;

namespace spares.effects;

/// <summary>Moves its element once along a curve through several points.</summary>
public sealed class UiPathComponent : Component
{
    [Bound] Vector2[] _pathPoints;
    [Bound] float _duration = 1, _delay;
    [Bound] Ease _ease = Ease.OutQuad;

    public event Action? ActionOnCompleted;

    /// <summary>
    /// The curve begins at the start passed in by the tween, so the bound points need not include
    /// it.
    /// </summary>
    protected override void OnFirstFrame() =>
        Node.Follow(start => TweenPath.Through(start, _pathPoints), _duration).After(_delay).WithEase(_ease).OnComplete(() => ActionOnCompleted.Tell());
}
