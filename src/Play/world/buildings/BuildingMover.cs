/*
 * Shifts a building by the offset its model lists for the screen's aspect ratio, counted from the
 * position and depth stored in Construct, so that repeated moves do not add up.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using model.content;

namespace world.buildings;

/// <summary>Moves a building on wide screens.</summary>
public sealed class BuildingMover : Component
{
    Vector2 _initPos;
    float _initZ;
    List<RatioOffset> _offsets = [];

    public void Construct(BuildingMoverModel model)
    {
        (_initPos, _initZ) = (Node.LocalPosition, Node.Z);
        _offsets = [.. model.Offsets.OrderByDescending(static offset => offset.MinRatio)];
        Move();
    }

    public void Move()
    {
        // The widest minimum comes first: with minimums 2 and 1.5, an aspect of 1.8 takes the
        // second, and exactly 1.5 takes none.
        var offset = _offsets.Find(static offset => offset.MinRatio < Screen.Aspect)?.Offset ?? Vector3.Zero;
        Node.LocalPosition = _initPos + new Vector2(offset.X, offset.Y);
        Node.Z = _initZ + offset.Z;
    }
}
