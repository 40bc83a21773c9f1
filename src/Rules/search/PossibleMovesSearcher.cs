/*
 * Gathers three kinds of move into one list: merges of two specials, swaps that complete a
 * pattern, and activations of a special by tap or swap. The list is shuffled and then grouped, so
 * that everything one input causes ends up in one result. HasMoves answers the yes or no question
 * without building the list, and CountSwaps groups only the pattern moves.
 */
using match3.model;
using match3.rules.destroyers;
using static match3.model.PossibleMoveData;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules.search;

/// <summary>Lists the player's possible moves on the resting board.</summary>
public static class PossibleMovesSearcher
{
    /// <summary>Returns all moves in random order. Specials are tapped, and optionally also swapped with plain pieces.</summary>
    public static List<PossibleMoveResult> Search(GameFieldLogicCore controller, bool activateByTapOnly)
    {
        var moves = new List<PossibleMoveData>();
        SearchSpecMerge(controller, moves);
        PatternMoveSearcher.Search(controller, controller.Chips, moves);
        SearchSpecActivation(controller, moves, activateByTapOnly);
        // Must come before combining: a result takes the place of its first part, so this decides
        // the order of the results and of the parts within them.
        controller.Reshuffler.OtherShuffle(moves);
        return CombineResults(moves);
    }

    /// <summary>
    /// Swaps that activate a special need no check of their own, because SearchSpecActivation lists
    /// them only for specials that can also be tapped.
    /// </summary>
    public static bool HasMoves(GameFieldLogicCore controller)
    {
        for (int i = 0; i < controller.FieldArea; i++)
            if (controller.IsIndexInViewport(i) && controller.CanActivateOnTap(i))
                return true;
        return HasMerge(controller) || PatternMoveSearcher.HasMove(controller, controller.Chips);
    }

    /// <summary>Counts the swaps of neighbours that make a match.</summary>
    public static int CountSwaps(GameFieldLogicCore controller)
    {
        var swaps = new List<PossibleMoveData>();
        PatternMoveSearcher.Search(controller, controller.Chips, swaps);
        // Combining makes both directions count once: 10 to 11 and 11 to 10 are one swap.
        return CombineResults(swaps).Count;
    }

    static bool HasMerge(GameFieldLogicCore controller)
    {
        // Looking only right and down still reaches each pair, from whichever of its cells has the
        // lower index.
        for (int i = 0; i < controller.FieldArea; i++)
            if (CanMerge(controller, i) && (CanMergeWith(controller, i, 1, 0) || CanMergeWith(controller, i, 0, 1)))
                return true;
        return false;
    }

    static void SearchSpecMerge(GameFieldLogicCore controller, List<PossibleMoveData> moves)
    {
        for (int i = 0; i < controller.FieldArea; i++)
        {
            if (!CanMerge(controller, i)) continue;
            if (CanMergeWith(controller, i, 1, 0)) AddMerge(i, i + 1);
            if (CanMergeWith(controller, i, 0, 1)) AddMerge(i, i + controller.FieldWidth);
        }

        // The combined effect starts where the moved special arrives, so both ways count.
        void AddMerge(int from, int to)
        {
            var (first, second) = (controller.Chips[from]!.type, controller.Chips[to]!.type);
            // A merge has no colour and no matched cells, hence 0 and null.
            moves.Add(new PossibleMoveData(MoveType.Merge, from, to, 0, null, first, second));
            moves.Add(new PossibleMoveData(MoveType.Merge, to, from, 0, null, second, first));
        }
    }

    static bool CanMerge(GameFieldLogicCore controller, int index) =>
        controller.Chips[index] is { CanActivate: true } && controller.IsIndexInViewport(index) && !controller.IsCovered(index);

    static bool CanMergeWith(GameFieldLogicCore controller, int index, int dx, int dy)
    {
        var (x, y) = controller.IndexToIndexedXY(index);
        // Without this check, a cell in the last column would be paired with the first cell of the
        // next row.
        if (!controller.IsCellInField(x + dx, y + dy)) return false;
        var neighbour = controller.IndexedXYtoIndex(x + dx, y + dy);
        return CanMerge(controller, neighbour) && !controller.Fences.IsFenceBetweenCells(index, neighbour)
            && MultiDestroyer.CanMerge(controller, index, neighbour);
    }

    static void SearchSpecActivation(GameFieldLogicCore controller, List<PossibleMoveData> moves, bool tapOnly)
    {
        for (int i = 0; i < controller.FieldArea; i++)
        {
            if (!controller.IsIndexInViewport(i) || !controller.CanActivateOnTap(i)) continue;
            // A tap is stored as a move from a cell to itself.
            moves.Add(new PossibleMoveData(MoveType.Activate, i, i, 0, null, controller.Chips[i]!.type, ChipType.COLOR));
            if (tapOnly) continue;
            foreach (var neighbour in controller.FindNeighbours(i))
                if (controller.IsIndexInViewport(neighbour))
                    CheckSwap(controller, moves, i, neighbour);
        }
    }

    static void CheckSwap(GameFieldLogicCore controller, List<PossibleMoveData> moves, int from, int to)
    {
        var met = controller.Chips[to];
        // Two specials side by side are left to SearchSpecMerge. An empty target is accepted here
        // if CanMoveChipTo allows it.
        if (!controller.CanMoveChipTo(to) || met is { CanActivate: true } || controller.Fences.IsFenceBetweenCells(from, to)) return;

        var type = controller.Chips[from]!.type;
        // A MULTI takes its colour from the piece it meets, so an empty cell or a piece that
        // cannot match gives no move. This also guarantees that met is not null below.
        if (type == ChipType.MULTI && met is not { CanMatch: true }) return;
        var color = type == ChipType.MULTI ? met!.color : 0;
        moves.Add(new PossibleMoveData(MoveType.Activate, from, to, color, null, type, ChipType.COLOR));
    }

    /// <summary>Combines the effects of one input: a swap may match on both sides, or match and activate a special.</summary>
    static List<PossibleMoveResult> CombineResults(List<PossibleMoveData> moves)
    {
        var results = new List<PossibleMoveResult>();
        foreach (var move in moves)
        {
            // A merge gets a result of its own, so its two directions remain separate moves. Other
            // moves join a result with the same two cells in either order: activating 10 to 11 and
            // matching 11 to 10 become one result with two parts.
            var result = move.Type == MoveType.Merge ? null : FindSameTouch(results, move);
            if (result == null) results.Add(result = new PossibleMoveResult());
            result.Parts.Add(move);
        }
        return results;
    }

    static PossibleMoveResult? FindSameTouch(List<PossibleMoveResult> results, PossibleMoveData move)
    {
        foreach (var result in results)
            if (result.From == move.From && result.To == move.To || result.From == move.To && result.To == move.From)
                return result;
        return null;
    }
}
