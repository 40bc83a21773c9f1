using System.Numerics;
using engine.draw;
using engine.scene;

namespace views.colors;

/// <summary>
/// Colours a picture with a strip of its material's palette, so that one picture is enough for windows of all colours. The material needs the shader
/// "palette".
/// </summary>
public sealed class UiShaderHelper : Component, IShapeModifier
{
    Material? _palette;

    /// <summary>Number of the strip, starting with 1; other numbers keep the picture's own colours.</summary>
    [field: Bound] public int Color { get; set { field = value; Refresh(); } }

    /// <summary>Number of strips in the palette.</summary>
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
