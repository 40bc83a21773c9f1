/*
 * Shows a chest that pops up and lets one to three boosters rise out of it. HandleArguments
 * chooses the places, fills the images and plays the opening, and the nodes it used can be read
 * from AvailableBoosters in the order of the boosters. DestroyBoostersVisual takes away the
 * pictures but not the chest, which shrinks in the hide animation.
 */
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using views;
using BoosterType = model.content.boosters.TYPE;

namespace ui.level;

/// <summary>The chest beside the board out of which boosters fly.</summary>
public sealed class Match3ChestBoostersPanelController : BaseUIController<List<BoosterType>>
{
    public const int MaxBoostersCount = 3;

    /// <summary>By then the boosters can be seen.</summary>
    public const float BoostersAnimationEndTime = 1.25f;

    const float OpeningTime = 0.75f;

    [Bound] Node _chest;
    [Bound] CanvasGroup _boostersGroup;
    [Bound] List<Image> _boosterImages;
    [Bound] Dictionary<BoosterType, Sprite> _boosterSprites;
    readonly List<Node> _activeBoosterObjects = [];

    /// <summary>The order in which three boosters lie in the chest.</summary>
    public static IReadOnlyList<BoosterType> TripleBoostersOrder { get; } = [BoosterType.BOOSTER_1, BoosterType.BOOSTER_3, BoosterType.BOOSTER_2];

    /// <summary>Their pictures, one for each booster.</summary>
    public IReadOnlyList<Node> AvailableBoosters => _activeBoosterObjects;

    public void DestroyBoostersVisual()
    {
        // Hidden images go too, so this comes last: HandleArguments cannot fill them any more.
        foreach (var image in _boosterImages) image.Node.Destroy();
    }

    protected override void HandleArguments(List<BoosterType>? argument)
    {
        // Three boosters are shown in the fixed order, whatever the list holds, and null counts as
        // an empty list.
        var boosters = argument?.Count == MaxBoostersCount ? TripleBoostersOrder : argument ?? [];
        // A wrong count is only logged. It gets no places below, so the chest opens with nothing
        // in it.
        if (boosters.Count is 0 or > MaxBoostersCount) Log.Error($"Wrong boosters count {boosters.Count} in SetBoostersVisual. {string.Join(", ", boosters)}");
        // One lies in the middle, two at the sides.
        int[] places = boosters.Count switch { 1 => [1], 2 => [0, 2], MaxBoostersCount => [0, 1, 2], _ => [] };
        foreach (var image in _boosterImages) image.Node.ActiveSelf = false;
        for (int i = 0; i < places.Length; i++)
        {
            var image = _boosterImages[places[i]];
            // With two boosters the second one goes into image 2, and image 1 in the middle stays
            // hidden.
            image.Sprite = _boosterSprites[boosters[i]];
            image.Node.ActiveSelf = true;
            _activeBoosterObjects.Add(image.Node);
        }
        _boostersGroup.Alpha = 0;
        // The resting height is read before the tween moves the group. The pictures start 120
        // lower and rise from 0.75 s to 1.25 s, unseen until the chest opens.
        var group = _boostersGroup.Node;
        new Sequence().WithTarget(Node)
            .Insert(0, _chest.TweenScale(1, 0.4f).From(System.Numerics.Vector2.Zero).WithEase(Ease.OutBack))
            .Insert(0.55, _chest.PunchScale(new System.Numerics.Vector2(0.2f, -0.2f), 0.3f))
            .Insert(OpeningTime, _boostersGroup.TweenAlpha(1, 0.1f))
            .Insert(OpeningTime, group.TweenAnchoredY(group.AnchoredPosition.Y, BoostersAnimationEndTime - OpeningTime).From(group.AnchoredPosition.Y - 120).WithEase(Ease.OutBack));
    }

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, _chest.TweenScale(0, 0.2f).WithEase(Ease.InBack));
}
