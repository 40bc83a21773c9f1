using engine.scene;

namespace match3.view.effects;

/// <summary>The four beams of a big cross.</summary>
public sealed class CrossVFXController : Component
{
    [Flags]
    public enum Direction
    {
        None = 0,
        Up = 1,
        Right = 2,
        Down = 4,
        Left = 8,
        All = 15,
    }

    [Bound] Node _up, _right, _down, _left;

    /// <summary>Shows only the beams that have cells in their direction.</summary>
    public void SetDirection(Direction direction)
    {
        _up.ActiveSelf = direction.HasFlag(Direction.Up);
        _right.ActiveSelf = direction.HasFlag(Direction.Right);
        _down.ActiveSelf = direction.HasFlag(Direction.Down);
        _left.ActiveSelf = direction.HasFlag(Direction.Left);
    }
}
