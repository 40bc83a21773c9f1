/*
 * Shows one variant as an icon button with a glow and passes its taps on through Click. Select and
 * DeSelect both go through Play, which stops the running selection animation first, so that quick
 * changes do not pull the size and glow in two directions. Fly moves a separate copy, and the item
 * itself stays in place.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.content;

namespace minigames.dressup;

/// <summary>An item of clothing on the rail.</summary>
public sealed class DressUpVariantItemPresenter : Component
{
    const float SelectTime = 0.3f, DeSelectTime = 0.15f, SelectedSize = 1.15f;

    /// <summary>Scale on arrival at the character, and height of the flight.</summary>
    const float ArrivalSize = 1.3f, FlightHeight = 90;

    [Bound] Image _icon;
    [Bound] Button _button;
    [Bound] CanvasGroup _glow;
    Sequence? _selection;

    public event Action? Click;

    public DressUpVariantModel Variant { get; private set; } = null!;

    public void Init(DressUpVariantModel variant, Sprite? iconSprite)
    {
        Variant = variant;
        _icon.Sprite = iconSprite;
        // Call Init once for an item: each call adds another handler, and one tap would then raise
        // Click twice.
        _button.Clicked.Add(() => Click.Tell());
    }

    public void Select() => Play(1, SelectedSize, SelectTime);
    public void DeSelect() => Play(0, 1, DeSelectTime);

    /// <summary>Lets a copy of the item fly to the character.</summary>
    public void Fly(Node parent, Vector2 goal, float duration)
    {
        var piece = _icon.Node.Clone(parent);
        piece.Position = _icon.Node.Position;
        // Keeps the size on screen under the new parent: an icon of world scale 1 gets a local
        // scale of 2 if the parent's is 0.5.
        piece.Scale = _icon.Node.WorldScale / parent.WorldScale;
        var (start, end) = (piece.LocalPosition, parent.ToLocal(goal));
        // The added height is 0 at both ends and greatest halfway, where 4 * 90 * 0.5 * 0.5 gives
        // 90. The copy destroys itself on arrival.
        To.Value(() => 0f, share => piece.LocalPosition = Vector2.Lerp(start, end, share) + Vector2.UnitY * (4 * FlightHeight * share * (1 - share)),
            1, duration, piece)
            .WithEase(Ease.InOutQuad).OnComplete(piece.Destroy);
        piece.TweenScale(piece.Scale * ArrivalSize, duration);
        piece.TweenAngle(-360, duration);
    }

    void Play(float glow, float size, float duration)
    {
        _selection?.Kill();
        _selection = new Sequence().WithTarget(this).Insert(0, _glow.TweenAlpha(glow, duration)).Insert(0, Node.TweenScale(size, duration));
    }
}
