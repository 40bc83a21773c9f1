using System.Numerics;
using engine.scene;

namespace engine.draw;

/// <summary>A sprite in the world, positioned at its node. It has its own size unless another one is set.</summary>
public sealed class WorldSprite : Graphic
{
    [Bound] Sprite? _sprite;
    [Bound] Vector2? _size;
    [Bound] SpriteMode _mode;
    [Bound] bool _flipX;

    public Sprite? Sprite { get => _sprite; set => Set(ref _sprite, value); }

    /// <summary>Null for the sprite's own size.</summary>
    public Vector2? Size { get => _size; set => _size = value; }

    /// <summary>How the sprite fills a different <see cref="Size"/>.</summary>
    public SpriteMode Mode { get => _mode; set => Set(ref _mode, value); }

    public bool FlipX { get => _flipX; set => Set(ref _flipX, value); }

    /// <summary>Whether a point of the world is within the picture's rectangle. A picture without a size contains nothing.</summary>
    public bool Contains(Vector2 world) => Node.WorldScale is { X: > 0, Y: > 0 } && Area.Contains(Node.ToLocal(world));

    protected override Texture Texture => _sprite?.Texture ?? Texture.White;

    protected override Rect Area
    {
        get
        {
            var size = _size ?? _sprite?.Size ?? Vector2.Zero;
            return new Rect(-size * (_sprite?.Pivot ?? new Vector2(0.5f)), size);
        }
    }

    protected override void Build(QuadList quads, Rect area)
    {
        SpriteShape.Build(quads, _sprite, area, _mode, SpriteFill.Full);
        if (!_flipX) return;
        // Mirrored around the pivot, which is the node's position.
        foreach (ref var corner in quads.Corners) corner.Position.X *= -1;
    }
}
