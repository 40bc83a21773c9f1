/*
 * Builds the sequences that show and hide a window with decorations. On showing, the whole view
 * fades in while each picture flies, fades and grows into the place and scale it has in the
 * layout. On hiding, only the view's alpha changes.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using views;

namespace sales;

/// <summary>The opening animation of holiday offers, with decorations that fly in from both sides and from above.</summary>
public sealed class IndependenceDayOfferAnim : BaseView
{
    const float Distance = 750, FlyTime = 0.2f, FadeTime = 0.3f, StartScale = 0.01f;

    [Bound] CanvasGroup _canvasGroup;
    [Bound] List<Image> _leftElements, _rightElements, _topElements;

    public override Sequence GetShowSequence()
    {
        var coming = new Sequence().Insert(0, _canvasGroup.TweenAlpha(1, FadeTime).From(0));
        foreach (var picture in _leftElements) Add(picture, static place => place with { X = -Distance });
        foreach (var picture in _rightElements) Add(picture, static place => place with { X = Distance });
        foreach (var picture in _topElements) Add(picture, static place => place with { Y = Distance });
        return coming;

        void Add(Image picture, Func<Vector2, Vector2> findStart)
        {
            var node = picture.Node;
            // The start replaces one coordinate and keeps the other: a left picture placed at
            // (120, 40) flies in from (-750, 40). Its current position is the target, so it must
            // be at rest when this is built.
            coming.Insert(0, node.TweenAnchored(node.AnchoredPosition, FlyTime).From(findStart(node.AnchoredPosition)))
                .Insert(0, picture.TweenAlpha(1, FadeTime).From(0))
                .Insert(0, node.TweenScale(node.Scale, FadeTime).From(node.Scale * StartScale).WithEase(Ease.OutBack));
        }
    }

    public override Sequence GetHideSequence() => new Sequence().Insert(0, _canvasGroup.TweenAlpha(0, FadeTime));
}
