/*
 * Shows what happens to pieces: creation, falls, swaps, hits, destruction and the push of nearby
 * blasts. Methods read type and layers from the packed data, choose sounds and effects, and pass
 * the movement to the view in lambdas. Counters and the MkController are told directly when a
 * method is called, whatever its delay; the MkController is left out in a replay. SwapChips is the
 * only method that remembers an earlier call, in order to recognise a swap that is taken back.
 */
using System.Numerics;
using match3.model;
using match3.rules.search;
using model.config;
using static match3.model.GameFieldChipData;

namespace match3.control.effects;

/// <summary>Shows what the rules do with pieces.</summary>
public sealed class PieceEffects(GameFieldLogicController game) : BoardEffects(game), IPieceEffects
{
    // Seconds that a piece remains visible after its destruction.
    const float PinataDestroyDelay = 0.6f, OysterDestroyDelay = 0.4f, MKDestroyDelay = 0.6333f;
    /// <summary>
    /// Seconds from the hit on an MK until its collection effect starts, well before the piece
    /// itself disappears at 0.6333.
    /// </summary>
    const float MKCollectDelay = 0.1333f;

    /// <summary>Movement of a piece that survives a hit.</summary>
    const float ShakeForce = 0.2f, ShakeDuration = 0.25f;
    const int ShakeVibrato = 10;

    (int, int) _swapped;
    /// <summary>
    /// The time of the swap in _swapped. The two are set together, and the initial pair (0, 0)
    /// matches no swap of two different cells.
    /// </summary>
    double _swapTime;

    /// <summary>The time of the current step. No steps run in a replay, which follows the clock.</summary>
    double Now => game.Status == GameStatus.REPLAY ? Core.ActualTime : Core.Time;

    public void AddChip(int index, uint data, float delay) =>
        ExecuteInUpdate(() => View?.AddChip(index, data, delay, startup: false));

    public void GenerateChip(int index, uint data)
    {
        if (GameFieldChipData.GetType(data) == TYPE.MK) PlaySound(AudioClipType.mk_drop, 0);
        ExecuteInUpdate(() => View?.GenerateChip(index, data));
    }

    /// <summary>
    /// Counts the piece at once but shows its end at the delay. The destroy animation starts at the
    /// delay and the view's piece is removed at end, which is later for the three types listed
    /// below.
    /// </summary>
    public void DestroyChip(int index, float delay, uint data, bool animate, bool showColorVfx)
    {
        var (type, color) = (GameFieldChipData.GetType(data), GetColor(data));
        if (showColorVfx) ShowColorVFX(index, delay, color);
        game.Counters.AdditionalGoalCollectChip(type, color);
        if (GetTag(data))
        {
            game.Counters.CountTag();
            ShowVFX(index, VFX_TYPE.METKA, delay);
        }
        // With a delay of 0.5 a pinata is removed at 1.1, an oyster at 0.9 and an ordinary piece
        // at 0.5.
        var end = delay + type switch
        {
            TYPE.PINATA => PinataDestroyDelay,
            TYPE.OYSTER => OysterDestroyDelay,
            TYPE.MK => MKDestroyDelay,
            _ => 0,
        };
        // Show the last hit before the pinata bursts.
        if (type == TYPE.PINATA) ExecuteInUpdate(() => View?.UpdateChip(index, data, delay));
        else if (type == TYPE.MK) CollectMK(index, delay);
        ExecuteInUpdate(() =>
        {
            View?.ShowChipDestroyAnimation(index, delay);
            View?.DestroyChip(index, end, animate);
        });
    }

    public void FallChip(GameFieldFall.Step step, bool isCoveredBeforeFall, bool isCoveredAfterFall)
    {
        // Reads the piece from the end cell, so the core must have moved it before this call.
        if (game.Status != GameStatus.REPLAY && Core.Chips[step.EndIndex] is { type: TYPE.MK }) game.MkController.FallChipTo(step.EndIndex);
        // Taken now, so that the view gets the time of this step even if the lambda runs later.
        var time = Now;
        ExecuteInUpdate(() => View?.FallChip(step, time));
        // The cover is touched only if the fall leads into or out of a covered cell.
        if (isCoveredBeforeFall != isCoveredAfterFall) SetChipCoverStatus(step.EndIndex, isCoveredAfterFall, 0);
        PlaySound(AudioClipType.RegularPlace, 0);
    }

    public void FallStop(int index, bool bounce) => ExecuteInUpdate(() => View?.FallStop(index, bounce));

    public void SwapChips(int index1, int index2)
    {
        // A swap without a match is reversed at once. The time starts again with every attempt.
        bool goBack = _swapped == (index1, index2) && Now - _swapTime is >= 0 and < 2 * GameFieldConfig.SWAP_TIME;
        (_swapped, _swapTime) = ((index1, index2), Now);
        PlaySound(goBack ? AudioClipType.swap_refused : AudioClipType.piece_swap, 0);
        ExecuteInUpdate(() => View?.SwapChips(index1, index2, GameFieldConfig.SWAP_TIME));
    }

    public void SwapSpecChips(int index1, int index2, uint chip1, uint chip2)
    {
        Vector2 from = GetFlatPosition(index1), to = GetFlatPosition(index2);
        // Both pieces are hidden at once, because the merge effect started below takes their
        // place.
        HideChip(index1, 0);
        HideChip(index2, 0);
        var (type1, type2) = (GameFieldChipData.GetType(chip1), GameFieldChipData.GetType(chip2));
        // A bomb with a line gets the cross effect, which needs the orientation of the line: chip2
        // if the bomb comes first, otherwise chip1. Other pairs share the general effect.
        ExecuteCoroutine((type1, type2) switch
        {
            (TYPE.BOMB, TYPE.LINEAR) => VfxController?.Merges.ShowStartCrossVFX(from, to, GetOrientation(chip2), bombToLine: true),
            (TYPE.LINEAR, TYPE.BOMB) => VfxController?.Merges.ShowStartCrossVFX(from, to, GetOrientation(chip1), bombToLine: false),
            _ => VfxController?.Merges.ShowSwapSpecChipsVFX(from, to, chip1, chip2),
        });
        if (SwapSpecialChipSearcher.GetSpecialLogic(type1, type2) is SPEC_LOGIC.LINE_BOMB or SPEC_LOGIC.BOMB_BOMB) Vibrate(Vibration.Short, 0);
    }

    public void ReshuffleChips(IReadOnlyList<(int from, int to, uint color)> moves, bool playSound)
    {
        if (playSound) PlaySound(AudioClipType.Reshuffle, 0);
        Vibrate(Vibration.Medium, 0);
        // The board reuses its list.
        var copy = moves.ToArray();
        ExecuteInUpdate(() => View?.ReshuffleChips(copy));
    }

    public void UpdateChip(int index, uint data, float delay)
    {
        ExecuteInUpdate(() => View?.UpdateChip(index, data, delay));
        // Listed types shake at any grade, other pieces only if a layer or grade is left. Ice has
        // a higher limit: ice 2 shakes, while ice 1 alone does not.
        var trembles = GameFieldChipData.GetType(data) is TYPE.ICE_CREAM or TYPE.GEODE or TYPE.COCONUT or TYPE.DONUT or TYPE.POPCORN_BAG
            || GetChain(data) > 0 || GetAmber(data) > 0 || GetIce(data) > 1 || GetGrade(data) > 0;
        if (trembles) ExecuteInUpdate(() => View?.ShowChipShakeAnimation(index, delay, ShakeForce, ShakeDuration, ShakeVibrato));
    }

    public void ShowFakeChip(int index, uint data, float delay, float duration) =>
        ExecuteInUpdate(() => View?.ShowFakeChip(index, data, delay, duration));

    public void ImpulseChip(int target, int from, float delay)
    {
        if (DebugMode) return;
        var impulse = CalculateImpulse(target, from);
        ExecuteInUpdate(() => View?.ImpulseChip(target, impulse, delay));
    }

    public void ImpulseArea(IReadOnlyList<(int cell, float delay)> area, int from)
    {
        if (DebugMode) return;
        // ToArray computes the pushes now, so the lambda does not depend on the caller's list.
        var impulses = area.Select(hit => (hit.cell, CalculateImpulse(hit.cell, from), hit.delay)).ToArray();
        ExecuteInUpdate(() => View?.ImpulseArea(impulses));
    }

    /// <summary>
    /// Tells the MkController, except in a replay, then starts the destroy animation and, 0.1333 s
    /// later, the collection effect for one piece.
    /// </summary>
    void CollectMK(int index, float delay)
    {
        if (game.Status != GameStatus.REPLAY) game.MkController.DestroyChip(index);
        ExecuteInUpdate(() => View?.ShowMKDestroyAnimation(index, delay));
        ExecuteCoroutine(VfxController?.Goals.ShowCollectionGoalEffect(GetFlatPosition(index), delay + MKCollectDelay, 1));
    }

    void ShowColorVFX(int index, float delay, uint color) =>
        ExecuteCoroutine(VfxController?.Cells.ShowColoredVFX(GetPosition(index), VFX_TYPE.COLOR, color, Math.Max(delay, 0), 0, 0, false, true));

    /// <summary>Returns the push of a blast, which weakens with distance.</summary>
    static Vector2 CalculateImpulse(int target, int from)
    {
        const float force = 32.2f, decay = -0.67f;
        // The push points from the blast to the target with dy reversed, and its strength is 32.2
        // times the distance to the power of -0.34. For (1, 0) that is 32.2 and for (2, 0) about
        // 25.4. The two cells must differ, since a distance of 0 has no direction and no finite
        // power.
        var (dx, dy) = GameFieldGeometricUtil.IndexedDistance(from, target);
        return new Vector2(dx, -dy) * MathF.Pow(dx * dx + dy * dy, decay) * force;
    }
}
