using System.Numerics;
using engine.scene;

namespace engine.draw;

/// <summary>A rounded hole with a soft edge in the enclosing <see cref="Layer"/>, as large as its node.</summary>
public sealed class SoftHole : Drawable
{
    readonly QuadList _quads = new();
    readonly Material _material = new("soft hole", "soft-hole") { Blend = Blend.Erase };
    [Bound] float _radius = 40, _softness = 30, _opening = 1;

    /// <summary>Of the corners; half the size makes a circle.</summary>
    public float Radius { get => _radius; set => _radius = value; }

    /// <summary>Width of the soft edge, outwards.</summary>
    public float Softness { get => _softness; set => _softness = value; }

    /// <summary>0 is closed, 1 is fully open.</summary>
    public float Opening { get => _opening; set => _opening = value; }

    protected internal override void Draw(DrawList list)
    {
        var size = Node.Size;
        var rect = new Rect(Node.Rect.Min - new Vector2(_softness), size + new Vector2(2 * _softness));
        _material.Set("_Size", new Vector4(size.X / 2, size.Y / 2, Math.Min(_radius, Math.Min(size.X, size.Y) / 2), Math.Max(_softness, 1)));
        SpriteShape.Build(_quads, null, rect, SpriteMode.Simple, SpriteFill.Full);
        foreach (ref var corner in _quads.Corners)
        {
            corner.Color = Color.White.WithAlpha(_opening).Pack();
            corner.Effect = corner.Position - rect.Center;
        }
        list.Material = _material;
        list.AddQuads(_quads.Corners, Texture.White);
    }
}
