/*
 * Plays the effects of MULTI pieces, from activation through beams to the final blast.
 * ShowMultiActivationDelayVFX registers a piece under a new number, and the destroy methods for
 * colour, special and fly targets look that number up by cell, remove it and end the effect and
 * loop that carry it. The target methods in between only draw beams and previews and do not touch
 * the register. Register and counter are shared state and are read and written under one lock;
 * Stop empties both.
 */
using match3.model;
using model.config;
using static match3.model.GameFieldChipData;

namespace match3.control.effects;

/// <summary>MULTI pieces, alone and in pairs. Each active one has a number, which is used to end its effect and sound.</summary>
public sealed class MultiEffects(GameFieldLogicController game) : BoardEffects(game), IMultiEffects
{
    /// <summary>Seconds that a beam needs to reach a piece, and a piece that becomes a special.</summary>
    const float MultiLineDelay = 0.38f, SpecLineDelay = 0.2f;

    /// <summary>A number that no MULTI uses.</summary>
    const int NoMulti = int.MaxValue;

    /// <summary>
    /// Guards _multies and _multiLastId together.
    /// </summary>
    readonly Lock _multiesLock = new();

    /// <summary>The cells of the active MULTIs, by number.</summary>
    readonly SortedDictionary<int, int> _multies = [];
    /// <summary>
    /// The last number given out. It is raised before use, so numbers start at 1 and stay far below
    /// NoMulti.
    /// </summary>
    int _multiLastId;

    /// <summary>
    /// Registers the MULTI, so it has to run before the golden switch or a destroy method looks up
    /// this cell.
    /// </summary>
    public void ShowMultiActivationDelayVFX(int index)
    {
        HideChip(index, 0);
        StartMultiVFX(index, 0);
        PlaySound(AudioClipType.MultiStart, 0);
    }

    public void ShowGoldenMultiSwitchVFX(int index, float delay)
    {
        const float pause = 0.4f, change = 0.2333f;
        // The jump starts 0.4 s after the delay and the change effect 0.2333 s after that: a delay
        // of 1 gives 1.4 and 1.6333. The lookup needs the MULTI to be still registered.
        ExecuteCoroutine(VfxController?.Multis.ShowMultiGoldJumpVFX(GetMultiIdByIndex(index), delay + pause));
        ShowVFX(index, VFX_TYPE.MULTI_GOLD_CHANGE, delay + pause + change);
    }

    public void ShowMultiColorDestroyVFX(int index, float destroyDelay, uint specColor)
    {
        // The looping effect ends 0.2 s before the destruction and the explosion sound starts 0.05
        // s later, so the two follow closely.
        StopMultiVFX(index, destroyDelay - 0.2f);
        PlaySound(AudioClipType.MultiExplosion, destroyDelay - 0.15f);
        Vibrate(Vibration.Short, 0);
    }

    public void ShowMultiColorTargetActivateVFX(int index, int initialIndex, uint color, float delay, float destroyDelay)
    {
        // The beam leaves early enough to arrive at the delay. With a delay of 0.5 it starts at
        // 0.12; with 0.2 the result is negative and ShowLinearVFX starts it at once.
        ShowLinearVFX(initialIndex, index, color, delay - MultiLineDelay);
        ExecuteCoroutine(VfxController?.Multis.ShowMultiPreVFX(GetPosition(index), color, Math.Max(delay, 0), destroyDelay - delay));
        // The piece is hidden from the delay until destroyDelay, the span that the effect above
        // fills.
        HideChip(index, delay);
        ExecuteInUpdate(() => View?.ShowChip(index, destroyDelay, fromGenerator: false));
    }

    /// <summary>
    /// The golden pair has two blasts and the normal pair one, so the shakes must match the chosen
    /// effect. With a delay of 1 the golden shakes come at 3.4 and 3.84, the normal one at 3.55.
    /// </summary>
    public void ShowMultiMultiDestroyVFX(int index, float delay)
    {
        // Seconds since the start of the pair's animation.
        const float goldenBlast = 2.4f, secondGoldenBlast = 2.84f, blast = 2.55f;
        game.EndPendingBooster();
        ShowVFX(GetPosition(index), game.GoldenMultiActive ? VFX_TYPE.MULTI_MULTI_GOLD : VFX_TYPE.MULTI_MULTI, delay);
        if (game.GoldenMultiActive)
        {
            ShowShakeFieldVFX(delay + goldenBlast, isBig: true);
            ShowShakeFieldVFX(delay + secondGoldenBlast, isBig: true);
            PlaySound(AudioClipType.MultiGoldenMultiGoldenActivation, delay + 0.5f);
        }
        else
        {
            ShowShakeFieldVFX(delay + blast, isBig: true);
            PlaySound(AudioClipType.MultiMultiActivation, delay + 0.3f);
        }
        Vibrate(Vibration.Short, 0);
    }

    public void ShowMultiMultiFlowerpotHitVFX(int index, float delay)
    {
        ShowVFX(index, VFX_TYPE.FLOWERPOT_HIT, delay);
        ShowCellShakeAnimation(index, delay);
    }

    /// <param name="doubleActivation">Whether the bombs of a golden MULTI explode colour by colour.</param>
    public void ShowMultiSpecDestroyVFX(int index, bool bomb, bool doubleActivation, float destroyDelay)
    {
        StopMultiVFX(index, destroyDelay);
        Vibrate(Vibration.Short, 0);
        // Lines launch once and return here, so doubleActivation matters for bombs only.
        if (!bomb)
        {
            PlaySound(AudioClipType.LinearMultiLaunch, destroyDelay);
            ShowShakeFieldVFX(destroyDelay, isBig: true);
            return;
        }
        Blast(destroyDelay);
        // Repeats sound, shake and long vibration for the second wave of bombs, one interval after
        // the first.
        if (doubleActivation) Blast(destroyDelay + GameFieldConfig.GOLDEN_MULTI_BETWEEN_BOMBS_INTERVAL);

        void Blast(float time)
        {
            PlaySound(AudioClipType.BombMultiExplosion, time);
            ShowShakeFieldVFX(time, isBig: true);
            Vibrate(Vibration.Long, time);
        }
    }

    public void ShowMultiSpecTargetActivateVFX(int index, int initialIndex, uint color, uint data, float targetDelay, float targetCreationDelay, float duration)
    {
        // The beam starts 0.2 s before targetDelay, while the fake chip and the vibration wait for
        // targetCreationDelay.
        ShowLinearVFX(initialIndex, index, color, targetDelay - SpecLineDelay);
        ExecuteInUpdate(() => View?.ShowFakeChip(index, data, targetCreationDelay, duration));
        Vibrate(Vibration.Short, targetCreationDelay);
    }

    /// <summary>
    /// Ends only the MULTI's own effect and loop; no blast sound or shake is requested here.
    /// </summary>
    public void ShowMultiFlyDestroyVFX(int index, float destroyDelay)
    {
        StopMultiVFX(index, destroyDelay);
        Vibrate(Vibration.Short, 0);
    }

    public void ShowMultiFlyTargetActivateVFX(int index, int initialIndex, uint color, float targetDelay, float targetCreationDelay, float duration)
    {
        ShowLinearVFX(initialIndex, index, color, targetDelay - SpecLineDelay);
        // The rocket is still visible when it starts.
        ExecuteCoroutine(VfxController?.Multis.ShowMultiPreSFVFX(GetPosition(index), TYPE.FLY, 0, targetCreationDelay, duration + 0.1f));
        Vibrate(Vibration.Short, targetCreationDelay);
    }

    /// <summary>
    /// A negative delay means that the beam should already be under way; it is raised to 0 and the
    /// beam starts immediately.
    /// </summary>
    public void ShowLinearVFX(int fromIndex, int toIndex, uint color, float delay) =>
        ExecuteCoroutine(VfxController?.Multis.ShowLinearVFX(GetPosition(fromIndex), GetPosition(toIndex), color, Math.Max(delay, 0)));

    /// <summary>Forgets all active MULTIs at the end of an attempt.</summary>
    public void Stop()
    {
        // Both are reset under one lock. If only the counter went back to 0, the next Add would
        // use a number that is still present and throw.
        lock (_multiesLock)
        {
            _multies.Clear();
            _multiLastId = 0;
        }
    }

    void StartMultiVFX(int index, float delay)
    {
        int id;
        // Number and entry are made in one locked step, so two activations cannot get the same
        // number.
        lock (_multiesLock) _multies.Add(id = ++_multiLastId, index);
        delay = Math.Max(delay, 0);
        ExecuteCoroutine(VfxController?.Multis.ShowMultiVFXStartDelayed(id, GetPosition(index), delay, game.GoldenMultiActive));
        StartSoundLoop(AudioClipType.MultiLoop, delay, id);
    }

    /// <summary>
    /// Takes the entry out at once, even if the effect ends only after the delay. A second MULTI in
    /// the same cell can then be found by the next call.
    /// </summary>
    void StopMultiVFX(int index, float delay)
    {
        // If no MULTI is registered in the cell this is NoMulti, and the removal below changes
        // nothing.
        var id = GetMultiIdByIndex(index);
        lock (_multiesLock) _multies.Remove(id);
        delay = Math.Max(delay, 0);
        ExecuteCoroutine(VfxController?.Multis.ShowMultiVFXContinueDelayed(id, delay, game.GoldenMultiActive));
        StopSoundLoop(AudioClipType.MultiLoop, delay, id);
    }

    /// <summary>Returns the MULTI that has been active in this cell for longest.</summary>
    int GetMultiIdByIndex(int index)
    {
        // The dictionary runs through its keys in ascending order and later activations get higher
        // numbers, so the first match is the oldest. If 3 and 5 both lie in cell 12, the result is
        // 3, and 5 once 3 is removed.
        lock (_multiesLock)
            foreach (var (id, cell) in _multies)
                if (cell == index)
                    return id;
        return NoMulti;
    }
}
