/*
 * Plays one timeline from a list of boosters: HandleArguments places the pictures, drops the
 * chest, raises the pictures out of it and finally shrinks the chest away. The pictures share one
 * group, which HideChest moves to the canvas so that they stay when the chest goes. From then on
 * the panel must destroy the group itself. The caller takes the pictures from AvailableBoosters
 * and can skip the wait with Hurry.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.tweens;
using engine.ui;
using match3.control;
using views;
using BoosterType = model.content.boosters.TYPE;

namespace level.panels;

/// <summary>A chest lands on the board, opens, and leaves its boosters behind. The caller lets them fly on.</summary>
public sealed class Match3ChestBoostersPanelController : BaseUIController<List<BoosterType>>
{
    public const int MaxBoostersCount = 3;

    /// <summary>Seconds until the boosters are visible.</summary>
    public const float BoostersAnimationEndTime = BoostersStartTime + 0.5f;

    /// <summary>
    /// Seconds from the start of the whole timeline. Landing is the end of the fall, 0.475 + 0.1,
    /// and the chest leaves at 1.35, just after the boosters have settled at 1.25.
    /// </summary>
    const float LandingTime = 0.575f, OpeningTime = 0.625f, BoostersStartTime = 0.75f, ChestHideTime = 1.35f;

    [Bound] SkeletonView _animation;
    [Bound] CanvasGroup _boostersGroup;
    [Bound] List<Image> _boosterImages;
    [Bound] Node _chestFallingVFX;

    /// <summary>The second set is for golden crystal balls.</summary>
    [Bound] Dictionary<BoosterType, Sprite> _boosterSprites, _additionalBoosterSprites;

    /// <summary>
    /// Filled from left to right, in the order of the boosters shown.
    /// </summary>
    readonly List<Node> _activeBoosterObjects = [];
    Sequence? _opening;

    /// <summary>The order of three boosters in the chest.</summary>
    public static IReadOnlyList<BoosterType> TripleBoostersOrder { get; } = [BoosterType.BOOSTER_1, BoosterType.BOOSTER_3, BoosterType.BOOSTER_2];

    /// <summary>Their pictures, one for each booster.</summary>
    public IReadOnlyList<Node> AvailableBoosters => _activeBoosterObjects;

    /// <summary>Shows the boosters at once.</summary>
    public void Hurry() => _opening?.Complete();

    /// <summary>
    /// Destroys the unused pictures as well. AvailableBoosters is not cleared, so its nodes must
    /// not be used afterwards.
    /// </summary>
    public void DestroyBoostersVisual()
    {
        foreach (var image in _boosterImages) image.Node.Destroy();
    }

    protected override void HandleArguments(List<BoosterType>? argument)
    {
        var boosters = argument ?? [];
        ShowBoosters(boosters);
        // An empty list or one of more than three boosters has no places; it is logged and no
        // chest is played.
        if (_activeBoosterObjects.Count == 0) return;
        // The animation names contain the number of boosters: two use Chest_2_idle while falling
        // and Chest_2 to open.
        _animation.State.Set(0, $"Chest_{boosters.Count}_idle", loops: true);
        _opening = new Sequence().WithTarget(Node)
            .Insert(0, DropChest($"Chest_{boosters.Count}"))
            .Insert(BoostersStartTime, RaiseBoosters())
            .InsertCall(ChestHideTime, HideChest);
    }

    /// <summary>The pictures are no longer children of the panel, and would outlive it.</summary>
    protected override void OnDestroy() => _boostersGroup.Node.Destroy();

    void ShowBoosters(IReadOnlyList<BoosterType> boosters)
    {
        _boostersGroup.Alpha = 0;
        // One is in the middle, two at the sides.
        int[] places = boosters.Count switch { 1 => [1], 2 => [0, 2], MaxBoostersCount => [0, 1, 2], _ => [] };
        if (places.Length == 0) Log.Error($"Wrong boosters count {boosters.Count} in SetBoostersVisual. {string.Join(", ", boosters)}");
        // Three boosters are shown in this fixed order, whatever order or types the caller passed.
        if (boosters.Count == MaxBoostersCount) boosters = TripleBoostersOrder;
        foreach (var image in _boosterImages) image.Node.ActiveSelf = false;
        for (int i = 0; i < places.Length; i++)
        {
            // Place and booster differ for two: the second booster, index 1, goes to place 2 on
            // the right.
            var image = _boosterImages[places[i]];
            image.Sprite = FindSprite(boosters[i]);
            image.Node.ActiveSelf = true;
            _activeBoosterObjects.Add(image.Node);
        }
        if (boosters.Count != 2) return;
        // Without the middle one, they are closer together.
        _activeBoosterObjects[0].LocalPosition += new Vector2(10.4f, 0);
        // Together the two shifts narrow the gap by 18.4.
        _activeBoosterObjects[1].LocalPosition -= new Vector2(8, 0);
    }

    Sprite? FindSprite(BoosterType booster)
    {
        // Without a board the usual pictures are used, as they are for a booster that has no
        // golden one.
        bool isGolden = SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.LogicController.GoldenMultiActive == true;
        return isGolden && _additionalBoosterSprites.TryGetValue(booster, out var golden) ? golden : _boosterSprites.GetValueOrDefault(booster);
    }

    /// <summary>
    /// The chest flies in along a curve while it grows and turns upright, is stretched as it falls,
    /// flattened on landing, and settles at scale 1.3 while it opens. The tweens of scale and
    /// position follow each other without overlap, so a changed time must keep clear of its
    /// neighbours.
    /// </summary>
    Sequence DropChest(string opening)
    {
        Node.Scale = Vector2.Zero;
        _animation.Alpha = 0;
        return new Sequence()
            .Insert(0,
                Node.Follow(static _ => TweenPath.Through(new Vector2(-250, -85), new Vector2(-80, 145), new Vector2(0, 174.5f)), 0.4f).WithEase(Ease.OutCubic))
            .Insert(0, To.Value(() => _animation.Alpha, alpha => _animation.Alpha = alpha, 1, 0.5f, Node))
            .Insert(0, Node.TweenAngle(0, 0.4f).WithEase(Ease.OutCubic))
            .Insert(0, Node.TweenScale(1.6f, 0.4f).WithEase(Ease.OutQuart))
            .Insert(0.475, Node.TweenScale(new Vector2(1.2f, 1.8f), 0.1f).WithEase(Ease.Linear))
            .Insert(0.475, MoveToHeight(-80, 0.1f))
            .Insert(LandingTime, Node.TweenScale(new Vector2(1.3f, 1), 0.025f).WithEase(Ease.Linear))
            .InsertCall(LandingTime, () => _chestFallingVFX.ActiveSelf = true)
            .InsertCall(OpeningTime, () => _animation.State.Set(0, opening, loops: false))
            .Insert(0.725, Node.TweenScale(1.3f, 0.15f).WithEase(Ease.Linear))
            .Insert(0.725, MoveToHeight(-60, 0.15f));
    }

    /// <summary>
    /// The three steps take 0.325 + 0.125 + 0.05 = 0.5 seconds. BoostersAnimationEndTime relies on
    /// this sum.
    /// </summary>
    Sequence RaiseBoosters()
    {
        var group = _boostersGroup.Node;
        // Read before anything moves, as all heights are offsets from it. The group overshoots by
        // 80, drops back and ends 5 above it.
        var rest = group.LocalPosition;
        group.Scale = Vector2.Zero;
        return new Sequence()
            .Append(_boostersGroup.TweenAlpha(1, 0.275f)).Join(group.TweenLocal(rest + new Vector2(0, 80), 0.325f)).Join(group.TweenScale(1.2f, 0.325f))
            .Append(group.TweenLocal(rest, 0.125f)).Join(group.TweenScale(1, 0.125f))
            .Append(group.TweenLocal(rest + new Vector2(0, 5), 0.05f));
    }

    void HideChest()
    {
        const float time = 0.3f;
        // Has to come before the tweens, or the boosters would shrink and turn with the chest.
        _boostersGroup.Node.SetParent(SystemController.ViewManager.Canvas);
        new Sequence().WithTarget(Node)
            .Insert(0, Node.TweenAngle(20, time))
            .Insert(0, Node.TweenScale(0, time))
            .Insert(0, Node.TweenLocal(Node.LocalPosition + new Vector2(110, -80), time));
    }

    /// <summary>
    /// Also sets the horizontal position to 0, where the flight path ends.
    /// </summary>
    Tween MoveToHeight(float y, float time) => Node.TweenLocal(new Vector2(0, y), time).WithEase(Ease.Linear);
}
