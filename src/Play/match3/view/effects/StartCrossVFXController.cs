using System.Numerics;
using engine.scene;
using engine.tweens;
using match3.model;

namespace match3.view.effects;

/// <summary>A line and a bomb that merge and build up energy.</summary>
public sealed class StartCrossVFXController : Component
{
    [Bound] Node _linear, _bomb;

    /// <param name="way">From the moved piece to the other one.</param>
    /// <param name="orientation">Quarter turns of the line on the board.</param>
    /// <param name="bombToLine">Whether the bomb was moved.</param>
    public void SetData(Vector2 way, uint orientation, bool bombToLine)
    {
        _linear.Angle = orientation <= 3 ? 90 * orientation : 0;
        var (moved, other) = bombToLine ? (_bomb, _linear) : (_linear, _bomb);
        other.LocalPosition = Vector2.Zero;
        moved.LocalPosition = -way;
        moved.TweenLocal(Vector2.Zero, GameFieldConfig.SWAP_TIME).WithEase(Ease.InQuad);
    }
}
