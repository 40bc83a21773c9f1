using match3.model;
using match3.rules.mechanics;
using static match3.model.GameFieldChipData;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules;

/// <summary>What the steps of a turn do with pieces, and how the screen hears of it.</summary>
partial class GameFieldLogicCore
{
    /// <summary>Puts a piece into an empty cell, where it arrives after the delay.</summary>
    public void AddChip(int index, GameFieldChipData chip, float delay)
    {
        if (Chips[index] != null)
        {
            LogError("AddChip failed");
            return;
        }
        chip.lastMovedTime = Time + delay;
        Chips[index] = chip;
        Effects?.AddChip(index, chip.GetData(), delay);
    }

    /// <summary>Fills an empty generator cell.</summary>
    public void GenerateChip(int index)
    {
        if (Chips[index] != null)
        {
            LogError("GenerateChip failed");
            return;
        }
        var chip = MkController?.GenerateChip(this, index) ?? GeneratorsController.GenerateChip(index, this);
        if (chip.type == TYPE.OYSTER) chip.grade = Oysters.GetPhase(chip.grade);
        Chips[index] = chip;
        Effects?.GenerateChip(index, chip.GetData());
    }

    /// <summary>Removes a piece and counts it for the goals.</summary>
    /// <param name="supressAnimation">The piece just disappears.</param>
    /// <param name="showSuppressedColorVfx">It disappears with its colour effect.</param>
    /// <param name="disableColorVfx">Another effect shows already.</param>
    public void DestroyChip(int index, float delay, bool supressAnimation, bool showSuppressedColorVfx, bool disableColorVfx)
    {
        if (Chips[index] is not { } chip) return;

        var createIndex = chip.type == TYPE.COLOR ? FindCreateIndex(index) : -1;
        var collected = CollectDestroyed(chip, index, delay, createIndex);
        var suppress = supressAnimation || showSuppressedColorVfx || createIndex >= 0 || DisappearsWithoutAnimation(chip.type);
        var showColorVfx = chip.type == TYPE.COLOR && !collected && (!suppress || showSuppressedColorVfx) && !disableColorVfx;
        Effects?.DestroyChip(index, delay, chip.GetData(), !suppress && !collected, showColorVfx);
        Log(3, $"DestroyChip at {index} in {delay:F2}s, supressAnimation {suppress}, showSuppressedColorVfx {showSuppressedColorVfx} disableColorVfx {disableColorVfx}, collected {collected}, chip {chip}");

        Chips[index] = null;
        Results!.AddDelay(index, ChipDestroyDelay(chip) + delay, DelayType.REGULAR);

        if (chip.type == TYPE.PINATA) Pinatas.DestroyPinata(index, chip, delay);
        else if (chip.type == TYPE.KEY) Chests.AttackChest(index, delay);
        else if (chip.generateChip != null) AddChip(index, chip.generateChip, delay);
    }

    /// <summary>Where the piece flies to become part of a special, -1 for nowhere.</summary>
    int FindCreateIndex(int index)
    {
        foreach (var shape in Results!.shapeResult)
            if (shape.createIndex >= 0 && Array.IndexOf(shape.indexes, index) >= 0)
                return shape.createIndex;
        return -1;
    }

    bool CollectDestroyed(GameFieldChipData chip, int index, float delay, int createIndex)
    {
        if (chip.type == TYPE.POPCORN_BAG && PopcornMachines.PopcornBagCollect(this, index, delay)) return true;
        if (chip.type == TYPE.COLOR && Covers.MatChipCollect(this, index, delay)) return true;
        return GoalsController.CollectChip(this, chip, index, delay, createIndex);
    }

    bool DisappearsWithoutAnimation(TYPE type) => type switch
    {
        TYPE.LINEAR or TYPE.CRAB_IN_SUB or TYPE.EMPTY or TYPE.ICE_CREAM or TYPE.KEY or TYPE.DONUT => true,
        TYPE.BALL => !GoalsController.HasGoal(GoalData.GOAL_TYPE.BALL, 0),
        TYPE.BELL => !GoalsController.HasGoal(GoalData.GOAL_TYPE.BELL, 0),
        _ => false,
    };

    /// <summary>Seconds a cell stays busy after a hit on its piece.</summary>
    public static float ChipDestroyDelay(GameFieldChipData chip)
    {
        const float frame18 = GameFieldConfig.DESTROY_COLLECTABLE_DELAY_18_FRAME;
        const float frame24 = GameFieldConfig.DESTROY_COLLECTABLE_DELAY_24_FRAME;
        var damaged = chip.grade == 1;
        return chip.type switch
        {
            TYPE.MK => 0.13333333f,
            TYPE.CRAB_IN_SUB when damaged => 0.28333333f,
            _ when damaged => 0,
            TYPE.CRAB_IN_SUB when chip.additionalData == 1 => frame24,
            TYPE.COCKTAIL or TYPE.RUBY or TYPE.GEODE or TYPE.OYSTER => frame24,
            TYPE.FLOATER => frame18,
            _ => GameFieldConfig.DESTROY_DELAY,
        };
    }

    /// <summary>Moves a piece by its current fall step; a new piece appears in its own cell.</summary>
    public void FallChip(int from, int to)
    {
        var chip = Chips[from];
        if (chip == null || (from != to && Chips[to] != null))
        {
            LogError("FallChip failed");
            return;
        }
        var coveredBefore = false;
        if (from != to)
        {
            coveredBefore = IsCovered(from);
            Chips[to] = chip;
            Chips[from] = null;
        }
        Effects?.FallChip(chip.fallStep!.Value, coveredBefore, IsCovered(to));
    }

    public void FallStop(int index, bool bounce)
    {
        if (Chips[index] is not { IsFalling: true } chip) return;
        chip.fallStep = null;
        _changes++;
        Effects?.FallStop(index, bounce);
    }

    /// <summary>Exchanges the two pieces of the current fork, or takes that back.</summary>
    public void SwapChips()
    {
        var fork = Results!;
        var (a, b) = (fork.startIndex, fork.endIndex);
        (Chips[a], Chips[b]) = (Chips[b], Chips[a]);
        ArriveBySwap(a);
        ArriveBySwap(b);
        Effects?.SwapChips(a, b);
    }

    void ArriveBySwap(int index)
    {
        Results!.SetDelay(index, GameFieldConfig.SWAP_TIME, DelayType.SWAP);
        if (Chips[index] is { } chip) chip.lastMovedTime = Time + GameFieldConfig.SWAP_TIME;
    }

    /// <summary>Shows how two specials become one.</summary>
    public void MergeSpecChips(int index1, int index2) =>
        Effects?.SwapSpecChips(index1, index2, Chips[index1]!.GetData(), Chips[index2]!.GetData());

    /// <summary>Pushes a piece a little, for the eye only.</summary>
    public void ImpulseChip(int target, int from, float delay)
    {
        if (CanImpulse(target, from)) Effects?.ImpulseChip(target, from, delay);
    }

    public void ImpulseArea(List<(int cell, float delay)> area, int from)
    {
        if (Effects == null) return;
        var pushed = area.FindAll(entry => CanImpulse(entry.cell, from));
        if (pushed.Count > 0) Effects?.ImpulseArea(pushed, from);
    }

    public void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay)
    {
        if (Fences.RemoveFence(index, direction)) Effects?.DestroyFence(index, direction, delay);
    }

    public void Vibrate(Vibration type, float delay) => Effects?.Vibrate(type, delay);

    /// <summary>Nothing falls into the cell for so long.</summary>
    public void BlockFall(int index, float delay) => _fallState.BlockFallUntil(index, Time + delay);

    /// <summary>Queues a big special that must not go off at once.</summary>
    public void DelayActivation(int index, float delay) => _delayedActivationState.AddDelayed(index, Time + delay);

    /// <summary>A MULTI at the cell is clearing a colour, which others should leave to it.</summary>
    public void MultiColorActivationBegin(int index, uint color, double time) =>
        _delayedActivationState.MultiColorActivationBegin(index, color, time);

    public void MultiColorActivationEnd(int index)
    {
        _delayedActivationState.MultiColorActivationEnd(index);
        Vibrate(Vibration.Short, 0);
    }

    public void SetLastUmbrellaActivationInfo(uint color, double time) =>
        _delayedActivationState.SetLastUmbrellaActivationInfo(color, time);

    public (uint color, double time) GetLastUmbrellaActivationInfo() => _delayedActivationState.GetLastUmbrellaActivationInfo();
}
