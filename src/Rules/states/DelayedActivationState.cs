/*
 * Keeps a queue of cells whose specials or umbrellas wait for their turn. Each run first releases
 * an entry that has waited too long; otherwise, once the core reports a calm board, it releases
 * the oldest tyr or umbrella, or a group of MULTIs if there is neither. Released cells go into the
 * fork's lists, which DestroyState works through. The colours being cleared are reported through
 * MultiColorActivationBegin and MultiColorActivationEnd, and they limit how many MULTIs may start
 * together.
 */
using match3.model;
using match3.rules.destroyers;

namespace match3.rules.states;

/// <summary>
/// Activates large specials one after another: MULTI pieces, the MULTI of a tyr, and umbrellas. On a calm board, MULTIs are activated together,
/// one for each colour that is not being cleared yet.
/// </summary>
public sealed class DelayedActivationState(GameFieldLogicCore controller) : BaseState(controller, global: true)
{
    const float TirActivationDelayMax = 1.3f;

    /// <summary>A waiting tyr keeps its cells busy a little longer than until the next run.</summary>
    const float TyrHoldRatio = 1.5f;

    /// <summary>
    /// The time is when the current wait began, not always when the cell was queued, because
    /// RestartWait moves it forward.
    /// </summary>
    readonly List<(int index, double time)> _delayed = [];
    readonly Dictionary<(int index, uint color), double> _active = [];
    readonly List<uint> _freeColors = [];
    (uint color, double time) _lastUmbrellaActivationInfo;

    public override string Name => "ACTIVATION";

    /// <summary>Queues the special or umbrella at the cell. Its waiting time counts from the given time.</summary>
    public void AddDelayed(int index, double time)
    {
        _delayed.Add((index, time));
        // Keeps the board running until the next run can look at the queue.
        Active = true;
    }

    /// <summary>Marks a colour that a MULTI is clearing, so that no other MULTI chooses it.</summary>
    public void MultiColorActivationBegin(int index, uint color, double time) => _active[(index, color)] = time;

    public void MultiColorActivationEnd(int index)
    {
        // One cell may hold several colours, so the whole dictionary is searched. Removing entries
        // during the enumeration is allowed in .NET, while adding one would throw.
        foreach (var key in _active.Keys)
            if (key.index == index)
                _active.Remove(key);
    }

    public void SetLastUmbrellaActivationInfo(uint color, double time) => _lastUmbrellaActivationInfo = (color, time);

    public (uint color, double time) GetLastUmbrellaActivationInfo() => _lastUmbrellaActivationInfo;

    protected override void ResetState()
    {
        // SoftReset ends up here too, so entries still waiting when the board comes to rest are
        // dropped.
        _delayed.Clear();
        _active.Clear();
        _lastUmbrellaActivationInfo = default;
    }

    protected override void RunState()
    {
        // Run has already cleared Active, so an empty queue lets the state end.
        if (_delayed.Count == 0) return;

        Active = true;
        HoldTyrs();
        var expired = _delayed.FindIndex(IsExpired);
        if (expired >= 0) ReleaseExpired(_delayed[expired].index);
        else if (controller.CanContinueDelayedActivation()) ReleaseOnCalmBoard();
    }

    /// <summary>Nothing may fall into the cells of a waiting tyr.</summary>
    void HoldTyrs()
    {
        foreach (var (index, _) in _delayed)
        {
            if (!IsTyr(index)) continue;
            // With an interval of 0.2 the hold lasts 0.3, so it is renewed before it runs out.
            var duration = controller.Settings.DelayedActivationStateInterval * TyrHoldRatio;
            foreach (var cell in controller.Get2By2Indexes(index))
                results!.SetDelay(cell, duration, GameFieldDelays.DelayType.HARD);
        }
    }

    bool IsTyr(int index) => controller.Chips[index] is { specialLogic: GameFieldChipData.SPEC_LOGIC.MULTI_TYR };

    bool IsUmbrella(int index) => !IsTyr(index) && controller.Cells[index] is { type: GameFieldCellData.TYPE.UMBRELLA };

    bool IsOrdinary(int index) => !IsTyr(index) && !IsUmbrella(index);

    bool IsExpired((int index, double time) entry)
    {
        // The kind is read from the board at each check, so an entry's limit changes if its cell's
        // content does. A tyr that began waiting at 10 expires after 11.3.
        var longestWait = IsTyr(entry.index) ? TirActivationDelayMax
            : IsUmbrella(entry.index) ? GameFieldConfig.UMBRELLA_ACTIVATION_DELAY_MAX
            : controller.Match3Config.MultiActivationDelayMax;
        return entry.time + longestWait < Time;
    }

    void ReleaseExpired(int firstExpired)
    {
        // An expired tyr goes first, then an expired umbrella. If only ordinary entries have
        // expired while a tyr or umbrella still waits, they start waiting again instead of
        // overtaking it.
        var tyr = _delayed.FindIndex(entry => IsTyr(entry.index) && IsExpired(entry));
        var umbrella = _delayed.FindIndex(entry => IsUmbrella(entry.index) && IsExpired(entry));
        if (tyr >= 0) Trigger(_delayed[tyr].index);
        else if (umbrella >= 0) OpenUmbrella(_delayed[umbrella].index, 0);
        else if (_delayed.Exists(entry => !IsOrdinary(entry.index))) RestartWait(onlyOrdinary: true);
        else Trigger(firstExpired);
    }

    void ReleaseOnCalmBoard()
    {
        var first = -1;
        // Tyrs and umbrellas go before MULTIs, however long those have waited; among themselves
        // the oldest goes first.
        for (int i = 0; i < _delayed.Count; i++)
            if (!IsOrdinary(_delayed[i].index) && (first < 0 || _delayed[i].time < _delayed[first].time))
                first = i;

        if (first < 0)
        {
            ReleaseMultis();
            return;
        }
        var (index, time) = _delayed[first];
        // An umbrella keeps what is left of its minimum wait as a delay: with a minimum of 0.5,
        // one queued at 10.0 and released at 10.2 opens after 0.3.
        if (IsTyr(index)) Trigger(index);
        else OpenUmbrella(index, (float)Math.Max(0, time + GameFieldConfig.UMBRELLA_ACTIVATION_DELAY_MIN - Time));
    }

    /// <summary>Activates the MULTIs that have waited longest, one for each colour that is still free.</summary>
    void ReleaseMultis()
    {
        var count = CountFreeColors();
        if (count == 0) return;

        // With three MULTIs and two free colours, the two oldest start and the third waits anew.
        for (; count > 0 && _delayed.Count > 0; count--)
        {
            var first = _delayed[0];
            foreach (var entry in _delayed)
                if (entry.time < first.time)
                    first = entry;
            results!.triggeredSpecChips.Add((first.index, 0));
            // Removes by index, so a cell that was queued twice is triggered once.
            _delayed.RemoveAll(entry => entry.index == first.index);
        }
        RestartWait(onlyOrdinary: false);
    }

    int CountFreeColors()
    {
        _freeColors.Clear();
        for (int i = 0; i < controller.FieldArea; i++)
            if (MultiDestroyer.CanSelectChip(controller, i) && !_freeColors.Contains(controller.Chips[i]!.color))
                _freeColors.Add(controller.Chips[i]!.color);
        // If colours 1, 2 and 3 can be selected and 2 is being cleared, the count is 2.
        foreach (var (_, color) in _active.Keys) _freeColors.Remove(color);
        return _freeColors.Count;
    }

    void Trigger(int index)
    {
        results!.triggeredSpecChips.Add((index, 0));
        Release(index);
    }

    void OpenUmbrella(int index, float delay)
    {
        results!.umbrellas.Add((index, delay));
        Release(index);
    }

    void Release(int index)
    {
        // The others begin a full wait again, which spaces expired activations apart.
        _delayed.RemoveAll(entry => entry.index == index);
        RestartWait(onlyOrdinary: false);
    }

    void RestartWait(bool onlyOrdinary)
    {
        for (int i = 0; i < _delayed.Count; i++)
            if (!onlyOrdinary || IsOrdinary(_delayed[i].index))
                _delayed[i] = (_delayed[i].index, Time);
    }
}
