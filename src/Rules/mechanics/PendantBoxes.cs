/*
 * Breaks pendant boxes hit by hit and places their pendants on random suitable cells.
 * AttackPendantBox lowers the grade in the base cell and, at 0, frees the four cells and generates
 * the pendants. Those that find no target go to a waiting list, which PlaceWaiting tries again
 * later. Init must supply the zones for each level and also empties that list.
 */
using match3.model;
using static match3.model.GameFieldChipData;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>Boxes that throw three pendants onto the board when they break.</summary>
public sealed class PendantBoxes(GameFieldLogicCore core)
{
    const int Pendants = 3;
    const float BoxFallDelay = 0.3f;
    const float FlightDuration = 0.5f;

    // Pendants that found no place yet: they try again when the board has come to rest.
    readonly List<(int baseIndex, int number)> _waiting = [];
    /// <summary>
    /// FindTargets returns this very list, so a result is valid only until the next call.
    /// </summary>
    readonly List<int> _candidates = [];
    readonly List<int> _preferred = [];
    List<int> _zones = [];

    /// <param name="zones">Cells where pendants prefer to land.</param>
    internal void Init(List<int> zones)
    {
        _zones = zones;
        _waiting.Clear();
    }

    public ATTACK_RESULT AttackPendantBox(int index, float delay)
    {
        var baseIndex = core.Cells[index]!.baseIndex;
        var grade = --core.Cells[baseIndex]!.grade;
        core.Effects?.Obstacles.UpdatePendantBox(baseIndex, grade, delay);
        if (grade > 0) return Containers.Damage(core, baseIndex, 0);

        Containers.Free(core, baseIndex, delay + BoxFallDelay, DelayType.HARD);
        // The flights last 0.5, 0.6 and 0.7, so the pendants land one after another.
        for (int i = 0; i < Pendants; i++) GeneratePendant(baseIndex, delay, i * 0.1f, i);
        core.GoalsController.CollectPendantBox(core, delay);
        return ATTACK_RESULT.DESTRUCTION;
    }

    /// <summary>Whether there is now room for waiting pendants.</summary>
    internal bool CanPlaceWaiting() => _waiting.Count > 0 && FindTargets().Count > 0;

    internal void PlaceWaiting()
    {
        if (_waiting.Count == 0) return;
        (int baseIndex, int number)[] waiting = [.. _waiting];
        // Emptied before the loop, because GeneratePendant puts a pendant back on the list if
        // there is still no room.
        _waiting.Clear();
        foreach (var (baseIndex, number) in waiting) GeneratePendant(baseIndex, 0, 0, number);
    }

    void GeneratePendant(int baseIndex, float delay, float additionalDuration, int number)
    {
        var targets = FindTargets();
        if (targets.Count == 0)
        {
            _waiting.Add((baseIndex, number));
            return;
        }

        var target = targets[core.LogicRandom.Next(targets.Count)];
        var flight = additionalDuration + FlightDuration;
        core.Effects?.Goals.ShowGemSpawnVFX(baseIndex, target, delay, flight, number);
        var landing = delay + flight + 0.01f;
        var pendant = new GameFieldChipData(TYPE.PENDANT);
        if (core.ReplaceSpecial(target, pendant, landing)) return;

        // The old piece is hit first and the pendant follows 0.01 later, so that it takes the
        // cleared cell.
        core.AttackChip(target, delay + flight, true, false);
        core.AddChip(target, pendant, landing);
        core.Results!.AddDelay(target, landing + 0.1f, DelayType.REGULAR);
    }

    /// <summary>Returns cells that can take a pendant. Plain pieces in the level's zones come first.</summary>
    List<int> FindTargets()
    {
        _candidates.Clear();
        for (int i = 0; i < core.FieldArea; i++)
            if (core.Cells[i] is { type: GameFieldCellData.TYPE.REGULAR, exit: false } && !core.IsCovered(i) && !core.IsDelayedHard(i)
                && core.IsIndexInViewport(i)
                && core.Chips[i] is null or { CanActivate: true } or { type: TYPE.COLOR, Idle: true, HasProtects: false })
                _candidates.Add(i);
        // Each step narrows what the previous one left, so earlier conditions weigh more. With an
        // empty cell 4, a special on 7, a plain piece on 9 and zone cell 7, the list goes from 4,
        // 7, 9 to 7, 9 and then to 7; the last step matches nothing and leaves it.
        Prefer(index => core.Chips[index] != null);
        Prefer(_zones.Contains);
        Prefer(index => core.Chips[index] is { type: TYPE.COLOR });
        return _candidates;
    }

    void Prefer(Predicate<int> condition)
    {
        _preferred.Clear();
        foreach (var index in _candidates)
            if (condition(index))
                _preferred.Add(index);
        // A condition that no candidate meets is dropped, so a non-empty list never becomes empty.
        if (_preferred.Count == 0) return;
        _candidates.Clear();
        _candidates.AddRange(_preferred);
    }
}
