using System.Numerics;

namespace engine.scene;

/// <summary>
/// Position and size of a node. Interface and world use the same rectangle: anchors (shares of the parent's rectangle), a pivot, a distance from the
/// anchors and a size; y points up. Objects of the world have parents without a size.
/// </summary>
public sealed partial class Node
{
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    Vector2 _anchorMin = Middle, _anchorMax = Middle, _pivot = Middle, _anchored, _sizeDelta, _scale = Vector2.One, _tilt;
    float _angle, _z;

    bool _isStale = true;
    Vector2 _size, _anchorPoint;
    Matrix3x2 _world;
    float _worldZ;

    /// <summary>Lower left anchor, as a share of the parent's rectangle.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Change(ref _anchorMin, value); }

    /// <summary>Upper right anchor. If it differs from <see cref="AnchorMin"/>, the node stretches with its parent.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => Change(ref _anchorMax, value); }

    /// <summary>The point of the node's own rectangle that its position, rotation and scale refer to.</summary>
    public Vector2 Pivot { get => _pivot; set => Change(ref _pivot, value); }

    /// <summary>Distance of the pivot from the anchors.</summary>
    public Vector2 AnchoredPosition { get => _anchored; set => Change(ref _anchored, value); }

    /// <summary>The size in addition to the stretch between the anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Change(ref _sizeDelta, value); }

    public Vector2 Scale { get => _scale; set => Change(ref _scale, value); }

    /// <summary>Rotation around the z axis in degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => _angle;
        set
        {
            if (_angle == value) return;
            _angle = value;
            MarkMoved();
        }
    }

    /// <summary>Rotation around the x and y axes in degrees, for example to flip a card.</summary>
    public Vector2 Tilt { get => _tilt; set => Change(ref _tilt, value); }

    /// <summary>Depth relative to the parent. In the world, smaller values are closer to the player.</summary>
    public float Z
    {
        get => _z;
        set
        {
            if (_z == value) return;
            _z = value;
            MarkMoved();
        }
    }

    public Vector2 Size
    {
        get
        {
            Resolve();
            return _size;
        }
        set => SizeDelta = value - (Parent?.Size ?? Vector2.Zero) * (_anchorMax - _anchorMin);
    }

    /// <summary>The node's rectangle in its own space, around the pivot.</summary>
    public Rect Rect => new(-_pivot * Size, Size);

    /// <summary>Position of the pivot relative to the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get
        {
            Resolve();
            return _anchorPoint + _anchored;
        }
        set
        {
            Resolve();
            AnchoredPosition = value - _anchorPoint;
        }
    }

    public Vector2 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public float WorldZ
    {
        get
        {
            Resolve();
            return _worldZ;
        }
    }

    public Matrix3x2 World
    {
        get
        {
            Resolve();
            return _world;
        }
    }

    /// <summary>Size of one unit of this node in the world, ignoring mirroring.</summary>
    public Vector2 WorldScale
    {
        get
        {
            var world = World;
            return new Vector2(MathF.Sqrt(world.M11 * world.M11 + world.M12 * world.M12),
                MathF.Sqrt(world.M21 * world.M21 + world.M22 * world.M22));
        }
    }

    public float WorldAngle => float.RadiansToDegrees(MathF.Atan2(World.M12, World.M11));

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>Converts a world point to this node's space; the origin if the node's scale is 0.</summary>
    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    /// <summary>Whether a world point is inside the node's rectangle, or at most the margin away from it.</summary>
    public bool Contains(Vector2 world, float margin = 0)
    {
        Resolve();
        Vector2 local;
        if (_world.M12 == 0 && _world.M21 == 0)
        {
            if (_world.M11 == 0 || _world.M22 == 0) return false;
            local = (world - _world.Translation) / new Vector2(_world.M11, _world.M22);
        }
        else if (Matrix3x2.Invert(_world, out var inverse)) local = Vector2.Transform(world, inverse);
        else return false;
        return Rect.Grow(margin).Contains(local);
    }

    /// <summary>Stretches the node over its whole parent, with the given margins.</summary>
    public void Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SizeDelta = new Vector2(-left - right, -bottom - top);
        AnchoredPosition = new Vector2(left, bottom) + SizeDelta * _pivot;
    }

    /// <summary>Creates a node with the same name, position and switch, but without parent, children and components.</summary>
    internal Node CopyPlace() => new(Name)
    {
        _activeSelf = _activeSelf,
        _anchorMin = _anchorMin,
        _anchorMax = _anchorMax,
        _pivot = _pivot,
        _anchored = _anchored,
        _sizeDelta = _sizeDelta,
        _scale = _scale,
        _tilt = _tilt,
        _angle = _angle,
        _z = _z,
    };

    (Matrix3x2 World, Vector2 Size) GetWorldPlace() => (World, Size);

    void SetWorldPlace((Matrix3x2 World, Vector2 Size) place)
    {
        var relative = place.World;
        if (Parent != null && Matrix3x2.Invert(Parent.World, out var inverse)) relative *= inverse;
        float width = MathF.Sqrt(relative.M11 * relative.M11 + relative.M12 * relative.M12);
        Scale = width == 0 ? Vector2.Zero : new Vector2(width, relative.GetDeterminant() / width);
        Angle = float.RadiansToDegrees(MathF.Atan2(relative.M12, relative.M11));
        Tilt = Vector2.Zero;
        Size = place.Size;
        LocalPosition = relative.Translation;
    }

    Matrix3x2 Turn()
    {
        var scale = _scale;
        if (_tilt != Vector2.Zero)
            scale *= new Vector2(MathF.Cos(float.DegreesToRadians(_tilt.Y)), MathF.Cos(float.DegreesToRadians(_tilt.X)));
        return _angle == 0
            ? Matrix3x2.CreateScale(scale)
            : Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(_angle));
    }

    void Resolve()
    {
        if (!_isStale) return;
        var parentSize = Vector2.Zero;
        var parentPivot = Middle;
        if (Parent != null)
        {
            Parent.Resolve();
            parentSize = Parent._size;
            parentPivot = Parent._pivot;
        }
        _size = parentSize * (_anchorMax - _anchorMin) + _sizeDelta;
        _anchorPoint = parentSize * (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parentPivot);
        _world = Turn();
        _world.Translation = _anchorPoint + _anchored;
        _worldZ = _z;
        if (Parent != null)
        {
            _world *= Parent._world;
            _worldZ += Parent._worldZ;
        }
        _isStale = false;
    }

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        MarkMoved();
    }

    /// <summary>Everything below an outdated node is outdated, too, so this stops at the first one that already is.</summary>
    void MarkMoved()
    {
        if (_isStale) return;
        _isStale = true;
        foreach (var child in _children) child.MarkMoved();
    }
}
