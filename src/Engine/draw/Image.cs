using System.Numerics;
using engine.scene;

namespace engine.draw;

/// <summary>A sprite stretched over its node's rectangle; without a sprite, a plain area of colour.</summary>
public sealed class Image : Graphic
{
    [Bound] Sprite? _sprite;
    [Bound] SpriteMode _mode;
    [Bound] SpriteFill _fill = SpriteFill.Full;
    [Bound] bool _keepsAspect, _covers;
    Sprite? _overrideSprite;

    public Sprite? Sprite { get => _sprite; set => Set(ref _sprite, value); }

    /// <summary>Shown instead of the sprite if set, for example for a button's state.</summary>
    public Sprite? OverrideSprite { get => _overrideSprite; set => Set(ref _overrideSprite, value); }

    public Sprite? ShownSprite => _overrideSprite ?? _sprite;

    public SpriteMode Mode { get => _mode; set => Set(ref _mode, value); }

    public SpriteFill Fill { get => _fill; set => Set(ref _fill, value); }

    public float FillAmount { get => _fill.Amount; set => Fill = _fill with { Amount = value }; }

    /// <summary>Fits the sprite into the rectangle instead of distorting it.</summary>
    public bool KeepsAspect { get => _keepsAspect; set => Set(ref _keepsAspect, value); }

    /// <summary>Fills the whole rectangle without distorting the sprite, which may extend beyond it.</summary>
    public bool Covers { get => _covers; set => Set(ref _covers, value); }

    /// <summary>The area that the sprite fills, in the node's own space.</summary>
    public Rect ShownArea => Area;

    /// <summary>Whether it hides everything behind it in this area of the world.</summary>
    internal bool Hides(Rect view)
    {
        if (Color.A < 1 || LowerColor is { A: < 1 } || Material != null || _mode != SpriteMode.Simple || _fill.Amount < 1 || ShownSprite is { IsOpaque: false })
            return false;
        var place = Node.World;
        if (place.M12 != 0 || place.M21 != 0) return false;
        var area = Area;
        var shown = Rect.Around([Vector2.Transform(area.Min, place), Vector2.Transform(area.Max, place)]);
        return shown.Left <= view.Left && shown.Right >= view.Right && shown.Bottom <= view.Bottom && shown.Top >= view.Top;
    }

    /// <summary>Resizes the node to the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (ShownSprite is { } sprite) Node.Size = sprite.Size;
    }

    protected override Texture Texture => ShownSprite?.Texture ?? Texture.White;

    protected override Rect Area
    {
        get
        {
            var rect = Node.Rect;
            if (!_keepsAspect && !_covers || ShownSprite is not { } sprite) return rect;
            var scale = rect.Size / sprite.Size;
            var size = sprite.Size * (_covers ? Math.Max(scale.X, scale.Y) : Math.Min(scale.X, scale.Y));
            return new Rect(rect.Center - size / 2, size);
        }
    }

    protected override void Build(QuadList quads, Rect area) => SpriteShape.Build(quads, ShownSprite, area, _mode, _fill);
}
