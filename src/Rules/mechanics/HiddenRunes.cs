/*
 * Checks, for a given cell, the rune anchored there and those whose anchors are in the cell's
 * links. A rune escapes when its anchor and all cells of its shape are without glass; it is then
 * unlinked from those cells, its type is set to none, and it is counted for the goal.
 */
using match3.model;

namespace match3.rules.mechanics;

/// <summary>Runes under glass are collected once all their glass is gone.</summary>
public static class HiddenRunes
{
    /// <summary>Collects the runes under the cell if no glass covers them any more.</summary>
    public static void CheckRunes(GameFieldLogicCore core, int index, float delay)
    {
        if (index >= core.Runes.Length) return;

        CheckRune(core, index, delay);
        // Copied because EscapeRune removes anchors from these links during the loop.
        int[] others = [.. core.Runes[index].links];
        foreach (var anchor in others) CheckRune(core, anchor, delay);
    }

    static void CheckRune(GameFieldLogicCore core, int anchor, float delay)
    {
        var rune = core.Runes[anchor];
        if (GameFieldRuneData.GetIndexesByRuneType(rune.type) is not { } shape || !CheckRuneIndexFree(core, anchor)) return;
        if (Array.TrueForAll(shape, cell => CheckRuneIndexFree(core, core.IndexAtDistance(anchor, cell.x, cell.y))))
            EscapeRune(core, anchor, shape, delay);
    }

    static bool CheckRuneIndexFree(GameFieldLogicCore core, int index) => core.Cells[index] is null or { glassCounter: 0 };

    static void EscapeRune(GameFieldLogicCore core, int anchor, (int x, int y)[] shape, float delay)
    {
        const float cellSize = GameFieldConfig.GAME_FIELD_CELL_SIZE;
        var (x, y) = core.IndexToIndexedXY(anchor);
        var (lastX, lastY) = shape[^1];
        // Takes the last offset of the shape as its far corner. Anchor (2, 3) with last offset (1,
        // 2) gives (2.5, -4) in cell sizes; y is negated.
        var center = ((x + lastX / 2f) * cellSize, -(y + lastY / 2f) * cellSize);

        foreach (var (dx, dy) in shape) core.Runes[core.IndexAtDistance(anchor, dx, dy)].links.Remove(anchor);
        var type = core.Runes[anchor].type;
        core.Runes[anchor].type = GameFieldRuneData.RUNE_TYPE.none;
        core.GoalsController.CollectRune(core, center, type, delay);
        core.Effects?.Covers.RemoveRune(anchor, delay);
    }
}
