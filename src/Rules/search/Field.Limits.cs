/*
 * Caps how many cells of one kind bring their limited value in one evaluation, so that a blast is
 * not credited with more than a goal still needs. SetLimits fills the caps for goals and mats;
 * those of blocks and towels are set later, while cell values are calculated. A Counted records
 * the visited cells and how much of the caps they used, and GetCellValue compares the two.
 */
using match3.model;
using static match3.model.GoalData;
using CellType = match3.model.GameFieldCellData.TYPE;

namespace match3.rules.search;

partial class Field
{
    const int Colors = 32;
    const int CameraLimit = 2 * Colors;
    const int MonkeyLimit = CameraLimit + 1;
    const int FlowerPotLimit = MonkeyLimit + 1;
    const int FirstBlockLimit = FlowerPotLimit + 1;

    // How many cells of each kind count. None do if the goal needs no more.
    int[] _limits = [];

    static int ColorLimit(uint color) => (int)color;

    /// <summary>
    /// Colour 3 has limit 3 for its goal and 35 for its mats. A colour must stay below 32, or the
    /// ranges would overlap.
    /// </summary>
    static int MatLimit(uint color) => Colors + (int)color;

    static int BlockLimit(int baseIndex) => FirstBlockLimit + baseIndex;

    int TowelLimit(int towel) => FirstBlockLimit + controller.FieldArea + towel;

    void InitLimits()
    {
        // Blocks and towels get FieldArea entries each: with 81 cells, blocks use 67 to 147 and
        // towels 148 to 228.
        _limits = new int[FirstBlockLimit + 2 * controller.FieldArea];
        _counted = NewCounted();
        _trial = NewCounted();
        _best = NewCounted();

        Counted NewCounted() => new(_limits.Length, controller.FieldArea);
    }

    void SetLimits()
    {
        Array.Clear(_limits);
        var photos = 0;
        var endingPots = 0;
        for (int i = 0; i < Targeted.Length; i++)
        {
            if (Targeted[i] == 0) continue;
            var cell = controller.Cells[i]!;
            if (cell.type is CellType.CAMERA or CellType.MONKEY) photos += Targeted[i];
            // Hits under way already finish this pot, so its flowers are subtracted from the
            // missing ones below.
            if (cell.type == CellType.FLOWER_POT && Targeted[i] >= cell.grade) endingPots++;
        }

        var goals = controller.GoalsController;
        _limits[CameraLimit] = goals.GoalLeft(GOAL_TYPE.CAMERA, 0) - photos;
        _limits[MonkeyLimit] = goals.GoalLeft(GOAL_TYPE.MONKEY, 0) - photos;
        for (var color = 1u; color <= GameFieldChipData.FLOWER_COLOR; color++)
            _limits[ColorLimit(color)] = goals.GoalLeft(GOAL_TYPE.COLOR, color);
        if (controller.HasFlowerPotMechanic)
        {
            const int flowersOfPot = 3;
            var missing = goals.GoalLeft(GOAL_TYPE.COLOR, GameFieldChipData.FLOWER_COLOR)
                - endingPots * flowersOfPot - controller.Flowerpots.CountFlowers();
            // Rounds up, so 4 missing flowers need (4 + 2) / 3 = 2 pots.
            _limits[FlowerPotLimit] = (missing + flowersOfPot - 1) / flowersOfPot;
        }
        for (int i = 0; i < controller.Mats.Count; i++)
            if (controller.IsMatInViewport(i))
                _limits[MatLimit(controller.Mats[i].color)] += controller.Mats[i].count;
    }

    /// <summary>The cells that one evaluation has counted, and how much of each limit that took.</summary>
    public sealed class Counted(int limits, int cells)
    {
        internal readonly int[] Limits = new int[limits];
        internal readonly bool[] Cells = new bool[cells];

        public void Clear()
        {
            Array.Clear(Limits);
            Array.Clear(Cells);
        }

        /// <summary>
        /// Both must come from the same InitLimits, since CopyTo throws if the target array is
        /// shorter.
        /// </summary>
        internal void CopyFrom(Counted other)
        {
            other.Limits.CopyTo(Limits, 0);
            other.Cells.CopyTo(Cells, 0);
        }
    }
}
