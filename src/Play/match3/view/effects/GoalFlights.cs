/*
 * Runs the flights of goals, collection pieces, coins and runes as routines that share one order:
 * wait for the delay, find the target, take an object from the pools, move it, and give it back
 * after the duration. The animation runs beside the routine, which only waits for the same time.
 * After a pause IsOver is checked again, so that nothing is played or returned once the level has
 * ended. Goals and collection pieces share Fly, coins follow a curved path, and runes use a
 * sequence of tweens.
 */
using System.Collections;
using System.Numerics;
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

/// <summary>Lets collected things fly to their counters.</summary>
public sealed class GoalFlights(VFXController layer) : EffectRoutines(layer)
{
    /// <summary>Scale of goals in panels, compared to the board.</summary>
    const float PanelScale = 0.7f;

    /// <summary>Lets a collected piece fly to its goal. Does nothing if the panel does not show the goal.</summary>
    public IEnumerator ShowGoalEffect(Vector2 position, GOAL_TYPE type, uint color, float delay, float duration, float startScale, float endScale)
    {
        if (delay > 0) yield return new Pause(delay);
        // The target is looked up after the delay, and before an icon is taken, so that leaving
        // here keeps no icon in use.
        if (IsOver || GetTargetPosition(type, color) is not { } target) yield break;
        (startScale, var middleScale) = GetFlightScales(type, startScale, endScale);
        // Limited only after the middle scale was calculated from the full value. For a kind
        // without scales of its own, 1 and 1 give a middle of 1.5 and an end of 0.7.
        endScale = Math.Min(endScale, PanelScale);
        var icon = Pools.TakeGoalIcon(Icons.GetGoalSprite(type, color), position);
        // Must follow the placing of the icon, because FlyAnimator reads its starting position
        // when it is created.
        Fly(icon, target, duration, startScale, middleScale, endScale, reverse: false);
        SoundManager.Play(BoardKind.Of(type)?.Departure ?? AudioClipType.None);
        yield return new Pause(duration);
        if (IsOver) yield break;
        SoundManager.Play(AudioClipType.GoalScore);
        Pools.GiveBack(icon);
    }

    /// <summary>Lets the piece of a collection fly to the collection's icon.</summary>
    public IEnumerator ShowCollectionGoalEffect(Vector2 position, float delay, float duration)
    {
        if (delay > 0) yield return new Pause(delay);
        if (IsOver || SystemController.ViewManager.Get<ICollectionIcon>(UiPanel.Match3CollectiblesIcon) is not { } panel) yield break;
        var icon = Pools.TakeGoalIcon(Icons.GetPieceIcon(TYPE.MK), position);
        Fly(icon, panel.Node.Position, duration, 1, 1.25f, 1, reverse: true);
        yield return new Pause(duration);
        if (IsOver) yield break;
        // Looked up again, as the panel found before the flight may be gone by now. Without a
        // panel, a flag in the user's data is set instead.
        if (SystemController.ViewManager.Get<ICollectionIcon>(UiPanel.Match3CollectiblesIcon) is { } target) target.UpdateVisual();
        else SystemController.User.collectiblesData.IsCollectedShownOnMatch3 = true;
        SoundManager.Play(AudioClipType.GoalScore);
        Pools.GiveBack(icon);
    }

    /// <summary>Lets a coin fly to the coins earned in this level.</summary>
    public IEnumerator ShowCoinEffect(Vector2 position, float delay, float additionalDuration)
    {
        const float fade = 0.1f;
        const float bend = 256;
        if (delay > 0) yield return new Pause(delay);
        if (IsOver || GetTargetPosition(GOAL_TYPE.BONUS, 0) is not { } to) yield break;
        var coin = Pools.Coins.Take()!;
        coin.Node.LocalPosition = position;
        // Read after the local position is set, which gives the start in the world, where the
        // target is also measured.
        var from = coin.Node.Position;
        // The middle point lies 256 to the right of the half-way point. From (0, 0) to (0, 400) it
        // is (256, 200).
        var path = new CubicBezierPath(from, (from + to) / 2 + bend * RightOf(to - from), to);
        var flight = new GoalAnimator(coin.Node, coin.Shadow, path, additionalDuration) { Ease = Layer.CoinCurve, MiddleScale = 1.3f };
        Layer.Animate(flight);
        coin.Play(additionalDuration, 2);
        // The fade ends together with the flight: for 0.8 seconds it starts at 0.7.
        coin.Icon.TweenAlpha(0, fade).After(additionalDuration - fade).WithEase(Ease.Linear);
        yield return new Pause(additionalDuration);
        if (IsOver) yield break;
        SoundManager.Play(AudioClipType.GoalScore);
        // GoalAnimator completes itself only in an update after the one that reaches the end.
        // Completing it here keeps it from moving a coin that is already back in the pool.
        flight.IsComplete = true;
        Pools.GiveBack(coin);
    }

    /// <summary>Lets a rune rise from below the tiles, wobble and jump to its goal.</summary>
    public IEnumerator ShowRuneGoalEffect(Vector2 position, GameFieldRuneData.RUNE_TYPE runeType, float delay, float additionalDuration)
    {
        const float endScale = 0.19f, height = 100, wobble = 15;
        if (delay > 0) yield return new Pause(delay);
        if (IsOver || GetTargetPosition(GOAL_TYPE.RUNE, 0) is not { } target) yield break;
        var (scale, isTurned) = GetRuneShape(runeType);
        var icon = Pools.TakeGoalIcon(Icons.GetGoalSprite(GOAL_TYPE.RUNE, 0), position);
        icon.Node.Angle = isTurned ? 90 : 0;
        icon.Node.Scale = scale;
        icon.Shadow.Alpha = 0.25f;

        // The steps take 1 + 1 + 1 + 2 fifths: grow, shrink while turning upright, wobble, jump.
        // With 2.5 seconds, the jump starts at 1.5.
        float fifth = additionalDuration / 5;
        // Joined tweens run beside the one appended before them. The jump works in the parent's
        // coordinates, so the target is converted. The shadow goes out and back in one fifth each,
        // which fills the two fifths of the jump.
        new Sequence().WithTarget(icon.Node)
            .Append(icon.Node.TweenScale(scale * 1.1f, fifth))
            .Append(icon.Node.TweenScale(scale, fifth))
            .Join(icon.Node.TweenAngle(0, fifth).WithEase(Ease.Linear))
            .Append(icon.Node.PunchAngle(wobble, fifth))
            .Append(icon.Node.TweenScale(endScale, 2 * fifth).WithEase(Ease.InBack))
            .Join(icon.Node.Jump(icon.Node.Parent!.ToLocal(target), height, 1, 2 * fifth))
            .Join(icon.Shadow.TweenAlpha(0, 2 * fifth).WithEase(Ease.InQuad))
            .Join(icon.Shadow.Node.TweenLocal(new Vector2(100, -300), fifth).Looped(2, yoYo: true));
        yield return new Pause(additionalDuration);
        if (IsOver) yield break;
        Pools.GiveBack(icon);
    }

    /// <summary>Lets an icon fly from a position on the board to one in the world.</summary>
    void Fly(GoalIconController icon, Vector2 to, float duration, float startScale, float middleScale, float endScale, bool reverse) =>
        Layer.Animate(new FlyAnimator(icon.Node, icon.Shadow, to, duration)
        {
            StartScale = startScale, MiddleScale = middleScale, EndScale = endScale, Reverse = reverse, Fan = GetFan(icon.Companions),
            Shade = 1f / (icon.Companions + 1),
        });

    /// <summary>Spreads icons that start together like a fan, so that each is visible.</summary>
    static Vector2 GetFan(int companions)
    {
        const float width = 66, sag = -8;
        // Icons alternate between left and right, and each pair is further out and lower.
        // Companions 0 to 4 give (0, 0), (-66, -8), (66, -8), (-132, -32) and (132, -32).
        var step = (companions + 1) / 2;
        return new Vector2(companions % 2 == 0 ? width * step : -width * step, sag * step * step);
    }

    /// <summary>
    /// Returns the scales at the start and middle of a flight. Those of the piece's kind take
    /// precedence over the calculated ones.
    /// </summary>
    static (float Start, float Middle) GetFlightScales(GOAL_TYPE type, float start, float end)
    {
        var own = BoardKind.Of(type)?.FlightScales ?? default;
        start = own.Start ?? start;
        // One and a half times the average of start and end, so 1 and 0.6 give 1.2. A start scale
        // set by the kind is already included.
        return (start, own.Middle ?? (start + end) * 0.75f);
    }

    /// <summary>Returns the size of a rune on the board, and whether it is turned.</summary>
    static (Vector2 Scale, bool IsTurned) GetRuneShape(GameFieldRuneData.RUNE_TYPE type) => type switch
    {
        GameFieldRuneData.RUNE_TYPE.rune_1x2 => (new Vector2(0.5f), false),
        GameFieldRuneData.RUNE_TYPE.rune_2x1 => (new Vector2(0.5f), true),
        GameFieldRuneData.RUNE_TYPE.rune_2x3 => (new Vector2(0.9f, 0.8f), false),
        GameFieldRuneData.RUNE_TYPE.rune_3x2 => (new Vector2(0.9f, 0.8f), true),
        GameFieldRuneData.RUNE_TYPE.rune_4x2 => (Vector2.One, true),
        GameFieldRuneData.RUNE_TYPE.rune_3x5 => (new Vector2(1.4f, 1.3f), false),
        GameFieldRuneData.RUNE_TYPE.rune_5x3 => (new Vector2(1.4f, 1.3f), true),
        GameFieldRuneData.RUNE_TYPE.rune_3x6 => (new Vector2(1.5f), false),
        GameFieldRuneData.RUNE_TYPE.rune_6x3 => (new Vector2(1.5f), true),
        _ => (Vector2.One, false),
    };
}
