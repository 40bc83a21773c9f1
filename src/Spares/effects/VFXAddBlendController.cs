using engine;
using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Controls an effect between covering and lightening the background. Its material needs the shader "add-blend".</summary>
public sealed class VFXAddBlendController : Component, IShapeModifier
{
    /// <summary>The greatest power.</summary>
    const float Powers = 15;

    [Bound] Color _color = Color.White;

    /// <summary>Brightness up to which the picture is invisible, from 0 to 1.</summary>
    [Bound] float _rampValue;

    /// <summary>Higher values leave only the brightest parts.</summary>
    [Bound] float _power = 1;

    /// <summary>From 0 (covers the background) to 1 (only lightens it).</summary>
    [Bound] float _addBlendValue;

    [Bound] Image _image;

    public void Modify(Graphic graphic, Span<Vertex> corners)
    {
        foreach (ref var corner in corners)
        {
            corner.Color = _color.Pack();
            corner.Effect = new(_rampValue, _power / Powers);
            corner.Additive = (byte)(Math.Clamp(_addBlendValue, 0, 1) * 255);
        }
    }

    // Animations change the values directly.
    protected override void OnLateUpdate() => _image.MarkStale();
}
