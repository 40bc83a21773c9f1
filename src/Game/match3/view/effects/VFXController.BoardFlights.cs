/*
 * Runs flights over the board as routines that share one course. Each waits for its delay, takes
 * an icon or effect from the pools, starts the movement, waits until it is over and gives
 * everything back. The layer may be disposed of during a wait, so _disposed is checked before the
 * pools are used again. Slide, Hop and the chest boosters hand their movement to a GoalAnimator in
 * _animators, while the other flights use tweens.
 */
using System.Collections;
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using match3.model;
using model.config;
using sound;
using static match3.model.GameFieldChipData;
using static match3.model.GoalData;
using BoosterType = model.content.boosters.TYPE;

namespace match3.view.effects;

/// <summary>Things that fly from one cell to another, or onto the board.</summary>
partial class VFXController
{
    /// <summary>Boosters and what is thrown start and land softly.</summary>
    [Bound] Curve _outInQuadCurve;

    /// <summary>A piece slides onto the mat that collects it.</summary>
    public IEnumerator ShowMatGoalEffect(Vector3 from, Vector3 to, uint color, float delay, float duration) =>
        Slide(() => GetColorIcon(color), from, to, delay, duration, 0.45f);

    /// <summary>A bag of corn slides into the popcorn machine.</summary>
    public IEnumerator ShowPopcornBagFlyEffect(Vector3 from, Vector3 to, float delay, float duration) =>
        Slide(() => _popcornBagSprite, from, to + new Vector3(53, 37, 0), delay, duration, 0.7f);

    /// <summary>A popcorn springs out of the machine, turning over.</summary>
    public IEnumerator ShowPopcornSeedFlyEffect(Vector3 from, Vector3 to, float delay, float duration)
    {
        // How far the jump rises, in board units.
        const float height = 350;
        if (delay > 0) yield return new Pause(delay);
        if (_disposed) yield break;
        var icon = TakeGoalIcon(_popcornSeedSprite, ToFlat(from));
        var trail = Attach(VFX_TYPE.POPCORN_SEED_TRAIL, icon);
        float half = duration / 2;
        // The shadow hangs below the seed, whichever way that is turned.
        icon.Shadow.Node.SetParent(icon.Node, keepWorldPlace: false);
        icon.Shadow.Alpha = 0.25f;
        icon.Node.Scale = new Vector2(0.3f);
        // Picture and shadow get the same turn separately, because the shadow now hangs on the
        // icon's node and no longer on the picture that turns.
        float spin = Engine.Current.Random.Next(2) == 0 ? 360 : -360;
        // The seed grows from 0.3 to full size in the first half and shrinks to 0.7 in the second.
        // Meanwhile the shadow moves away to (100, -300) and back, half the duration each way, so
        // it is furthest off in the middle of the flight.
        new Sequence().WithTarget(icon.Node)
            .Insert(0, icon.Node.Jump(ToFlat(to) + new Vector2(90, -5), height, 1, duration))
            .Insert(0, icon.TransformToRotate.TweenAngle(spin, duration).WithEase(Ease.Linear))
            .Insert(0, icon.Shadow.Node.TweenAngle(spin, duration).WithEase(Ease.Linear))
            .Insert(0, icon.Node.TweenScale(1, half).WithEase(Ease.Linear))
            .Insert(half, icon.Node.TweenScale(0.7f, half).WithEase(Ease.Linear))
            .Insert(0, icon.Shadow.TweenAlpha(0, duration).WithEase(Ease.InQuad))
            .Insert(0, icon.Shadow.Node.TweenLocal(new Vector2(100, -300), half).WithEase(Ease.Linear).Looped(2, yoYo: true));
        yield return new Pause(duration);
        if (_disposed) yield break;
        // The trail is a child of the icon, so it must be taken off before the icon goes back, or
        // it would go into the pool with it.
        Detach(VFX_TYPE.POPCORN_SEED_TRAIL, trail);
        ReturnGoalIconToPool(icon);
    }

    /// <summary>A pendant hops out of its box.</summary>
    public IEnumerator ShowGemSpawnEffect(Vector3 position, Vector3 targetPosition, float delay, float additionalDuration) =>
        Hop(() => _goalIcons.GetValueOrDefault(GOAL_TYPE.PENDANT), VFX_TYPE.GEM_TRAIL, position, targetPosition, delay, additionalDuration);

    /// <summary>A flower hops out of its pot.</summary>
    public IEnumerator ShowFlowerSpawnEffect(Vector3 position, Vector3 targetPosition, float delay, float additionalDuration) =>
        Hop(() => GetColorIcon(FLOWER_COLOR), VFX_TYPE.NONE, position, targetPosition, delay, additionalDuration);

    /// <summary>A key jumps to the chest that it opens.</summary>
    public IEnumerator ShowKeySpawnEffect(Vector3 position, Vector3 targetPosition, float delay, float duration)
    {
        // The stay counts from the start of the jump and not from the landing: with a duration of
        // 1 the key is seen for another half second.
        const float height = 256, stay = 1.5f;
        if (delay > 0) yield return new Pause(delay);
        if (_disposed) yield break;
        var sprite = _specChipIcons.GetValueOrDefault(TYPE.KEY);
        // The icon serves as carrier and shadow only. Its own picture is null and therefore
        // transparent, and the key that is seen is the effect attached below.
        var icon = TakeGoalIcon(null, ToFlat(position));
        icon.SetSprite(null, sprite);
        icon.Shadow.Alpha = 0.25f;
        var key = Attach(VFX_TYPE.KEY, icon);
        icon.Node.Jump(ToFlat(targetPosition), height, 1, duration).WithEase(Ease.InOutQuart);
        new Sequence().WithTarget(icon.Node)
            .Insert(0, icon.Shadow.TweenAlpha(0, duration).WithEase(Ease.InOutQuart))
            .Insert(0, icon.Shadow.Node.TweenLocal(new Vector2(64, -192), duration / 2).WithEase(Ease.InOutQuart));
        yield return new Pause(stay);
        if (_disposed) yield break;
        Detach(VFX_TYPE.KEY, key);
        ReturnGoalIconToPool(icon);
    }

    /// <summary>A booster from the chest beside the board flies onto its cell. The routine ends when it is to stand there.</summary>
    /// <param name="fromPosition">A place in the world.</param>
    /// <param name="boosterObject">Its picture on the chest, which it leaves.</param>
    public IEnumerator ShowChestBoostersFlyVFX(Vector3 fromPosition, Vector3 targetPosition, float delay, float duration, BoosterType boosterType,
        float startScale, float startAngle, int index, Node boosterObject, bool isHorizontal)
    {
        // For the length of landing the icon still stands on the cell after its flight, before the
        // routine ends.
        const float height = 256, landing = 1 / 15f;
        if (delay > 0) yield return new Pause(delay);
        if (_disposed) yield break;
        // Hidden only after the delay, so that the picture on the chest disappears just when the
        // flying one appears.
        boosterObject.ActiveSelf = false;
        var icon = TakeGoalIcon(GetBoosterSprite(boosterType), Vector2.Zero);
        // Replaces the order that TakeGoalIcon chose: of several boosters, the one with the higher
        // index flies in front.
        icon.SetSortingOrder(SORTING_SUB_LAYER.Goal + index);
        // The start is a place in the world but the target one on the board. Setting Position and
        // reading LocalPosition back below brings both into the same coordinates.
        icon.Node.Position = ToFlat(fromPosition);
        var trail = Attach(VFX_TYPE.TRAIL_SB, icon);
        // This booster ignores the angle passed in and keeps 0 or 90 for the whole flight; the
        // others turn from startAngle to 0.
        if (boosterType == BoosterType.BOOSTER_1) startAngle = isHorizontal ? 0 : 90;

        Vector2 from = icon.Node.LocalPosition, to = ToFlat(targetPosition), way = to - from;
        // The more level the way, the higher the arc: straight sideways it bends by the full 256,
        // straight up or down not at all.
        var bend = new Vector2(0, height * MathF.Abs(Normalize(way).X));
        var flight = new GoalAnimator(icon.Node, icon.Shadow, new CubicBezierPath(from, (from + to) / 2 + bend, to), duration)
        {
            IsLocal = true, Ease = _outInQuadCurve, StartScale = startScale, MiddleScale = 2,
            StartAngle = startAngle, EndAngle = boosterType == BoosterType.BOOSTER_1 ? startAngle : 0,
        };
        _animators.Add(flight);
        yield return new Pause(duration + landing);
        if (_disposed) yield break;
        // Marked before the icon goes back to the pool, from where another flight may take it.
        flight.IsComplete = true;
        Detach(VFX_TYPE.TRAIL_SB, trail);
        ReturnGoalIconToPool(icon);
    }

    /// <summary>The second booster flies from its button to the cell and back in a wide curve.</summary>
    public IEnumerator ShowBoomerangVFX(Vector3 position, float delay)
    {
        // The movement lasts for flight, but the effect is given back only after its own duration
        // from the pools.
        const float flight = 1.275f, highest = 192;
        if (delay > 0) yield return new Pause(delay);
        // The panel is looked up before the pool is asked, so no effect is taken out and lost when
        // there is no panel.
        if (_disposed || SystemController.ViewManager.Get<IBoosterButtons>(UiPanel.Match3BoostersPanel) is not { } panel
            || GetFromPool(VFX_TYPE.BOOSTER_2, false) is not { } boomerang) yield break;

        // The button's place is in world coordinates, so the cell is converted to them and the
        // path is followed in the world.
        Vector2 start = panel.GetBoosterButtonCoords(BoosterType.BOOSTER_2), target = Node.ToWorld(ToFlat(position)), way = target - start;
        // A third of the distance, but at most 192: a way of 300 gives 100, and from 576 on it
        // stays at 192.
        var height = Math.Min(way.Length() / 3, highest);
        // It swings through the middle of the screen, where it is seen.
        var side = RightOf(way).Y * target.Y > 0 ? -1 : 1;
        // The turning point lies beyond the cell and well to one side. The path runs from the
        // button through near and far and ends on the cell, which is thus reached from behind.
        var far = target + height * (0.5f * Normalize(way) + 3 * side * RightOf(way));
        var near = (start + far) / 2 + 0.075f * (far - start).Length() * side * RightOf(far - start);
        boomerang.Position = start;
        boomerang.ActiveSelf = true;
        boomerang.Follow(from => TweenPath.Through(from, near, far, target), flight, inWorld: true).WithEase(Ease.OutQuart);
        yield return new Pause(GetDuration(VFX_TYPE.BOOSTER_2));
        ReturnToPool(VFX_TYPE.BOOSTER_2, boomerang);
    }

    /// <summary>A drop of colour that an umbrella sheds.</summary>
    public IEnumerator ShowUmbrellaDropFlyEffect(Vector3 from, Vector3 to, float delay, float duration, uint color)
    {
        const float height = 192;
        // Out of the middle of the umbrella.
        var start = from + new Vector3(GameFieldConfig.GAME_FIELD_CELL_SIZE_HALF, -GameFieldConfig.GAME_FIELD_CELL_SIZE_HALF, 0);
        // Show does the waiting, the disposal check and the return to the pool. The drop must be
        // placed before it jumps, since the jump starts from where it is.
        return Show(VFX_TYPE.UMBRELLA_TRAIL, delay, duration, AudioClipType.None, drop =>
        {
            Place(drop, start);
            drop.Jump(ToFlat(to), height, 1, duration);
            ActivateIn(color, drop);
        });
    }

    /// <summary>Flies an icon in a flat curve and lets it become smaller.</summary>
    IEnumerator Slide(Func<Sprite?> sprite, Vector3 from, Vector3 to, float delay, float duration, float endScale)
    {
        // The sprite comes as a function, so it is looked up only after the delay and not when the
        // routine is created.
        if (delay > 0) yield return new Pause(delay);
        if (_disposed) yield break;
        Vector2 start = ToFlat(from), end = ToFlat(to), way = end - start;
        var icon = TakeGoalIcon(sprite(), start);
        // The control point is a fixed offset from the start, whatever the distance, so a short
        // way looks more curved than a long one.
        var path = new CubicBezierPath(start, start + 127 * Normalize(way) + 128 * RightOf(way), end);
        var flight = new GoalAnimator(icon.Node, icon.Shadow, path, duration) { IsLocal = true, MiddleScale = 1.2f, EndScale = endScale };
        _animators.Add(flight);
        yield return new Pause(duration);
        if (_disposed) yield break;
        flight.IsComplete = true;
        ReturnGoalIconToPool(icon);
    }

    /// <summary>Throws an icon up out of something, large and near, and onto a cell.</summary>
    IEnumerator Hop(Func<Sprite?> sprite, VFX_TYPE trailType, Vector3 from, Vector3 to, float delay, float duration)
    {
        const float bend = 0.35f;
        if (delay > 0) yield return new Pause(delay);
        if (_disposed) yield break;
        Vector2 start = ToFlat(from), end = ToFlat(to);
        var icon = TakeGoalIcon(sprite(), start);
        var trail = Attach(trailType, icon);
        // The middle is raised by 0.35 of the sideways distance: 200 across lifts it by 70, and a
        // vertical hop stays straight.
        var path = new CubicBezierPath(start, (start + end) / 2 + new Vector2(0, bend * MathF.Abs(end.X - start.X)), end);
        var flight = new GoalAnimator(icon.Node, icon.Shadow, path, duration) { IsLocal = true, Ease = _outInQuadCurve, MiddleScale = 2 };
        _animators.Add(flight);
        yield return new Pause(duration);
        if (_disposed) yield break;
        // Played on landing, and not at all if the layer was disposed of during the flight.
        SoundManager.Play(AudioClipType.GoalScore);
        flight.IsComplete = true;
        Detach(trailType, trail);
        ReturnGoalIconToPool(icon);
    }

    /// <summary>Hangs an effect on something that flies.</summary>
    Node? Attach(VFX_TYPE type, GoalIconController icon)
    {
        // Null when the pool has nothing of this type; the icon then flies without it. Otherwise
        // the effect is switched on last, once it sits on the icon.
        if (GetFromPool(type, false) is not { } effect) return null;
        effect.SetParent(icon.Node, keepWorldPlace: false);
        effect.LocalPosition = Vector2.Zero;
        effect.ActiveSelf = true;
        return effect;
    }

    /// <summary>
    /// Takes the result of Attach as it is, so callers needn't check for null. The type must be the
    /// one given to Attach, because it names the pool.
    /// </summary>
    void Detach(VFX_TYPE type, Node? effect)
    {
        if (effect != null) ReturnToPool(type, effect);
    }

    /// <summary>
    /// Null, for another type or a missing picture, makes SetSprite hide the icon, but the flight
    /// still runs its full time.
    /// </summary>
    Sprite? GetBoosterSprite(BoosterType type) => type switch
    {
        BoosterType.BOOSTER_3 when _isGold => _goldMulti,
        BoosterType.BOOSTER_3 => _specChipIcons.GetValueOrDefault(TYPE.MULTI),
        BoosterType.BOOSTER_2 => _specChipIcons.GetValueOrDefault(TYPE.BOMB),
        BoosterType.BOOSTER_1 => _specChipIcons.GetValueOrDefault(TYPE.LINEAR),
        _ => null,
    };

    /// <summary>
    /// Drops Z, as nodes are placed in two dimensions.
    /// </summary>
    static Vector2 ToFlat(Vector3 position) => new(position.X, position.Y);
}
