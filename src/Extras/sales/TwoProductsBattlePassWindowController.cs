using engine.scene;
using engine.tweens;
using engine.ui;

namespace sales;

/// <summary>A sale of the season's stamps. Its title and its cards drop into place.</summary>
public sealed class TwoProductsBattlePassWindowController : TwoProductSaleWindowController
{
    const float Start = 0.1f, RibbonTime = 0.3f, RibbonDrop = 25, CardTime = 0.5f, CardOvershoot = 0.5f;

    /// <summary>How far the first card drops, and how much less each further one, as shares of a card's height.</summary>
    const float FirstDrop = 0.4f, DropStep = 0.25f;

    [Bound] CanvasGroup _ribbon;
    [Bound] CanvasGroup? _closeButton;

    protected override void MakeShowAnimation(Sequence sequence)
    {
        float ribbonY = _ribbon.Node.AnchoredPosition.Y;
        sequence.Insert(Start, _ribbon.TweenAlpha(_ribbon.Alpha, RibbonTime).From(0));
        sequence.Insert(Start, _ribbon.Node.TweenAnchoredY(ribbonY, RibbonTime).From(ribbonY + RibbonDrop).WithEase(Ease.OutBack));
        if (_closeButton != null) sequence.Insert(Start, _closeButton.TweenAlpha(1, RibbonTime).From(0));
        foreach (var (i, card) in SalePresenters.Index())
            sequence.Insert(Start, GetShowAnimation(SalePresenters[0].Node.Size.Y * (FirstDrop - DropStep * i), card));
        base.MakeShowAnimation(sequence);
    }

    static Tween GetShowAnimation(float startY, ProductSalePresenter card) =>
        card.Node.TweenAnchoredY(card.Node.AnchoredPosition.Y, CardTime).From(startY).WithEase(Ease.OutBack, CardOvershoot);
}
