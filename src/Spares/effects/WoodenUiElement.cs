using System.Numerics;
using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>
/// Adds a pattern such as wood grain to a picture. The pattern keeps its size when the element is stretched, and its direction when it is mirrored.
/// </summary>
public sealed class WoodenUiElement : Component, IShapeModifier
{
    /// <summary>Share of the pattern per unit.</summary>
    const float Scale = 0.001f;

    /// <summary>A picture with a texture of its own.</summary>
    [Bound] Sprite _pattern;

    [Bound] Vector2 _offset;
    [Bound] Image _image;

    public void Modify(Graphic graphic, Span<Vertex> corners)
    {
        var direction = new Vector2(Node.Scale.X < 0 ? -1 : 1, Node.Scale.Y < 0 ? -1 : 1);
        foreach (ref var corner in corners) corner.Effect = (corner.Position * direction - Node.Rect.Min + _offset) * Scale;
    }

    protected override void OnCreate()
    {
        var material = new Material(nameof(WoodenUiElement), "wood");
        material.Set("_Pattern", _pattern.Texture);
        _image.Material = material;
    }
}
