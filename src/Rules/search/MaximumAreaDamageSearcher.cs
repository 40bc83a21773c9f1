using match3.model;
using match3.rules.destroyers;
using static match3.model.GameFieldChipData;
using CellType = match3.model.GameFieldCellData.TYPE;

namespace match3.rules.search;

/// <summary>Evaluates the board with regard to the goals: targets for rockets and seeds, the value of moves, and the remaining work.</summary>
public sealed partial class MaximumAreaDamageSearcher(GameFieldLogicCore controller)
{
    readonly Field _field = new(controller);

    readonly List<int> _attackable = [];

    /// <summary>Finds all cells where a hit serves a goal, ignoring hits in progress.</summary>
    public void GetAllValuableIndexes(bool distributeCarpet, CellSet indexes)
    {
        indexes.Clear();
        _field.Build(distributeCarpet, countRockets: false);
        for (int i = 0; i < controller.FieldArea; i++)
            if (_field.TotalValue(i) >= Field.Valuable)
                indexes.Add(i);
    }

    /// <summary>Returns where a rocket should land, or -1, and whether that serves a goal.</summary>
    public (int index, bool valuable) SearchRocketTarget(SPEC_LOGIC specLogic, uint orientation, bool distributeCarpet)
    {
        _field.Build(distributeCarpet, countRockets: true);
        _field.Randomize(forPlayer: false);
        var target = specLogic switch
        {
            SPEC_LOGIC.LINE_FLY when orientation != 0 => _field.FindMaxColValue(_field.Begin()).target,
            SPEC_LOGIC.LINE_FLY => _field.FindMaxRowValue(_field.Begin()).target,
            SPEC_LOGIC.BOMB_FLY => _field.FindMaxAreaValue(BombDestroyer.BOMB, _field.Begin()).target,
            _ => SearchSingleTarget(null),
        };
        if (target < 0) target = GetAnyTargetIndex();
        return (target, target >= 0 && _field.TotalValue(target) >= Field.Valuable);
    }

    /// <summary>Returns different cells for the given number of seeds, or as many as can be hit.</summary>
    public List<int> SearchPopcornSeedTargets(int count)
    {
        var chosen = new CellSet();
        _field.Build(distributeCarpet: false, countRockets: true);
        _field.Randomize(forPlayer: false);
        for (int i = 0; i < count; i++)
        {
            var index = SearchSingleTarget(chosen);
            if (index < 0) break;
            chosen.Add(MarkHit(index));
        }
        if (chosen.Count < count) AddRandomTargets(chosen, count - chosen.Count);
        return [.. chosen.AsSpan()];
    }

    int GetAnyTargetIndex()
    {
        FindAttackable();
        return _attackable.Count == 0 ? -1 : _attackable[controller.LogicRandom.Next(_attackable.Count)];
    }

    void FindAttackable()
    {
        _attackable.Clear();
        for (int i = 0; i < controller.FieldArea; i++)
            if (controller.CanAttack(i) && !controller.Cells[i]!.inHiddenField)
                _attackable.Add(i);
    }

    /// <summary>Returns the best cell for one hit, or -1. Among equal cells, the last one in random order is used.</summary>
    int SearchSingleTarget(CellSet? exclude)
    {
        var potsThrow = controller.HasFlowerPotMechanic && controller.Flowerpots.CanChoseFlowerPotAsTarget();
        var (bestRating, most, target) = (int.MaxValue, 0, -1);
        foreach (var index in _field.RandomizedViewportIndexes)
        {
            if (exclude?.Contains(index) == true || controller.Cells[index] is not { inHiddenField: false } cell) continue;
            var value = _field.TotalValue(index);
            if ((value == 0 && !controller.CanAttack(index)) || (cell.type == CellType.FLOWER_POT && !potsThrow)) continue;

            var rating = RateTarget(index, cell, value);
            if (rating > bestRating || (rating == bestRating && value < most)) continue;
            (bestRating, most, target) = (rating, value, index);
        }
        return target;
    }

    /// <summary>
    /// Lower is better: first cells that serve a goal, those with the fewest hits on their way to them in front, then
    /// cells with layers, then any. Resting cells come before busy ones, and specials last.
    /// </summary>
    int RateTarget(int index, GameFieldCellData cell, int value)
    {
        const int valuableSpecial = 100_000;
        const int layered = 200_000;
        const int other = 300_000;
        var hits = _field.Targeted[index];
        var chip = controller.Chips[index];
        var isSpecial = chip is { Activable: true };
        var isBusy = controller.IsDelayed(index, true) ? 1 : 0;

        if (value >= Field.Valuable && !isSpecial) return hits == 0 ? isBusy : 1 + hits;
        if (value >= Field.Valuable && hits == 0) return valuableSpecial;
        if (HasLayers(cell, chip, hits)) return layered;
        return other + (isSpecial ? 2 : isBusy);
    }

    static bool HasLayers(GameFieldCellData cell, GameFieldChipData? chip, int hits) =>
        (chip != null && Math.Max(chip.amber, Math.Max(chip.ice, chip.chain)) > hits)
        || (cell.type == CellType.WATER && chip is not { type: TYPE.FLOATER } && cell.grade >= hits)
        || chip is { type: TYPE.CRAB_IN_SUB, additionalData: 0 };

    /// <summary>Makes later seeds choose other cells. Returns the cell that represents the whole obstacle.</summary>
    int MarkHit(int index)
    {
        var targeted = _field.Targeted;
        if (controller.Cells[index] is { Is2By2: true, baseIndex: var baseIndex })
        {
            foreach (var part in controller.Get2By2Indexes(baseIndex)) targeted[part] += 1 + controller.MultiCellGrade(baseIndex);
            return baseIndex;
        }
        if (controller.GetTowel(index) is >= 0 and var towel)
        {
            var (top, length, _, _) = controller.Towels[towel];
            for (int i = 0; i < length; i++) targeted[top + i * controller.FieldWidth]++;
        }
        else targeted[index]++;
        return index;
    }

    void AddRandomTargets(CellSet chosen, int missing)
    {
        FindAttackable();
        _attackable.RemoveAll(index => _field.Targeted[index] != 0);
        if (_attackable.Count > missing) controller.Reshuffler.LogicShuffle(_attackable);
        foreach (var index in _attackable.Take(missing)) chosen.Add(index);
    }
}
