using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.rules;

/// <summary>Pieces that the player brings along: boosters chosen before the level, and the piece that holds cards.</summary>
public static class BroughtPieces
{
    /// <summary>Code of a piece that clears its column.</summary>
    const uint VerticalLinear = 1088;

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

    /// <summary>Takes the best cell for a booster. Keeps MULTIs apart while there are other cells.</summary>
    public static int TakeCell(this GameFieldLogicCore core, List<int> free, uint booster)
    {
        int place = 0;
        if (GameFieldChipData.GetType(booster) == TYPE.MULTI)
        {
            place = free.FindIndex(cell => !core.HasNeighbourMulti(cell));
            if (place < 0)
            {
                place = 0;
                core.Log(0, $"Can not avoid double multi placement at {free[0]}");
            }
        }
        int taken = free[place];
        free.RemoveAt(place);
        return taken;
    }

    /// <summary>Returns the code of a booster on the board, where a LINEAR lies or stands.</summary>
    public static uint Turn(uint booster, bool isHorizontal) => GameFieldChipData.GetType(booster) == TYPE.LINEAR && !isHorizontal ? VerticalLinear : booster;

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
