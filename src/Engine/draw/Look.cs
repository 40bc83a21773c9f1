using System.Numerics;

namespace engine.draw;

/// <summary>
/// What a material of the common shader does to a picture. It is stored in the vertices, so materials cost no draw calls. Properties:
/// <c>_EffectAmount</c> greys, <c>_Highlight</c> whitens, <c>_Overlay</c> adds a colour, <c>_Additive</c> lightens the background; <c>_Shadowless</c>
/// fades half-transparent parts, such as the shadow of a house; <c>_FlarePosition</c> moves a shine of <c>_FlareColor</c> across, <c>_Width</c> wide,
/// at <c>_Angle</c> degrees; <c>_OutlineWidth</c> units of <c>_OutlineColor</c> surround the shape.
/// </summary>
readonly struct Look
{
    const int OutlineCopies = 12;

    readonly byte _grey, _additive;
    readonly uint _overlay, _shine;
    readonly float _shinePosition, _shineWidth, _shineAngle, _outlineWidth, _shadowless;
    readonly Color _outlineColor;

    public Look(Material? material)
    {
        if (material is not { Shader: Material.Common }) return;
        _grey = ToByte(material.GetFloat("_EffectAmount"));
        _additive = ToByte(material.GetFloat("_Additive"));
        _shadowless = material.GetFloat("_Shadowless");
        float highlight = material.GetFloat("_Highlight");
        _overlay = (highlight > 0 ? Color.White.WithAlpha(highlight) : material.GetColor("_Overlay")).Pack();
        _outlineWidth = material.GetFloat("_OutlineWidth");
        _outlineColor = material.GetColor("_OutlineColor");
        _shineWidth = material.GetFloat("_Width", 0.1f);
        _shinePosition = material.GetFloat("_FlarePosition");
        if (_shineWidth <= 0 || _shinePosition <= 0 || _shinePosition >= 1) return;
        _shine = (material.Has("_FlareColor") ? material.GetColor("_FlareColor") : Color.White).Pack();
        _shineAngle = float.DegreesToRadians(material.GetFloat("_Angle", 60));
    }

    public void Apply(Span<Vertex> corners, Rect rect)
    {
        foreach (ref var corner in corners)
        {
            corner.Grey = _grey;
            corner.Additive = _additive;
            corner.Overlay = _overlay;
            corner.Shine = _shine;
            if (_shadowless > 0) corner.Effect.Y = _shadowless;
        }
        if (_shine == 0) return;
        var (sin, cos) = MathF.SinCos(_shineAngle);
        var across = new Vector2(sin, -cos);
        float extent = MathF.Abs(across.X) * rect.Width + MathF.Abs(across.Y) * rect.Height;
        // The sweep starts and ends outside the picture.
        float middle = float.Lerp(-_shineWidth / 2, 1 + _shineWidth / 2, _shinePosition);
        foreach (ref var corner in corners)
        {
            float place = Vector2.Dot(corner.Position - rect.Center, across) / extent + 0.5f;
            corner.Effect = new Vector2((place - middle) * 2 / _shineWidth, _shadowless);
        }
    }

    /// <summary>Adds silhouettes of one colour behind the picture, shifted to all sides.</summary>
    public void AddOutline(QuadList quads)
    {
        if (_outlineWidth <= 0 || quads.Corners.Length == 0) return;
        int count = quads.Corners.Length;
        for (int i = 0; i < count / 4 * OutlineCopies; i++) quads.Add();
        var all = quads.Corners;
        var picture = all[^count..];
        all[..count].CopyTo(picture);
        for (int copy = 0; copy < OutlineCopies; copy++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * copy / OutlineCopies);
            var silhouette = all.Slice(copy * count, count);
            picture.CopyTo(silhouette);
            foreach (ref var corner in silhouette)
            {
                corner.Position += new Vector2(cos, sin) * _outlineWidth;
                corner.Overlay = _outlineColor.WithAlpha(1).Pack();
                corner.Color = _outlineColor.WithAlpha(Thin(_outlineColor.A * (corner.Color >> 24) / 255)).Pack();
                corner.Shine = 0;
            }
        }
    }

    /// <summary>The opacity of one silhouette at which all of them together have the given opacity.</summary>
    static float Thin(float cover) => 1 - MathF.Pow(1 - Math.Min(cover, 1), 1f / OutlineCopies);

    static byte ToByte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
