using engine.scene;
using engine.tweens;
using views;

namespace sales;

/// <summary>How the first offer to a new player opens: the header, its stars, the arrow and the price tags come one after the other.</summary>
public sealed class StarterPackSaleAnimationsController : BaseViewCoreController
{
    const float HeaderStart = 0.5f, ArrowStart = 1, TagsStart = 1.8f, PopTime = 0.35f;

    [Bound] Node _header, _headerStars, _arrow;

    /// <summary>A price tag for each of both packs. What was bought has none.</summary>
    [Bound] Node _tablet, _tablet2;

    public void Init(IReadOnlyList<bool> isTaken)
    {
        var coming = new Sequence().WithTarget(this);
        Show(_header, HeaderStart);
        Show(_headerStars, HeaderStart);
        Show(_arrow, ArrowStart);
        if (!isTaken[0]) Show(_tablet, TagsStart);
        if (!isTaken[1]) Show(_tablet2, TagsStart);

        void Show(Node part, float start) =>
            coming.InsertCall(start, () => part.ActiveSelf = true).Insert(start, part.TweenScale(part.Scale, PopTime).From(default).WithEase(Ease.OutBack));
    }

    protected override void OnCreate()
    {
        foreach (var part in new[] { _header, _headerStars, _arrow, _tablet, _tablet2 }) part.ActiveSelf = false;
    }
}
