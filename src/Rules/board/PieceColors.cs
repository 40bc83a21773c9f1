using match3.rules.search;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules.board;

/// <summary>Gives pieces random colours in such a way that nothing matches yet but the player has a move.</summary>
static class PieceColors
{
    /// <summary>A level that starts with fewer possible swaps is dealt again, if that helps.</summary>
    const int WantedSwaps = 4;

    const int MostDeals = 20;

    public static void FillRandomChips(this GameFieldLogicCore core, List<int> randomCells)
    {
        if (randomCells.Count == 0 || core.Deal(randomCells)) return;

        core.LogError("Random piece fill: attempt limit reached");
        foreach (var index in randomCells)
        {
            var chip = core.Chips[index]!;
            if (chip.color != 0) continue;
            if (chip.HasProtects) (chip.type, chip.grade) = (ChipType.EMPTY, 0);
            else core.Chips[index] = null;
        }
    }

    /// <summary>Colours the pieces so that nothing matches yet but the player has a move. Returns false if that is impossible.</summary>
    public static bool ColorChips(this GameFieldLogicCore core, List<int> cells, int attempts = 100)
    {
        var basket = new List<uint>(core.GeneratorsController.GetColorBasket());
        for (int attempt = 0; attempt < attempts; attempt++)
            if (cells.TrueForAll(index => GenerateChipAndCheck(core, index, basket)) && PossibleMovesSearcher.HasMoves(core))
                return true;
        return false;
    }

    /// <summary>Keeps the deal with the most swaps, and stops when there are enough.</summary>
    static bool Deal(this GameFieldLogicCore core, List<int> cells)
    {
        List<uint>? best = null;
        for (int deal = 0, most = -1; deal < MostDeals && most < WantedSwaps && core.ColorChips(cells); deal++)
        {
            int swaps = PossibleMovesSearcher.CountSwaps(core);
            if (swaps <= most) continue;
            (most, best) = (swaps, cells.ConvertAll(index => core.Chips[index]!.color));
        }
        if (best == null) return false;
        for (int i = 0; i < cells.Count; i++) core.Chips[cells[i]]!.color = best[i];
        return true;
    }

    /// <summary>Gives the piece a random colour that makes no match. Returns false if every colour would.</summary>
    static bool GenerateChipAndCheck(GameFieldLogicCore core, int index, List<uint> basket)
    {
        var chip = core.Chips[index]!;
        core.Reshuffler.LogicShuffle(basket);
        foreach (var color in basket)
        {
            chip.color = color;
            if (!IsMatched(core, index)) return true;
        }
        chip.color = 0;
        return false;
    }

    /// <summary>Whether the piece is part of a line of three or a square of its colour.</summary>
    static bool IsMatched(GameFieldLogicCore core, int index)
    {
        var (x, y) = core.IndexToIndexedXY(index);
        var color = MatchColor(core, x, y);
        if (color == 0) return false;
        if (Run(1, 0) + Run(-1, 0) >= 2 || Run(0, 1) + Run(0, -1) >= 2) return true;
        return Square(1, 1) || Square(1, -1) || Square(-1, 1) || Square(-1, -1);

        int Run(int dx, int dy)
        {
            var length = 0;
            while (length < 2 && MatchColor(core, x + dx * (length + 1), y + dy * (length + 1)) == color) length++;
            return length;
        }

        bool Square(int dx, int dy) =>
            MatchColor(core, x + dx, y) == color && MatchColor(core, x, y + dy) == color && MatchColor(core, x + dx, y + dy) == color;
    }

    /// <summary>Returns the colour with which the cell can match; 0 for none.</summary>
    static uint MatchColor(GameFieldLogicCore core, int x, int y)
    {
        if (!core.IsCellInField(x, y)) return 0;
        var index = core.IndexedXYtoIndex(x, y);
        return core.Chips[index] is { CanMatch: true } chip && !core.IsCovered(index) ? chip.color : 0;
    }
}
