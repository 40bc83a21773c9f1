using match3.model;
using static match3.model.GameFieldChipData;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>Every third hit makes a pot throw three flowers, until there are enough for the goal.</summary>
public sealed class Flowerpots(GameFieldLogicCore core)
{
    const uint HitsToThrow = 3;
    const int Flowers = 3;
    const float FlightDuration = 0.5f;

    // Values of the pot's additional data, which describe its next hit.
    const uint Normal = 0;
    const uint HiddenHit = 1;
    const uint PutOff = 2;
    const uint Pending = 3;

    readonly List<int> _targets = [];
    List<int> _zones = [];

    /// <summary>Counts flowers on the board and in the air.</summary>
    public int CountFlowers()
    {
        var count = 0;
        foreach (var chip in core.Chips)
            if (IsFlower(chip) || IsFlower(chip?.generateChip))
                count++;
        return count;
    }

    /// <summary>Whether the goal needs more flowers than are on the board or will come from hits in progress.</summary>
    public bool CanChoseFlowerPotAsTarget()
    {
        var coming = 0;
        foreach (var fork in core.Forks)
            foreach (var (index, _) in fork.delayedAttacks)
                if (core.Cells[index] is { type: GameFieldCellData.TYPE.FLOWER_POT, grade: 1 })
                    coming += Flowers;
        return CountFlowers() + coming < FlowersNeeded();
    }

    /// <param name="zones">Cells where flowers prefer to land.</param>
    internal void Init(List<int> zones) => _zones = zones;

    public ATTACK_RESULT AttackFlowerpot(int index, float delay)
    {
        var cell = core.Cells[index]!;
        var state = cell.additionalData;
        if (cell.grade > 0)
        {
            cell.grade--;
            core.Effects?.Obstacles.HitFlowerpot(index, cell.grade, delay, cell.grade == 0 && state != PutOff, state != HiddenHit);
        }
        else if (state is PutOff or Pending) core.Effects?.Obstacles.HitFlowerpot(index, 0, delay, state != PutOff, true);
        else return ATTACK_RESULT.NONE;

        if (cell.grade > 0)
        {
            core.Effects?.Covers.UpdateCell(index, cell.GetData(true), delay);
            return ATTACK_RESULT.DAMAGE;
        }
        if (state == PutOff)
        {
            core.Effects?.Covers.UpdateCell(index, cell.GetData(true), 0);
            core.Results!.delayedAttacks.Add((index, delay + GameFieldConfig.GOLDEN_DOUBLE_MULTI_BETWEEN_EXPLOSIONS_DELAY));
            cell.additionalData = Pending;
            return ATTACK_RESULT.NONE;
        }
        Throw(index, delay);
        return ATTACK_RESULT.DAMAGE;
    }

    /// <summary>Flowers from pots keep their colour, because the pots do not replace lost ones.</summary>
    internal bool HasThrown(GameFieldChipData chip) => core.HasFlowerPotMechanic && IsFlower(chip);

    void Throw(int index, float delay)
    {
        for (int i = 0; i < Flowers; i++) GenerateFlower(index, delay);

        var cell = core.Cells[index]!;
        cell.grade = cell.additionalData == Pending ? HitsToThrow - 1 : HitsToThrow;
        if (CountFlowers() < FlowersNeeded())
        {
            core.Effects?.Covers.UpdateCell(index, cell.GetData(true), delay);
            cell.additionalData = Normal;
        }
        else RetireAll(delay);
    }

    /// <summary>Pots that are no longer needed stay on the board and ignore hits.</summary>
    void RetireAll(float delay)
    {
        for (int i = 0; i < core.FieldArea; i++)
        {
            if (core.Cells[i] is not { type: GameFieldCellData.TYPE.FLOWER_POT } pot) continue;
            pot.grade = 0;
            pot.additionalData = Normal;
            core.Effects?.Obstacles.DestroyFlowerpot(i, pot.GetData(true), delay);
        }
    }

    void GenerateFlower(int potIndex, float delay)
    {
        FindFlowerpotTargets();
        if (_targets.Count == 0) return;

        var target = _targets[core.LogicRandom.Next(_targets.Count)];
        var flower = new GameFieldChipData(TYPE.COLOR) { color = FLOWER_COLOR, grade = 1 };
        var landing = delay + FlightDuration;
        if (!core.ReplaceSpecial(target, flower, landing))
        {
            core.AttackChip(target, landing, true, false);
            core.AddChip(target, flower, landing);
            core.Results!.SetDelay(target, landing, DelayType.HARD);
        }
        core.Effects?.Goals.ShowFlowerSpawnVFX(potIndex, target, delay, FlightDuration);
    }

    /// <summary>The best of the cells that can take a flower: those with pieces first, then the empty ones.</summary>
    void FindFlowerpotTargets()
    {
        _targets.Clear();
        var best = int.MaxValue;
        for (int i = 0; i < core.FieldArea; i++)
        {
            if (core.IsDelayedHard(i) || !core.IsIndexInViewport(i) || core.IsCovered(i) || core.Cells[i] is not { IsBlocker: false }) continue;
            if (core.Chips[i] is { } chip && (chip.HasProtects || !(chip.CanActivate || chip is { type: TYPE.COLOR, Idle: true }))) continue;

            var rating = Rate(i);
            if (rating > best) continue;
            if (rating < best) _targets.Clear();
            best = rating;
            _targets.Add(i);
        }
    }

    /// <summary>Lower is better: resting pieces before moving ones, plain pieces before specials, preferred zones before other cells.</summary>
    int Rate(int index)
    {
        const int empty = 12;
        const int worstPiece = 11;
        var outside = _zones.Contains(index) ? 0 : 1;
        if (core.Chips[index] is not { } chip) return empty + outside;

        var rests = !core.IsDelayed(index, true) && !chip.IsFalling;
        if (chip.CanActivate) return (rests ? 5 : 9) + outside;
        if (chip.color != FLOWER_COLOR) return (rests ? 1 : 7) + outside;
        return rests ? 3 + outside : worstPiece;
    }

    int FlowersNeeded() => core.GoalsController.GoalLeft(GoalData.GOAL_TYPE.COLOR, FLOWER_COLOR);

    static bool IsFlower(GameFieldChipData? chip) => chip is { type: TYPE.COLOR, color: FLOWER_COLOR };
}
