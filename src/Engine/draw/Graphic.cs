using System.Numerics;
using engine.scene;

namespace engine.draw;

/// <summary>Changes the corners of a graphic on the same node whenever they are rebuilt.</summary>
public interface IShapeModifier
{
    void Modify(Graphic graphic, Span<Vertex> corners);
}

/// <summary>A drawable with a colour and a material. Its corners are kept until something about it changes.</summary>
public abstract class Graphic : Drawable, IColored
{
    readonly QuadList _quads = new();
    [Bound] Color _color = Color.White;
    [Bound] Color? _lowerColor;
    [Bound] Material? _material;
    Material? _ownMaterial;
    bool _isStale = true;
    Rect _builtFor;
    int _materialVersion;

    public Color Color { get => _color; set => Set(ref _color, value); }

    public float Alpha { get => _color.A; set => Color = _color.WithAlpha(value); }

    /// <summary>The colour at the lower edge, if it differs from the upper one.</summary>
    public Color? LowerColor { get => _lowerColor; set => Set(ref _lowerColor, value); }

    /// <summary>Shared with all graphics that use the same; null for the default.</summary>
    public Material? Material { get => _material; set => Set(ref _material, value); }

    /// <summary>A material that only this graphic uses, copied from the current one on first use.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (_ownMaterial == null || _ownMaterial != _material) Material = _ownMaterial = (_material ?? new Material("plain")).Copy();
            return _ownMaterial;
        }
    }

    /// <summary>Rebuilds the corners before the next drawing.</summary>
    public void MarkStale() => _isStale = true;

    /// <summary>The rectangle to fill, in the node's own space.</summary>
    protected abstract Rect Area { get; }

    protected abstract Texture Texture { get; }

    /// <summary>Adds corners with their positions and texture coordinates. Colour and look are added afterwards.</summary>
    protected abstract void Build(QuadList quads, Rect area);

    /// <summary>Sets a value that the corners depend on.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkStale();
    }

    protected internal override void Draw(DrawList list)
    {
        var area = Area;
        if (_isStale || area != _builtFor || _material != null && _material.Version != _materialVersion) Rebuild(area);
        list.Material = _material;
        list.AddQuads(_quads.Corners, Texture);
    }

    void Rebuild(Rect area)
    {
        _isStale = false;
        _builtFor = area;
        _materialVersion = _material?.Version ?? 0;
        _quads.Clear();
        Build(_quads, area);
        var corners = _quads.Corners;
        Paint(corners, area);
        var look = new Look(_material);
        look.Apply(corners, area);
        foreach (var component in Node.ComponentList)
            if (component is IShapeModifier modifier && component.Enabled) modifier.Modify(this, corners);
        look.AddOutline(_quads);
    }

    void Paint(Span<Vertex> corners, Rect area)
    {
        uint color = _color.Pack();
        bool hasOwnShader = _material != null && _material.Shader != Material.Common;
        foreach (ref var corner in corners)
        {
            var share = (corner.Position - area.Min) / Vector2.Max(area.Size, new Vector2(0.001f));
            corner.Color = _lowerColor is { } lower ? Color.Lerp(lower, _color, share.Y).Pack() : color;
            corner.Effect = hasOwnShader ? share : default;
        }
    }
}
