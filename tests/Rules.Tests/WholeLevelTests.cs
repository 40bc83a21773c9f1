/*
 * Plays four large levels from start to end on a headless core, so that many mechanics meet in one
 * game. Each test hands Play a board text and a callback that adds what the text cannot express,
 * such as towels, zones and goals. Play builds a new board for each of six seeds and takes a move
 * from the search until the game is won or lost, checking the board after each turn. Numbers in
 * the callbacks are cell indexes on boards nine cells wide: row times 9 plus column.
 */
using match3.model;
using match3.rules.search;
using Goal = match3.model.GoalData.GOAL_TYPE;

namespace tests;

/// <summary>Levels played to their end with random moves. Together they contain every mechanic.</summary>
public class WholeLevelTests
{
    /// <summary>
    /// Pieces depend on the seed and moves are not chosen to win, so a single lost game proves
    /// nothing. A level passes if at least one of the six attempts is won, which shows that its
    /// goals can be reached, and if no turn breaks the checks in the loop.
    /// </summary>
    static void Play(string text, Action<LevelData> setUp)
    {
        const int attempts = 6;
        var wins = 0;
        for (int seed = 1; seed <= attempts; seed++)
        {
            var board = new TextBoard(text, level =>
            {
                // Set before the callback runs, so a level could still choose another number.
                level.MovesCount = 60;
                setUp(level);
            }, seed: seed);
            // A turn can end in a reshuffle, and the next pass takes the first move found without
            // asking whether there is one.
            board.Screen.HoldsReshuffles = false;
            for (int spent = 0; board.Core.GameEndResult == LevelData.END_RESON.NONE; spent++)
            {
                var move = PossibleMovesSearcher.Search(board.Core, false)[0];
                board.Swap(board.Core.IndexToIndexedXY(move.From), board.Core.IndexToIndexedXY(move.To));
                // Each pass must cost exactly one move. A swap that was taken back would leave
                // MovesSpent behind the counter, so this also catches moves that the search offers
                // but the core rejects.
                Assert.Equal(spent + 1, board.Core.MovesSpent);
                // At rest, no chip may be left falling or busy; such a chip would point to a step
                // that never ended.
                Assert.All(board.Core.Chips, chip => Assert.True(chip is null or { Idle: true, IsFalling: false }, $"{chip}"));
            }
            if (board.Core.GameEndResult == LevelData.END_RESON.WIN) wins++;
        }
        // Also fails if all six games end without a win.
        Assert.NotEqual(0, wins);
    }

    static void Add(LevelData level, Goal type, int count, uint color = 0) =>
        level.goals.Add(new GoalData { type = type, count = count, color = color });

    [Fact]
    public void Covers_and_layers() => Play("""
        ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen
        ? ? ? ?/glass2 ?/glass2 ?/hard ? ? ?
        ? ?/cloud ?/cloud ? ? ? ?/hidden ?/hidden ?
        BOX2 BOX1 BOX1:r STATUE2 ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        ? ?/chain ?/chain ? ?/ice ?/ice2 ?/amber ? ?
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        """, level =>
    {
        // Cell 40 is the centre of the board, row 4, column 4. The mat runs from corner 63 to
        // corner 73 and so takes 63, 64, 72 and 73 at the bottom left. Fences come as pairs of
        // neighbours: 31 and 32 lie side by side, 32 and 41 one above the other.
        level.towels.AddRange([40, 4]);
        level.mats.AddRange([63, 73, 2, 5]);
        level.fences.AddRange([31, 32, 32, 41]);
        Add(level, Goal.TOWEL, 1);
        Add(level, Goal.MAT, 1);
        Add(level, Goal.TILE, 2);
        Add(level, Goal.STATUE, 1);
    });

    /// <summary>
    /// Cake, fridge, safe and pendant box are written once and continued with quote marks. Minibar,
    /// tyre and umbrella name the colours of each of their four cells, so they need four words.
    /// Minibar, safe and pendant box have no goal and are only there to be played around or hit.
    /// </summary>
    [Fact]
    public void Obstacles_of_two_by_two() => Play("""
        ?/gen  ?/gen  ?/gen       ?/gen      ?/gen       ?/gen ?/gen  ?/gen ?/gen
        ?      ?      ?           ?          ?           ?     ?      ?     ?
        CAKE   "      ?           MINIBAR:r  MINIBAR:g   ?     FRIDGE "     ?
        "      "      ?           MINIBAR:b  MINIBAR:v   ?     "      "     ?
        ?      ?      ?           ?          ?           ?     ?      ?     ?
        TYR:rg TYR:bb ?           UMBRELLA:r UMBRELLA:gg ?     SAFE   "     ?
        TYR:vv TYR:gr ?           UMBRELLA:b UMBRELLA:v  ?     "      "     ?
        ?      ?      ?           ?          ?           ?     ?      ?     ?
        ?      ?      PENDANT_BOX "          ?           ?     ?      ?     ?
        ?      ?      "           "          ?           ?     ?      ?     ?
        """, level =>
    {
        Add(level, Goal.CAKE, 9);
        Add(level, Goal.TYR, 1);
        Add(level, Goal.UMBRELLA, 1);
        Add(level, Goal.FRIDGE, 2);
    });

    [Fact]
    public void Collectible_pieces() => Play("""
        ?/gen   ?/gen    ?/gen ?/gen    ?/gen      ?/gen       ?/gen  ?/gen  ?/gen
        ?       coconut2 ?     ruby     ?          crab_in_sub ?      donut3 ?
        ?       ?        ?     ?        ?          ?           ?      ?      ?
        ball    ?        bell  ?        ice_cream3 ?           geode2 ?      oyster1
        ?       ?        ?     ?        ?          ?           ?      ?      ?
        ?       oyster2  ?     cocktail ?          bonus       ?      coffee ?
        ?       ?        ?     ?        ?          ?           ?      ?      ?
        pinata4 ?        key   ?        CHEST      ?           key    ?      pinata4
        ?       ?        ?     ?        ?          ?           ?      ?      ?
        """, level =>
    {
        level.pinataSets.Add([0, 1, 1, 1, 1, 1]);
        // Equals the two pinatas placed in the text.
        Add(level, Goal.PINATA, 2);
        Add(level, Goal.DONUT, 1);
        Add(level, Goal.CHEST, 1);
    });

    [Fact]
    public void Deliveries_flowers_and_popcorn() => Play("""
        pendant/gen ?/gen   ?/gen           fish/gen ?/gen       ?/gen       pendant/gen ?/gen       ?/gen
        ?           ?       ?               ?        ?           ?           ?           ?           ?
        ?           BOX1    ?               BOX1     ?           ?/chain     ?           ?           ?
        ?           ?       ?               ?        ?           ?           ?           ?           ?
        ?           CAMERA1 MONKEY1         ?        FLOWER_POT3 ?           FLOWER_BED3 FLOWER_BED3 ?
        ?           ?       ?               ?        ?           ?           ?           ?           ?
        ?           ?       POPCORN_MACHINE "        ?           popcorn_bag ?           ?           ?
        ?           ?       "               "        ?           ?           ?           popcorn_bag ?
        ?/exit      ?/exit  ?               ?/exit   ?           ?           ?/exit      ?/exit      ?/exit
        """, level =>
    {
        // Cell 56 is row 6, column 2, the top left cell of the machine; the key has to follow if
        // the text changes. It wants two bags, as many as lie on the board.
        level.popcornMachines[56] = [0, 2, 3];
        // Joins the two flower beds in row 4, columns 6 and 7, into one zone.
        level.zones.Add([42, 43]);
        Add(level, Goal.PENDANT, 2);
        Add(level, Goal.FISH, 1);
        Add(level, Goal.CAMERA, 1);
        Add(level, Goal.COLOR, 3, GameFieldChipData.FLOWER_COLOR);
    });

    [Fact]
    public void Water_carpets_and_runes() => Play("""
        ?/gen ?/gen  ?/gen  ?/gen   ?/gen   ?/gen    ?/gen    ?/gen ?/gen
        ?     ?      ?      ?       ?       ?        ?        ?     ?
        ?     WATER2 WATER3 WATER2  ?       ?/carpet ?/carpet ?     ?
        ?     WATER2 WATER1 WATER2  ?       ?        ?        ?     ?
        ?     ?      ?      ?       ?       ?        ?        ?     ?
        ?     ?      ?      ?       ?       ?        ?        ?     ?
        ?     ?      ?      ?/glass ?/glass ?        ?        ?     ?
        ?     ?      ?      ?/glass ?/glass ?        ?        ?     ?
        ?     ?      ?      ?       ?       ?        ?        ?     ?
        """, level =>
    {
        // Puts the floater into the cell of WATER3, row 2, column 2. The text names only the water
        // there, so the chip is packed and written into the level directly.
        level.chips[20] = new GameFieldChipData(GameFieldChipData.TYPE.FLOATER).GetData();
        // One entry for each of the 81 cells has to exist before number 57 can be set. That cell
        // is the top left one of the four with glass.
        level.runes.AddRange(new uint[81]);
        level.runes[57] = (uint)GameFieldRuneData.RUNE_TYPE.rune_1x2;
        Add(level, Goal.FLOATER, 1);
        // Two cells have a carpet at the start, so the goal can only be met by what is added
        // during play.
        Add(level, Goal.CARPET, 20);
        Add(level, Goal.RUNE, 1);
    });
}
