/*
 * Flies boosters to their cells, either from the chest as a pooled icon with a GoalAnimator, or
 * from a button as the boomerang effect on a tweened path. Both routines wait for their delay
 * before they take anything from a pool, and return it after a pause that is timed to the effect.
 */
using System.Collections;
using System.Numerics;
using engine.scene;
using engine.tasks;
using engine.tweens;
using match3.model;
using model.config;
using static match3.view.effects.FlightPaths;
using BoosterType = model.content.boosters.TYPE;

namespace match3.view.effects;

/// <summary>Boosters that fly onto the board.</summary>
public sealed class BoosterFlights(VFXController layer) : EffectRoutines(layer)
{
    /// <summary>Moves a booster from the chest next to the board to its cell. The routine ends when it should appear there.</summary>
    /// <param name="fromPosition">In world coordinates.</param>
    /// <param name="boosterObject">Its picture on the chest, which disappears.</param>
    public IEnumerator ShowChestBoostersFlyVFX(Vector3 fromPosition, Vector3 targetPosition, float delay, float duration, BoosterType boosterType,
        float startScale, float startAngle, int index, Node boosterObject, bool isHorizontal)
    {
        const float height = 256, landing = 1 / 15f;
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        // Hidden only after the delay, at the moment when the flying icon takes over.
        boosterObject.ActiveSelf = false;
        var icon = Pools.TakeGoalIcon(Icons.GetBoosterSprite(boosterType, Layer.IsGold), Vector2.Zero);
        icon.SetSortingOrder(SORTING_SUB_LAYER.Goal + index);
        icon.Node.Position = fromPosition.ToFlat();
        var trail = Attach(VFX_TYPE.TRAIL_SB, icon);
        // This type keeps one angle for the whole flight, chosen by its orientation; the angle
        // passed in is ignored. The others turn from that angle to 0.
        if (boosterType == BoosterType.BOOSTER_1) startAngle = isHorizontal ? 0 : 90;

        // The start was set in world coordinates; reading it back as a local position puts it in
        // the same space as the target.
        Vector2 from = icon.Node.LocalPosition, to = targetPosition.ToFlat(), way = to - from;
        // The flatter the way, the higher the arc: a way of (300, 400) has a normalized X of 0.6
        // and gives 153.6.
        var bend = new Vector2(0, height * MathF.Abs(Normalize(way).X));
        var flight = new GoalAnimator(icon.Node, icon.Shadow, new CubicBezierPath(from, (from + to) / 2 + bend, to), duration)
        {
            IsLocal = true, Ease = Layer.OutInQuadCurve, StartScale = startScale, MiddleScale = 2,
            StartAngle = startAngle, EndAngle = boosterType == BoosterType.BOOSTER_1 ? startAngle : 0,
        };
        Layer.Animate(flight);
        yield return new Pause(duration + landing);
        if (IsOver) yield break;
        flight.IsComplete = true;
        Detach(VFX_TYPE.TRAIL_SB, trail);
        Pools.GiveBack(icon);
    }

    /// <summary>Lets the boomerang fly from its button to the cell, in a wide curve.</summary>
    public IEnumerator ShowBoomerangVFX(Vector3 position, float delay)
    {
        const float flight = 1.275f, highest = 192;
        if (delay > 0) yield return new Pause(delay);
        // The pool is asked last, so no boomerang is taken when the panel is missing.
        if (IsOver || SystemController.ViewManager.Get<IBoosterButtons>(UiPanel.Match3BoostersPanel) is not { } panel
            || Layer.GetFromPool(VFX_TYPE.BOOSTER_2, false) is not { } boomerang) yield break;

        Vector2 start = panel.GetBoosterButtonCoords(BoosterType.BOOSTER_2), target = Layer.Node.ToWorld(position.ToFlat()), way = target - start;
        // A third of the distance, up to a limit: 300 gives 100, while 900 gives 192.
        var height = Math.Min(way.Length() / 3, highest);
        // Pass through the middle of the screen, where it is visible.
        var side = RightOf(way).Y * target.Y > 0 ? -1 : 1;
        // For a height of 100, this point lies 50 beyond the target and 300 to the side, so the
        // boomerang comes back to the target from behind.
        var far = target + height * (0.5f * Normalize(way) + 3 * side * RightOf(way));
        var near = (start + far) / 2 + 0.075f * (far - start).Length() * side * RightOf(far - start);
        boomerang.Position = start;
        boomerang.ActiveSelf = true;
        boomerang.Follow(from => TweenPath.Through(from, near, far, target), flight, inWorld: true).WithEase(Ease.OutQuart);
        // Waits for the length of the effect, not of the flight, before the node is returned.
        yield return new Pause(Layer.GetDuration(VFX_TYPE.BOOSTER_2));
        Layer.ReturnToPool(VFX_TYPE.BOOSTER_2, boomerang);
    }
}
