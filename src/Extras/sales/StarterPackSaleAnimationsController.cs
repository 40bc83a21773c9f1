using engine.scene;
using engine.tweens;
using views;

namespace sales;

/// <summary>The opening animation of the first offer to new players: the header, its stars, the arrow and the price tags appear one by one.</summary>
public sealed class StarterPackSaleAnimationsController : BaseViewCoreController
{
    const float HeaderStart = 0.5f, ArrowStart = 1, TagsStart = 1.8f, PopTime = 0.35f;

    [Bound] Node _header, _headerStars, _arrow;

    /// <summary>The price tags of the two packs. Hidden for packs that are sold.</summary>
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
