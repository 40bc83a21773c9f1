/*
 * Checks which swaps, taps and boosters the core accepts, and when it ignores input. Most tests
 * put a special case into one row of cells and ask the core directly, without waiting for a move
 * to finish. The hint test sets up its own screen, core and level instead of a TextBoard.
 */
using match3.model;
using match3.rules.search;
using Newtonsoft.Json;
using BoosterType = model.content.boosters.TYPE;

namespace tests;

/// <summary>Possible actions of the player, and when they are allowed.</summary>
public class InputTests
{
    [Fact]
    public void Only_free_pieces_can_be_swapped()
    {
        const string row = "r g/ice v/chain b/amber y/cloud r . BOX1 g r";
        // The fence stands between cells 8 and 9, so that pair is refused although both pieces are
        // free.
        var board = new TextBoard(row, level => level.fences.AddRange([8, 9]));
        (int, int)[] refused = [(0, 0), (0, 1), (2, 3), (5, 4), (6, 5), (8, 7), (8, 9), (-1, 0)];
        foreach (var (from, to) in refused) Assert.False(board.Core.TrySwap(from, to), $"{from} {to}");
        Assert.True(board.Core.TryStartTapOrSwap(5));
        // A piece may move into the empty cell 6, although the swap from 6 to 5 was refused above.
        Assert.True(board.Core.TrySwap(5, 6));
    }

    [Fact]
    public void A_golden_multi_beside_a_bomb_is_neither_offered_nor_swapped_without_two_targets()
    {
        var board = new TextBoard("@ * r bell");
        Assert.Contains(PossibleMovesSearcher.Search(board.Core, activateByTapOnly: true), IsMerge);
        // The flag is the one thing that changes between the two searches, so it alone removes the
        // merge.
        board.Screen.GoldenMultiActive = true;
        Assert.DoesNotContain(PossibleMovesSearcher.Search(board.Core, activateByTapOnly: true), IsMerge);
        Assert.False(board.Core.TrySwap(0, 1));

        // A move with equal ends is a tap.
        static bool IsMerge(PossibleMoveResult move) => move.From != move.To;
    }

    [Fact]
    public void Boosters_can_only_be_used_where_they_have_an_effect()
    {
        var board = new TextBoard("r . BOX1 BOX v/hidden @ CHEST", level => level.hiddenFields.Add(0));
        // Asks about each of the seven cells, so the lists prove the refusals too: neither booster
        // works on the plain piece at 0, the box without a grade at 3 or the hidden piece at 4.
        int[] Usable(BoosterType booster) => [.. Enumerable.Range(0, 7).Where(index => board.Core.CanUseBoosterAt(index, booster))];
        Assert.Equal([2], Usable(BoosterType.BOOSTER_1));
        Assert.Equal([1, 2, 5, 6], Usable(BoosterType.BOOSTER_2));
    }

    [Fact]
    public void Input_pauses_add_up_to_the_longest()
    {
        var core = new TextBoard("r r g r").Core;
        Assert.False(core.IsInputIgnored());
        core.IgnoreInputFor(0.5f, true);
        // The shorter pause ends earlier and must not cut the first one, so the end stays at 0.5.
        core.IgnoreInputFor(0.1f, true);
        Assert.Equal(0.5, core.IgnoreInputUntil);
        Assert.True(core.IsInputIgnored());
    }

    [Fact]
    public void No_input_is_accepted_after_the_last_move()
    {
        var board = new TextBoard("r r g r", level => level.MovesCount = 1);
        // The swap gives r r r g and spends the single move.
        board.Swap((3, 0), (2, 0));
        Assert.Equal((0, LevelData.END_RESON.LOSE), (board.Core.MovesCount, board.Core.GameEndResult));
        Assert.True(board.Core.IsInputIgnored());
    }

    [Fact]
    public void Hints_show_the_moves_of_a_resting_board()
    {
        var (screen, memory) = Screen.Create();
        var core = new GameFieldLogicCore(screen, false, false, new GameFieldSettings { Seed = 1 });
        var level = CellText.ReadLevel("r r g r");
        level.MovesCount = 5;
        // MovesCount was changed after ReadLevel, so the level goes through JSON once more to
        // repeat the final steps of loading.
        core.Init(JsonConvert.DeserializeObject<LevelData>(JsonConvert.SerializeObject(level))!, null, 1, null);

        core.ShowHints();
        ((GameFieldTimeController)core.TimeController).Settle();
        Assert.Single(memory.ShownBy("ShowHints"));
        Assert.True(core.IsInputIgnored());
    }
}
