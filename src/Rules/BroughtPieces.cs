using static match3.model.GameFieldChipData;

namespace match3.rules;

/// <summary>Pieces that the player brings along: boosters chosen before the level, and the piece that holds cards.</summary>
public static class BroughtPieces
{
    /// <summary>Returns the cells for the boosters chosen before the level, best first.</summary>
    public static List<int> StartBoostersAvailableIndexes(this GameFieldLogicCore core, bool hasTutorial)
    {
        List<int> free = [], tagged = [], listed = [];
        for (int i = 0; i < core.FieldArea; i++)
        {
            if (!core.IsIndexInViewport(i) || core.Cells[i] == null || core.IsCovered(i)
                || core.Chips[i] is not { type: TYPE.COLOR, Idle: true, HasProtects: false } chip) continue;
            if (!core.StartBoosterLastCells.Contains(i)) (chip.tag ? tagged : free).Add(i);
            else if (!hasTutorial) listed.Add(i);
        }
        core.Reshuffler.OtherShuffle(free);
        core.Reshuffler.OtherShuffle(tagged);
        core.Reshuffler.OtherShuffle(listed);
        return [.. free, .. tagged, .. listed];
    }

    /// <summary>Turns the piece at the cell into a special, which counts as collected. Returns false if there is no piece.</summary>
    public static bool PlaceBooster(this GameFieldLogicCore core, int index, uint data)
    {
        lock (core.Worker.FieldLock)
        {
            if (core.Chips[index] is not { } chip) return false;
            core.GoalsController.CollectChip(core, chip, index, 0, -1);
            chip.SetData(data);
            return true;
        }
    }

    /// <summary>Makes the piece with cards vulnerable once it has come to rest.</summary>
    public static void UnlockMkChip(this GameFieldLogicCore core)
    {
        lock (core.Worker.FieldLock)
            if (Array.Find(core.Chips, chip => chip is { type: TYPE.MK }) is { } chip)
                chip.additionalData = 0;
    }
}
