/*
 * Adds itself to the current renderer's masks while enabled, and puts its sprite's quads into a
 * draw list at its node's place when asked to.
 */
using engine.scene;

namespace engine.draw;

/// <summary>A sprite that hides or reveals the <see cref="WorldSprite"/>s that react to masks, optionally only within a range of sorting orders.</summary>
public sealed class SpriteMask : Component
{
    readonly QuadList _quads = new();
    [Bound] Sprite? _sprite;
    [Bound] int _backOrder = int.MinValue, _frontOrder = int.MaxValue;

    public Sprite? Sprite { get => _sprite; set => _sprite = value; }
    public int BackOrder { get => _backOrder; set => _backOrder = value; }
    public int FrontOrder { get => _frontOrder; set => _frontOrder = value; }

    /// <summary>
    /// Both ends belong to the range, so the initial values cover every order.
    /// </summary>
    internal bool Covers(int order) => order >= _backOrder && order <= _frontOrder;

    internal void Draw(DrawList list)
    {
        if (_sprite == null) return;
        // The pivot lands on the node's position: a sprite of 100 x 60 with its pivot at (0.5,
        // 0.5) reaches from (-50, -30) to (50, 30).
        SpriteShape.Build(_quads, _sprite, new Rect(-_sprite.Size * _sprite.Pivot, _sprite.Size), SpriteMode.Simple, SpriteFill.Full);
        list.Place = Node.World;
        list.AddQuads(_quads.Corners, _sprite.Texture);
    }

    protected internal override void OnEnable() => Engine.Current.Renderer.Masks.Add(this);
    protected internal override void OnDisable() => Engine.Current.Renderer.Masks.Remove(this);
}
