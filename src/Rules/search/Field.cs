/*
 * Rates what one more hit on a visible cell would do for the goals, taking into account hits that
 * are already under way. Build does this in a fixed order: planned rocket hits, limits, reachable
 * water, the cells themselves, and finally the columns below falling goal pieces. A cell's value
 * has a free share and a share that counts only up to a limit which it may have in common with
 * other cells. The area, line and match methods then sum these values through GetCellValue, with a
 * Counted that keeps a cell from counting twice. Build must run again when the board changes,
 * because the values are a snapshot.
 */
using match3.model;
using match3.rules.mechanics;
using static match3.model.GoalData;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;
using Mechanics = match3.model.LevelData.Mechanics;

namespace match3.rules.search;

/// <summary>The value of one hit on each visible cell for the goals. It is rebuilt often, so it reuses its memory.</summary>
public sealed partial class Field(GameFieldLogicCore controller)
{
    /// <summary>A cell worth this much serves a goal.</summary>
    public const int Valuable = GoalValues.GoalMultiplier;

    /// <summary>
    /// A limitedValue of 0 means that the cell has no limit. The limitId cannot tell this, because
    /// its default of 0 is a valid index.
    /// </summary>
    struct CellValue
    {
        /// <summary>Only counts until the limit is reached.</summary>
        public int limitedValue;

        /// <summary>
        /// Counts whenever the cell is hit, even if the limit is used up.
        /// </summary>
        public int freeValue;

        /// <summary>Index of the cell's limit in the list of limits.</summary>
        public int limitId;

        public readonly int TotalValue => limitedValue + freeValue;
    }

    readonly GoalValues _goals = new(controller);
    readonly Dictionary<int, int> _rocketTargets = [];
    (int width, int height) _size;
    CellValue[] _values = [];
    /// <summary>
    /// By cell; true for water connected to a floater, and for the floater's own cell.
    /// </summary>
    bool[] _reachableWater = [];
    bool _distributeCarpet;

    /// <summary>By cell, the hits that are on their way to it.</summary>
    public int[] Targeted { get; private set; } = [];

    /// <summary>
    /// This is the worth of the cell on its own. Sums over several cells need GetCellValue, which
    /// respects the limits.
    /// </summary>
    public int TotalValue(int index) => _values[index].TotalValue;

    /// <param name="distributeCarpet">For a rocket that lays carpet.</param>
    /// <param name="countRockets">Whether planned hits of flying rockets count as done.</param>
    public void Build(bool distributeCarpet, bool countRockets)
    {
        _distributeCarpet = distributeCarpet;
        if (_size != (controller.FieldWidth, controller.FieldHeight)) Resize();
        Array.Clear(_values);
        Array.Clear(Targeted);
        Activated.Clear();

        // SetLimits subtracts the hits in Targeted from what the goals need, and the cell values
        // depend on both, so the rockets come first.
        if (countRockets) CountAllRocketTargets();
        SetLimits();
        FindReachableWater();
        for (int i = 0; i < _values.Length; i++)
            if (controller.IsIndexInViewport(i))
                CalculateCellValue(i, ref _values[i]);
        // These add to freeValue, whereas CalculateCellValue assigns it, so running them earlier
        // would lose their share.
        CalculatePendantValues(ChipType.PENDANT);
        CalculatePendantValues(ChipType.FISH);
        if (controller.Settings.DrawFieldValue) controller.LogicController?.ShowCellValues([.. Enumerable.Range(0, _values.Length).Select(TotalValue)]);
    }

    /// <summary>
    /// InitOrders leaves the new orders filled with zeros, so Randomize has to run after a change
    /// of size before targets are searched; otherwise only column 0 and row 0 would be looked at.
    /// </summary>
    void Resize()
    {
        _size = (controller.FieldWidth, controller.FieldHeight);
        _values = new CellValue[controller.FieldArea];
        Targeted = new int[controller.FieldArea];
        _reachableWater = new bool[controller.FieldArea];
        InitLimits();
        InitOrders();
    }

    void CountAllRocketTargets()
    {
        controller.States.Propeller.CountTargets(_rocketTargets);
        foreach (var (index, count) in _rocketTargets)
        {
            // A rocket that brings a line may aim at a hole, because the line passes it.
            if (controller.Cells[index] is not { } cell) continue;
            // An obstacle is hit as a whole; a cake only by the hit that opens it.
            var opensCake = cell.type == CellType.CAKE && Targeted[index] == 0 && controller.MultiCellGrade(cell.baseIndex) == 10;
            // Two hits on one cell of an ordinary 2x2 block give all its parts 2. Three hits on
            // one cell of a closed cake give all parts 1 for the opening and that cell another 2.
            // The other parts then have a hit already, so a further entry for the same cake is not
            // taken as a second opening.
            var shared = opensCake ? 1 : cell.Is2By2 && cell.type != CellType.CAKE ? count : 0;
            if (shared > 0)
                foreach (var part in controller.Get2By2Indexes(cell.baseIndex))
                    Targeted[part] += shared;
            Targeted[index] += count - shared;
        }
    }

    /// <summary>
    /// Works from the outside in: towel, cloud, then the content. A planned hit is used up by each
    /// cover it meets, and the first layer without one gives the value. With one hit under way on a
    /// cell with a towel and a cloud, the towel takes it and the cloud is valued. Holes, hidden
    /// cells and cells that cannot be attacked keep the value 0.
    /// </summary>
    void CalculateCellValue(int index, ref CellValue value)
    {
        var carpet = _distributeCarpet && Carpets.CanDistributeCarpetToIndex(controller, index);
        if ((!carpet && !controller.CanAttack(index)) || controller.Cells[index] is not { inHiddenField: false } cell) return;

        // Hits in progress affect the covers first.
        var hits = Targeted[index];
        if (controller.GetTowel(index) is >= 0 and var towel)
        {
            if (hits == 0)
            {
                SetLimited(ref value, _goals.GoalValue(GOAL_TYPE.TOWEL, 1), TowelLimit(towel));
                // The cells of a towel share this limit, so a blast that covers several of them
                // counts the towel once.
                _limits[value.limitId] = 1;
                return;
            }
            hits--;
        }
        if (cell.inCloud)
        {
            if (hits == 0)
            {
                value.freeValue = _goals.GoalValue(GOAL_TYPE.CLOUD, 1);
                return;
            }
            hits--;
        }

        var chip = controller.Chips[index];
        if (chip is { type: ChipType.FLOATER })
        {
            if (hits < cell.grade) value.freeValue = _goals.GoalValue(GOAL_TYPE.FLOATER, (int)cell.grade - hits);
        }
        else if (cell.type != CellType.REGULAR) CalculateObstacle(index, cell, hits, ref value);
        else CalculatePlainCell(index, chip, hits, carpet, ref value);
    }

    static void SetLimited(ref CellValue value, int worth, int limit)
    {
        value.limitedValue = worth;
        value.limitId = limit;
    }

    void CalculatePlainCell(int index, GameFieldChipData? chip, int hits, bool carpet, ref CellValue value)
    {
        // Nothing is left to gain once the protection is used up, if the piece can neither be
        // damaged nor lets the attack through.
        if (chip is { CanDamageChip: false, PassThroughAttack: false } && hits >= chip.ProtectsGrade) return;

        // Hits that remain for the ground. A plain piece or a special passes on the hit that destroys it.
        var groundHits = chip == null ? hits : hits - chip.TotalGrade + (chip.Activable || chip.type == ChipType.COLOR ? 1 : 0);
        // A plain piece with a total grade of 2 and no hits under way gives 0 - 2 + 1 = -1, so the
        // next hit does not reach the ground. With one hit under way it gives 0, and the glass
        // counts in full.
        if (carpet) value.freeValue = _goals.GoalValue(GOAL_TYPE.CARPET, 1);
        else if (groundHits >= 0) value.freeValue = GetGlassValue(index, groundHits);
        if (chip == null || hits >= chip.TotalGrade) return;

        // A cell has room for one limit only, so a mat that still needs this colour takes
        // precedence over the colour goal.
        if (chip.type == ChipType.COLOR && _limits[MatLimit(chip.color)] > 0)
        {
            SetLimited(ref value, _goals.GoalValue(GOAL_TYPE.MAT, 1), MatLimit(chip.color));
            return;
        }

        AddChip(chip, hits, ref value);
        // Breaking the cover of a piece that serves a goal is worth as much as goal progress;
        // other covers only decide between targets of little value.
        var serves = chip.type == ChipType.RUBY || value.TotalValue >= Valuable;
        value.freeValue += GetAdditionalBlockerValue(chip, hits) * (serves ? GoalValues.GoalMultiplier : 1);
        // The next hit only brings the glass closer. With 2 layers and groundHits of -1 it is
        // valued like glass of 3 layers.
        if (value.TotalValue < Valuable && groundHits < 0 && controller.Cells[index]!.glassCounter > 0)
            value.freeValue += GetGlassValue(index, groundHits);
    }

    void AddChip(GameFieldChipData chip, int hits, ref CellValue value)
    {
        var left = chip.TotalGrade - hits;
        var goal = GameFieldGoalsController.GetChipGoalType(chip.type);
        switch (chip.type)
        {
            // A ruby has no value of its own here; the caller raises the value of its covers
            // instead.
            case ChipType.RUBY:
                break;
            case ChipType.MK:
                value.freeValue += _goals.GoalValue(goal, left, chip.color, chip.additionalData, Mechanics.MK);
                break;
            // If the limit is not above 0, the default case applies and the worth becomes a free
            // value.
            case ChipType.COLOR when _limits[ColorLimit(chip.color)] > 0:
                SetLimited(ref value, _goals.GoalValue(goal, Math.Min(chip.ChipGrade, left), chip.color), ColorLimit(chip.color));
                break;
            default:
                // The grade is capped at that of the piece itself, so protective layers do not
                // count towards the goal. A piece of grade 1 with a total of 3 left is valued for
                // 1.
                value.freeValue += _goals.GoalValue(goal, Math.Min(chip.ChipGrade, left), chip.color, chip.additionalData);
                break;
        }
    }

    /// <summary>Returns the value of the piece's layer that the next hit affects.</summary>
    int GetAdditionalBlockerValue(GameFieldChipData chip, int hits)
    {
        var (layers, mechanic) = chip.ice > hits ? (chip.ice, Mechanics.ICE)
            : chip.chain > hits ? (chip.chain, Mechanics.CHAIN)
            : chip.amber > hits ? (chip.amber, Mechanics.AMBER)
            : (0, Mechanics.ICE);
        return layers == 0 ? 0 : _goals.GoalValue(null, layers - hits, 0, 0, mechanic);
    }

    int GetGlassValue(int index, int hits)
    {
        var layers = (int)controller.Cells[index]!.glassCounter - hits;
        // Glass that the planned hits have already cleared is worth 0. Negative hits stand for
        // layers above the glass and are added to its own.
        return hits >= 0 && layers <= 0 ? 0 : _goals.GoalValue(_goals.GetGlassGoal(index), layers);
    }

    void CalculateObstacle(int index, GameFieldCellData cell, int hits, ref CellValue value)
    {
        var goal = GameFieldGoalsController.GetCellGoalType(cell);
        var left = (int)cell.grade - hits;
        switch (cell.type)
        {
            case CellType.WATER when left > 0:
                // Water that a floater can reach is worth as much as a goal; other water has just
                // the value of its mechanic.
                value.freeValue = _reachableWater[index] ? GoalValues.GoalMultiplier : _goals.GoalValue(null, left, 0, 0, Mechanics.WATER);
                break;
            case CellType.FLOWER_BED:
                // The last grade has no value; the walk below falling pieces ends at such a bed as
                // well.
                if (left > 1) value.freeValue = _goals.GoalValue(goal, left);
                break;
            case CellType.CAMERA or CellType.MONKEY:
                var limit = cell.type == CellType.CAMERA ? CameraLimit : MonkeyLimit;
                if (_limits[limit] > 0) SetLimited(ref value, _goals.GoalValue(goal, 1), limit);
                break;
            case CellType.FLOWER_POT:
                if (left > 0 && _limits[FlowerPotLimit] > 0) SetLimited(ref value, _goals.GoalValue(goal, left), FlowerPotLimit);
                break;
            // The types named above are matched first, even if they cover 2x2 cells, so this takes
            // only the remaining blocks.
            case var _ when cell.Is2By2:
                CalculateBlock(index, cell, goal, hits, ref value);
                break;
            default:
                // Hits beyond the grade go to the glass: grade 1 with 2 hits gives left = -1, so
                // one hit has reached it.
                value.freeValue = left > 0 ? _goals.GoalValue(goal, left) : GetGlassValue(index, -left);
                break;
        }
    }

    void CalculateBlock(int index, GameFieldCellData cell, GOAL_TYPE? goal, int hits, ref CellValue value)
    {
        var left = controller.MultiCellGrade(cell.baseIndex) - hits;
        if (left <= 0)
        {
            // A TYR leaves a MULTI on its base cell, so no glass is counted for the hits that
            // follow.
            if (cell.type != CellType.TYR) value.freeValue = GetGlassValue(index, -left);
            return;
        }

        var worth = _goals.GoalValue(goal, left, 0, 0, cell.type == CellType.SAFE ? Mechanics.SAFE : null);
        // A cake yields a piece for each hit on any of its cells; other obstacles take one hit at a time.
        if (cell.type == CellType.CAKE && left is >= 4 and <= 9)
        {
            value.freeValue = worth;
            return;
        }
        SetLimited(ref value, worth, BlockLimit(cell.baseIndex));
        // A blast over all four cells counts a cake with 2 left twice, and an ordinary block once.
        _limits[value.limitId] = cell.type == CellType.CAKE && left <= 3 ? left : 1;
    }

    /// <summary>Finds water that a floater can reach.</summary>
    void FindReachableWater()
    {
        Array.Clear(_reachableWater);
        for (int i = 0; i < controller.FieldArea; i++)
            if (controller.Chips[i] is { type: ChipType.FLOATER })
                Flood(i);
    }

    void Flood(int index)
    {
        // Marking a cell before visiting its neighbours ends the recursion on connected water, and
        // spares a second floater on the same water the whole search.
        if (_reachableWater[index]) return;
        _reachableWater[index] = true;
        foreach (var neighbour in controller.FindNeighbours(index))
            if (controller.Cells[neighbour] is { type: CellType.WATER })
                Flood(neighbour);
    }
}
