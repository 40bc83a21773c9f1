using System.Numerics;
using engine.draw;
using engine.scene;

namespace views.colors;

/// <summary>
/// Colours the picture of its element from a strip of its material's palette, so that one picture serves windows of all colours.
/// The material has the shader "palette".
/// </summary>
public sealed class UiShaderHelper : Component, IShapeModifier
{
    Material? _palette;

    /// <summary>The strip, counted from 1; another number shows the picture in its own colours.</summary>
    [field: Bound] public int Color { get; set { field = value; Refresh(); } }

    /// <summary>How many strips the palette has.</summary>
    [field: Bound] public int MaxColor { get; set; } = 5;

    public void Modify(Graphic graphic, Span<Vertex> corners)
    {
        var strip = new Vector2((Color - 0.5f) / MaxColor);
        if (Color > 0 && Color <= MaxColor)
            foreach (ref var corner in corners) corner.Effect = strip;
    }

    protected override void OnCreate() => Refresh();

    void Refresh()
    {
        if (Node?.Get<Graphic>() is not { } graphic) return;
        _palette ??= graphic.Material;
        graphic.Material = Color > 0 && Color <= MaxColor ? _palette : null;
        graphic.MarkStale();
    }
}
