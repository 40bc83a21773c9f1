using match3.model;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>Chests, which only keys can open: each destroyed key opens the marked chest.</summary>
public sealed class Chests(GameFieldLogicCore core)
{
    const float OpenDuration = 0.3f;

    // The closed chests; the lowest priority opens first.
    readonly List<(int index, int priority)> _chestPriorities = [];
    readonly List<int> _candidates = [];
    int _markedTarget;

    /// <summary>The chest that the next key opens; -1 for none.</summary>
    public int NextChestTarget { get; private set; } = -1;

    /// <summary>Marks the target on the screen if it is a new one.</summary>
    public void HintNextChestTarget(float delay)
    {
        if (NextChestTarget == _markedTarget) return;
        _markedTarget = NextChestTarget;
        core.Effects?.Obstacles.HintNextChestTarget(delay, NextChestTarget);
    }

    public void AttackChest(int keyIndex, float delay)
    {
        FindNextChestTarget();
        var chest = NextChestTarget;
        if (chest < 0) return;

        var arrival = delay + GameFieldConfig.KEY_FLY_TIME;
        _chestPriorities.RemoveAll(entry => entry.index == chest);
        core.FreeCell(chest, arrival + OpenDuration, DelayType.REGULAR);
        core.Effects?.Obstacles.DestroyChest(keyIndex, chest, core.Cells[chest]!.GetData(true), delay);
        core.GoalsController.CollectChest(core, arrival);
        NextChestTarget = -1;
        FindNextChestTarget();
        HintNextChestTarget(arrival);
    }

    /// <param name="priorities">Pairs of a chest's cell and its priority; other chests have priority 0.</param>
    internal void Init(List<int> priorities)
    {
        _chestPriorities.Clear();
        for (int i = 0; i + 1 < priorities.Count; i += 2)
            if (IsChest(priorities[i]))
                _chestPriorities.Add((priorities[i], priorities[i + 1]));
        for (int i = 0; i < core.FieldArea; i++)
            if (IsChest(i) && !_chestPriorities.Exists(chest => chest.index == i))
                _chestPriorities.Add((i, 0));

        NextChestTarget = _markedTarget = -1;
        FindNextChestTarget();
    }

    /// <summary>Chooses a target if there is none. Only the board calls this, never the screen, so that games are reproducible.</summary>
    internal void FindNextChestTarget()
    {
        if (NextChestTarget >= 0) return;

        _candidates.Clear();
        var lowest = int.MaxValue;
        foreach (var (index, priority) in _chestPriorities)
        {
            if (priority > lowest || !core.IsIndexInViewport(index) || core.IsCovered(index)) continue;
            if (priority < lowest) _candidates.Clear();
            lowest = priority;
            _candidates.Add(index);
        }
        if (_candidates.Count > 0) NextChestTarget = _candidates[core.LogicRandom.Next(_candidates.Count)];
    }

    bool IsChest(int index) => (uint)index < (uint)core.Cells.Length && core.Cells[index] is { type: GameFieldCellData.TYPE.CHEST };
}
