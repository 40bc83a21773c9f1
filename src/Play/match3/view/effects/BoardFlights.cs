/*
 * Runs routines that carry icons from one cell to another. Those that take an icon wait for the
 * delay, test IsOver, start the movement, pause while it plays and give the icon back to the pool.
 * Slide and Hop hand a GoalAnimator to the layer, while the seed, the key and the umbrella drop
 * are moved by tweens. Movement and routine are linked only by time, so the pause has to cover the
 * movement.
 */
using System.Collections;
using System.Numerics;
using engine;
using engine.draw;
using engine.tasks;
using engine.tweens;
using match3.model;
using model.config;
using sound;
using static match3.model.GameFieldChipData;
using static match3.model.GoalData;
using static match3.view.effects.FlightPaths;

namespace match3.view.effects;

/// <summary>Things that fly from one cell to another.</summary>
public sealed class BoardFlights(VFXController layer) : EffectRoutines(layer)
{
    /// <summary>Lets a piece slide onto the mat that collects it.</summary>
    public IEnumerator ShowMatGoalEffect(Vector3 from, Vector3 to, uint color, float delay, float duration) =>
        Slide(() => Icons.GetColorIcon(color), from, to, delay, duration, 0.45f);

    /// <summary>Lets a bag of corn slide into the popcorn machine.</summary>
    public IEnumerator ShowPopcornBagFlyEffect(Vector3 from, Vector3 to, float delay, float duration) =>
        Slide(() => Icons.PopcornBag, from, to + new Vector3(53, 37, 0), delay, duration, 0.7f);

    /// <summary>Lets a popcorn jump out of the machine, spinning.</summary>
    public IEnumerator ShowPopcornSeedFlyEffect(Vector3 from, Vector3 to, float delay, float duration)
    {
        const float height = 350;
        if (delay > 0) yield return new Pause(delay);
        // Tested again after the wait, because the state may have changed meanwhile. No icon has
        // been taken yet, so there is nothing to give back.
        if (IsOver) yield break;
        var icon = Pools.TakeGoalIcon(Icons.PopcornSeed, from.ToFlat());
        var trail = Attach(VFX_TYPE.POPCORN_SEED_TRAIL, icon);
        float half = duration / 2;
        // The shadow stays below the seed at any rotation.
        icon.Shadow.Node.SetParent(icon.Node, keepWorldPlace: false);
        icon.Shadow.Alpha = 0.25f;
        icon.Node.Scale = new Vector2(0.3f);
        float spin = Engine.Current.Random.Next(2) == 0 ? 360 : -360;
        // Tweens inserted at 0 run side by side. With a duration of 1, the seed grows from 0.3 to
        // full size until 0.5 and then shrinks to 0.7. The shadow moves away for the first half
        // and returns in the second, as its two loops of half the length fill the whole jump.
        new Sequence().WithTarget(icon.Node)
            .Insert(0, icon.Node.Jump(to.ToFlat() + new Vector2(90, -5), height, 1, duration))
            .Insert(0, icon.TransformToRotate.TweenAngle(spin, duration).WithEase(Ease.Linear))
            .Insert(0, icon.Shadow.Node.TweenAngle(spin, duration).WithEase(Ease.Linear))
            .Insert(0, icon.Node.TweenScale(1, half).WithEase(Ease.Linear))
            .Insert(half, icon.Node.TweenScale(0.7f, half).WithEase(Ease.Linear))
            .Insert(0, icon.Shadow.TweenAlpha(0, duration).WithEase(Ease.InQuad))
            .Insert(0, icon.Shadow.Node.TweenLocal(new Vector2(100, -300), half).WithEase(Ease.Linear).Looped(2, yoYo: true));
        yield return new Pause(duration);
        if (IsOver) yield break;
        Detach(VFX_TYPE.POPCORN_SEED_TRAIL, trail);
        Pools.GiveBack(icon);
    }

    /// <summary>Lets a pendant jump out of its box.</summary>
    public IEnumerator ShowGemSpawnEffect(Vector3 position, Vector3 targetPosition, float delay, float additionalDuration) =>
        Hop(() => Icons.GetGoalSprite(GOAL_TYPE.PENDANT, 0), VFX_TYPE.GEM_TRAIL, position, targetPosition, delay, additionalDuration);

    /// <summary>Lets a flower jump out of its pot.</summary>
    public IEnumerator ShowFlowerSpawnEffect(Vector3 position, Vector3 targetPosition, float delay, float additionalDuration) =>
        Hop(() => Icons.GetColorIcon(FLOWER_COLOR), VFX_TYPE.NONE, position, targetPosition, delay, additionalDuration);

    /// <summary>Lets a key jump to the chest that it opens.</summary>
    public IEnumerator ShowKeySpawnEffect(Vector3 position, Vector3 targetPosition, float delay, float duration)
    {
        // The stay counts from the start of the jump, not from the landing: a jump of 0.5 seconds
        // leaves the key on the chest for one more. A duration above 1.5 would take the icon away
        // in flight.
        const float height = 256, stay = 1.5f;
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        var sprite = Icons.GetPieceIcon(TYPE.KEY);
        var icon = Pools.TakeGoalIcon(null, position.ToFlat());
        icon.SetSprite(null, sprite);
        icon.Shadow.Alpha = 0.25f;
        var key = Attach(VFX_TYPE.KEY, icon);
        icon.Node.Jump(targetPosition.ToFlat(), height, 1, duration).WithEase(Ease.InOutQuart);
        // Unlike the seed's shadow, this one moves out once, in half the time, and does not
        // return; it fades over the whole jump.
        new Sequence().WithTarget(icon.Node)
            .Insert(0, icon.Shadow.TweenAlpha(0, duration).WithEase(Ease.InOutQuart))
            .Insert(0, icon.Shadow.Node.TweenLocal(new Vector2(64, -192), duration / 2).WithEase(Ease.InOutQuart));
        yield return new Pause(stay);
        if (IsOver) yield break;
        Detach(VFX_TYPE.KEY, key);
        Pools.GiveBack(icon);
    }

    /// <summary>Lets a drop of colour fly out of an umbrella.</summary>
    public IEnumerator ShowUmbrellaDropFlyEffect(Vector3 from, Vector3 to, float delay, float duration, uint color)
    {
        const float height = 192;
        // Starts in the middle of the umbrella.
        var start = from + new Vector3(GameFieldConfig.GAME_FIELD_CELL_SIZE_HALF, -GameFieldConfig.GAME_FIELD_CELL_SIZE_HALF, 0);
        return Show(VFX_TYPE.UMBRELLA_TRAIL, delay, duration, AudioClipType.None, drop =>
        {
            // The drop must be placed before the jump starts, as the jump leads from its current
            // position.
            Place(drop, start);
            drop.Jump(to.ToFlat(), height, 1, duration);
            ActivateIn(color, drop);
        });
    }

    /// <summary>Moves an icon along a flat curve while it shrinks.</summary>
    IEnumerator Slide(Func<Sprite?> sprite, Vector3 from, Vector3 to, float delay, float duration, float endScale)
    {
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        Vector2 start = from.ToFlat(), end = to.ToFlat(), way = end - start;
        // The picture comes from a function, so it is looked up only now, after the delay.
        var icon = Pools.TakeGoalIcon(sprite(), start);
        // The middle point is set off from the start by fixed factors, ahead and to the right, so
        // the bend does not grow with the distance.
        var path = new CubicBezierPath(start, start + 127 * Normalize(way) + 128 * RightOf(way), end);
        var flight = new GoalAnimator(icon.Node, icon.Shadow, path, duration) { IsLocal = true, MiddleScale = 1.2f, EndScale = endScale };
        Layer.Animate(flight);
        yield return new Pause(duration);
        if (IsOver) yield break;
        // Ends the flight before the icon goes back, or the animator could still move an icon that
        // the pool has handed out again.
        flight.IsComplete = true;
        Pools.GiveBack(icon);
    }

    /// <summary>Throws an icon up, large and close to the player, and onto a cell.</summary>
    IEnumerator Hop(Func<Sprite?> sprite, VFX_TYPE trailType, Vector3 from, Vector3 to, float delay, float duration)
    {
        const float bend = 0.35f;
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        Vector2 start = from.ToFlat(), end = to.ToFlat();
        var icon = Pools.TakeGoalIcon(sprite(), start);
        var trail = Attach(trailType, icon);
        // The middle point is raised by 0.35 of the horizontal distance. From (0, 0) to (200, 100)
        // it lies at (100, 50 + 70). A vertical hop gets no bend and stays on a straight line.
        var path = new CubicBezierPath(start, (start + end) / 2 + new Vector2(0, bend * MathF.Abs(end.X - start.X)), end);
        var flight = new GoalAnimator(icon.Node, icon.Shadow, path, duration) { IsLocal = true, Ease = Layer.OutInQuadCurve, MiddleScale = 2 };
        Layer.Animate(flight);
        yield return new Pause(duration);
        if (IsOver) yield break;
        // Played on landing, so a hop that is cut short by IsOver stays silent.
        SoundManager.Play(AudioClipType.GoalScore);
        flight.IsComplete = true;
        // The trail is detached first, so that it does not go back to the pool with the icon.
        Detach(trailType, trail);
        Pools.GiveBack(icon);
    }
}
