/*
 * Turns events of collecting obstacles and floaters into sounds, vibrations, flights and changes
 * of the view. Where something flies, its landing time is worked out first, and the reactions at
 * the target are scheduled for that moment. Some effects span two calls: a sound loop or cycled
 * vibration begun by one method runs until a partner method stops it, and a loop is found again by
 * the index it was started with. Water is cleared by UpdateWater itself when no floater is on it,
 * otherwise by MoveFloater or CollectFloater.
 */
using System.Numerics;
using match3.model;
using model.config;
using static match3.view.GameFieldTileBackgroundController;

namespace match3.control.effects;

/// <summary>Obstacles that collect something and then act: ranges, umbrellas, mats, popcorn machines; and the floaters.</summary>
public sealed class MachineEffects(GameFieldLogicController game) : BoardEffects(game), IMachineEffects
{
    /// <summary>
    /// Seconds from the start of the removal to the explosion sound and the big shake.
    /// </summary>
    const float TyrDestroyDuration = 0.4f;
    /// <summary>
    /// FloaterHideDelay is the wait before a moved floater appears in its new cell. It equals
    /// WaterClearDelay, so the old cell loses its water at the same moment.
    /// </summary>
    const float FloaterHideDelay = 0.1f, FloaterCollectDelay = 0.1f, WaterClearDelay = 0.1f;

    /// <summary>Seconds between the activation of a machine or umbrella and its first throw.</summary>
    const float ThrowDelay = 0.26f;

    public void UpdateTyr(int index, IReadOnlyList<uint> colors, float delay)
    {
        PlaySound(AudioClipType.ShootingRangeDamage, delay);
        // The lambda below may run after the caller has changed its list, so it captures a copy
        // taken now.
        var copy = colors.ToArray();
        ExecuteInUpdate(() => View?.UpdateTyr(index, copy, delay));
    }

    /// <summary>
    /// Starts a loop that only RemoveTyr ends, so both calls must pass the same index.
    /// </summary>
    public void ActivateTyr(int index)
    {
        PlaySound(AudioClipType.MultiStart, 0);
        StartSoundLoop(AudioClipType.MultiLoop, 0, index);
        ExecuteInUpdate(() => View?.ActivateTyr(index));
    }

    /// <summary>
    /// The loop stops and the view's removal begins at the delay, while the explosion and the shake
    /// follow 0.4 s later. With a delay of 0.5 they come at 0.9.
    /// </summary>
    public void RemoveTyr(int index, float delay)
    {
        StopSoundLoop(AudioClipType.MultiLoop, delay, index);
        PlaySound(AudioClipType.ShootingRangeExplosion, delay + TyrDestroyDuration);
        ExecuteCoroutine(View?.RemoveTyr(index, delay));
        ShowShakeFieldVFX(delay + TyrDestroyDuration, isBig: true);
    }

    public void UpdateUmbrella(int index, uint attackColor, bool shouldDestroy, float delay)
    {
        PlaySound(AudioClipType.UmbrellaDamage, delay);
        // The spin sound starts only with the last hit and goes on until
        // ShowUmbrellaDestroyAnimation is called with this index.
        if (shouldDestroy) StartSoundLoop(AudioClipType.UmbrellaDestructionSpin, delay, index);
        ExecuteInUpdate(() => View?.UpdateUmbrella(index, attackColor, delay));
    }

    /// <summary>
    /// Ends the spin loop by index, the cell of the animation, but removes the umbrella's view by
    /// baseIndex. The two must not be swapped, or the loop would be looked up under another key.
    /// </summary>
    public void ShowUmbrellaDestroyAnimation(int index, int baseIndex, uint destroyColor)
    {
        StopSoundLoop(AudioClipType.UmbrellaDestructionSpin, 0, index);
        PlaySound(AudioClipType.UmbrellaDestructionExplosion, 0);
        ExecuteInUpdate(() => View?.ShowUmbrellaDestroyAnimation(index, destroyColor));
        ExecuteCoroutine(View?.RemoveUmbrella(baseIndex, GameFieldConfig.UMBRELLA_DESTROY_DURATION));
    }

    public void ShowUmbrellaDropFlyEffect(int fromIndex, int toIndex, float flyDuration, uint color, bool playDropSound)
    {
        // The flight starts after ThrowDelay and is shortened by the same amount, so flyDuration
        // covers the wait and the flight. With 1.0 it starts at 0.26, lasts 0.74 and lands at 1.0,
        // when the chip effect and the splash are due. flyDuration must therefore be longer than
        // 0.26.
        ExecuteCoroutine(
            VfxController?.Flights.ShowUmbrellaDropFlyEffect(GetPosition(fromIndex), GetPosition(toIndex), ThrowDelay, flyDuration - ThrowDelay, color));
        ExecuteCoroutine(VfxController?.Cells.ShowUmbrellaDropToChipEffect(toIndex, flyDuration, color));
        if (playDropSound) PlaySound(AudioClipType.UmbrellaDestructionMagicSplash, flyDuration);
    }

    /// <param name="mIndex">The first cell of the mat.</param>
    /// <param name="index">The cell whose piece slides onto the mat.</param>
    /// <param name="count">Number of pieces that are still needed.</param>
    public void UpdateMatView(int mIndex, int index, int width, int height, uint color, int count, float delay, float duration)
    {
        // The moment the piece reaches the mat. Vibration, sound and the new count wait for it, so
        // the mat does not change while the piece is still sliding.
        var arrival = delay + duration;
        Vibrate(Vibration.Short, arrival);
        PlaySound(AudioClipType.MatDamage, arrival);
        var (from, to) = (GetPosition(index), GameFieldGeometricUtil.MatToPosition(mIndex, width, height));
        ExecuteCoroutine(VfxController?.Flights.ShowMatGoalEffect(from, to, color, delay, duration));
        ExecuteInUpdate(() => View?.UpdateMat(mIndex, count, arrival));
    }

    public void RemoveMatView(int mIndex, float delay)
    {
        PlaySound(AudioClipType.MatDestruction, delay);
        ExecuteCoroutine(View?.RemoveMat(mIndex, delay));
    }

    /// <param name="count">Number of bags that the machine still needs.</param>
    public void UpdatePopcornMachineView(int bagIndex, int machineIndex, uint count, int grade, float delay)
    {
        var arrival = delay + GameFieldConfig.POPCORN_BAG_FLY_DURATION;
        ExecuteCoroutine(VfxController?.Flights.ShowPopcornBagFlyEffect(GetPosition(bagIndex), GetPosition(machineIndex), delay,
            GameFieldConfig.POPCORN_BAG_FLY_DURATION));
        // The view gets the new count and grade for the moment the bag lands, not for its start.
        ExecuteInUpdate(() => View?.UpdatePopcornMachine(machineIndex, count, grade, arrival));
        // A machine that needs more bags gives one short vibration per bag. At 0 it is full: the
        // destruction sound starts DESTROY_DELAY before the landing, and a cycled vibration runs
        // until RemovePopcornMachineView stops it.
        if (count > 0) Vibrate(Vibration.Short, arrival);
        else
        {
            PlaySound(AudioClipType.PopcornMachineDestruction, arrival - GameFieldConfig.DESTROY_DELAY);
            StartCycledVibration(arrival);
        }
        PlaySound(AudioClipType.PopcornBagDestruction, arrival);
    }

    /// <summary>
    /// Must follow the UpdatePopcornMachineView call with a count of 0, whose cycled vibration it
    /// ends after 0.3 s.
    /// </summary>
    public void RemovePopcornMachineView(int index)
    {
        StopCycledVibration(0.3f);
        ExecuteCoroutine(View?.RemovePopcornMachine(index, GameFieldConfig.POPCORN_MACHINE_DESTROY_DURATION));
    }

    public void ShowPopcornSeedFlyEffect(int fromIndex, int toIndex, float flyDuration)
    {
        // Starts at the funnel.
        var from = GetPosition(fromIndex) + new Vector3(80, -5, 0);
        // Wait and flight add up to flyDuration, as with the umbrella drops, so both bursts and
        // the vibration below meet the landing seed.
        ExecuteCoroutine(VfxController?.Flights.ShowPopcornSeedFlyEffect(from, GetPosition(toIndex), ThrowDelay, flyDuration - ThrowDelay));
        ShowVFX(toIndex, VFX_TYPE.POPCORN_BAG_1, flyDuration);
        ShowVFX(toIndex, VFX_TYPE.POPCORN_SEED_DESTROY, flyDuration);
        Vibrate(Vibration.Short, flyDuration);
    }

    public void SetPopcornMachineTargetStatus(int index, bool isTarget) =>
        ExecuteInUpdate(() => View?.SetPopcornMachineTargetStatus(index, isTarget));

    public void FlipOyster(int index, uint data, bool covered)
    {
        // The opening sound belongs to grade 1 only; the view is flipped for other grades too.
        if (GameFieldChipData.GetGrade(data) == 1) PlaySound(AudioClipType.ShellOpen, 0);
        ExecuteInUpdate(() => View?.FlipOyster(index, data, covered));
    }

    public void MoveFloater(int from, int to, uint grade)
    {
        PlaySound(AudioClipType.DuckDamage, 0);
        // The shake is stopped before the floater is hidden in the old cell, and the floater is
        // shown in the new cell 0.1 s later.
        ExecuteInUpdate(() =>
        {
            View?.StopCellShakeAnimation(from, 0);
            View?.HideFloater(from, 0);
            View?.ShowFloater(to, grade, FloaterHideDelay);
        });
        ClearWater(from, WaterClearDelay);
    }

    public void CollectFloater(int index)
    {
        ExecuteCoroutine(View?.RemoveFloater(index, 0));
        ShowVFX(index, VFX_TYPE.WATER_DESTROY, FloaterCollectDelay);
        UpdateCellBackground(index, WaterClearDelay, TYPE.WATER);
    }

    /// <summary>
    /// Shows a hit on water, where data already holds the remaining grade. At grade 0 the goal
    /// counter is told whether or not a floater is present, which is why that call stands before
    /// the early return.
    /// </summary>
    public void UpdateWater(int index, bool hasFloater, uint data, float delay)
    {
        var grade = GameFieldCellData.GetGrade(data);
        Vibrate(Vibration.Short, delay);
        UpdateCell(index, data, delay);
        if (grade == 0)
        {
            game.Counters.AdditionalGoalMoreBlockers();
            // The water disappears together with its floater, which is still there.
            if (hasFloater) return;
        }
        ExecuteInUpdate(() => View?.UpdateFloater(index, grade, hasFloater, delay));
        // Without a floater nothing else will clear the cell, so the water goes here,
        // DESTROY_DELAY after the hit.
        if (grade == 0) ClearWater(index, delay + GameFieldConfig.DESTROY_DELAY);
    }

    /// <summary>
    /// Removes the water background and shows the splash at the same moment.
    /// </summary>
    void ClearWater(int index, float delay)
    {
        UpdateCellBackground(index, delay, TYPE.WATER);
        ShowVFX(index, VFX_TYPE.WATER_DESTROY, delay);
    }
}
