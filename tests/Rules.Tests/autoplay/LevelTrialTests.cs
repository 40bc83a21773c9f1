/*
 * Checks the assessment of levels by many simulated games: choosing a move count for a wanted win
 * rate, reporting faults, comparing shapes and drawing random drafts. Level wraps text as a
 * LevelSource, a LevelJury plays it or sets its moves, and LevelVerdict.Judge turns the outcome
 * into fault messages that are matched by a part of their text. The name given to a level matters,
 * since it decides which requirements apply. Results are statistical, so win rates are compared
 * with ranges and not with exact values.
 */
using autoplay.drafts;
using autoplay.trial;
using match3.model;

namespace tests;

/// <summary>The assessment of levels with random boards.</summary>
public class LevelTrialTests
{
    /// <summary>
    /// The sound base level: a full board of 6 by 6 cells without obstacles. Other levels are made
    /// from it by replacing parts of this text, so the replaced strings must stay in it literally,
    /// or the replacement silently does nothing.
    /// </summary>
    const string Plain = """
        // Only colours.
        moves 20
        colors grvy
        goals r 25

        board
          . . . . . .
          . . . . . .
          . . . . . .
          . . . . . .
          . . . . . .
          . . . . . .
        """;

    static readonly LevelJury Jury = new(new Match3Levels(), games: 20, threads: 2);

    static LevelSource Level(string text, string name = "61") => new($"{name}.level", text);

    [Fact]
    public void A_level_gets_the_moves_for_the_wanted_rate()
    {
        // A lower wanted win rate must lead to fewer moves. The upper bound of easy - 1 makes the
        // comparison strict.
        var (hard, easy) = (Jury.SetMoves(Level(Plain), 0.3).Read(), Jury.SetMoves(Level(Plain), 0.95).Read());
        Assert.InRange(hard.OriginMovesCount, 5, easy.OriginMovesCount - 1);
        // The games are played with ManyMoves, not with the limit of the level, so that one trial
        // can answer how many would be won within any smaller number of moves.
        var trial = Jury.Play(Level(Plain), LevelJury.ManyMoves);
        Assert.InRange(trial.WinsWithin(easy.OriginMovesCount), 0.9, 1);
        // Playing without the jury has to lead to the same number of moves, so the result depends
        // neither on the jury nor on an earlier trial.
        Assert.Equal(trial.MovesFor(0.95), LevelTrial.Play(Level(Plain).Compile(), new Match3Levels(), 20, 1, LevelJury.ManyMoves).MovesFor(0.95));
    }

    [Fact]
    public void A_plan_lets_more_games_end_in_time_and_in_suspense()
    {
        const double wanted = 0.8;
        var config = new Match3Levels
        {
            Runtime = new RuntimeModel { FieldValueCorridorHelp2 = 100 },
            Mechanics = new Match3Mechanics { Weights = new() { [LevelData.Mechanics.TILE] = [4, 4] } },
        };
        var jury = new LevelJury(config, games: 100, threads: 2);
        // Seven rows of seven cells with glass of grade 2. The same text with dots in place of the
        // digits serves as the board, which keeps both maps equal in size.
        var glass = string.Concat(Enumerable.Repeat("  2 2 2 2 2 2 2\n", 7));
        var level = Level($"moves 20\ncolors grvyp\ngoals TILE all\n\nboard\n{glass.Replace('2', '.')}\nglass\n{glass}");

        var (free, planned) = (jury.SetMoves(level, wanted), jury.SetMoves(level, wanted, isPlanned: true));
        Assert.NotEmpty(planned.Read().runtime);
        // With 100 games a rate between 0.7 and 0.9 is accepted for the wanted 0.8. The plan must
        // also raise the share of narrow wins by at least 0.05, each version being played with its
        // own number of moves.
        Assert.InRange(Play(planned).WinsWithin(planned.Read().OriginMovesCount), wanted - 0.1, wanted + 0.1);
        Assert.InRange(Narrow(planned), Narrow(free) + 0.05, 1);

        LevelTrial Play(LevelSource source) => jury.Play(source, source.Read().OriginMovesCount);
        double Narrow(LevelSource source) => Play(source).NarrowWins(source.Read().OriginMovesCount);
    }

    [Theory]
    [InlineData("moves 20", "moves 7", "7 moves")]
    [InlineData("moves 20", "moves 41", "41 moves")]
    // Nothing gets past a wall of flower pots.
    [InlineData("  . . . . . .\n  . . . . . .\n  . . . . . .\n  . . . . . .\n  . . . . . .\n  . . . . . .",
        "  . . . . . .\n  . . . . . .\n  . . . . . .\n  FLOWER_POT FLOWER_POT FLOWER_POT . . .\n  . . # . . .\n  . . # . . .", "is empty for")]
    public void Faults_that_spoil_a_level_are_reported(string sound, string spoilt, string fault)
    {
        // The sound text uses bare line feeds, so carriage returns are removed first; otherwise
        // the replacement of several rows would find nothing.
        var text = Plain.Replace("\r", "").Replace(sound, spoilt);
        Assert.Contains(LevelVerdict.Judge(Level(text, "draft"), Jury).Faults, found => found.Contains(fault));
        // The unchanged level must not have the same fault, which proves that the replaced part
        // causes it.
        Assert.DoesNotContain(LevelVerdict.Judge(Level(Plain, "draft"), Jury).Faults, found => found.Contains(fault));
    }

    /// <summary>
    /// The plain board has no obstacles and so covers 0 % of its cells. The same text passes under
    /// the name 1_letter, so only the name can make the difference.
    /// </summary>
    [Theory]
    [InlineData("62", "only 0 % of the cells are covered")]
    [InlineData("62", "% are won, not 88 %")]
    [InlineData("1_high", "only 0 % of the cells are covered")]
    public void Main_levels_have_stricter_requirements_than_other_boards(string name, string fault)
    {
        Assert.Contains(LevelVerdict.Judge(Level(Plain, name), Jury).Faults, found => found.Contains(fault));
        Assert.DoesNotContain(LevelVerdict.Judge(Level(Plain, "1_letter"), Jury).Faults, found => found.Contains(fault));
    }

    /// <summary>
    /// In the first layout a6 has only flowers beside it, in a5 and b6, so no match can lie next to
    /// it. Moved one column to the right, both lower flowers border on a free cell, a6 or d6, and
    /// no fault is expected.
    /// </summary>
    [Theory]
    [InlineData("  F F . . . .\n  F F . . . .", "no match reaches the flowers in a6")]
    [InlineData("  . F F . . .\n  . F F . . .", null)]
    public void Flowers_that_no_match_can_reach_are_reported(string beds, string? fault)
    {
        var text = $"moves 20\ncolors grvy\ngoals FLOWER_BED all\n\nF = FLOWER_BED1\n\nboard\n{string.Concat(Enumerable.Repeat("  . . . . . .\n", 4))}{beds}";
        Assert.Equal(fault, LevelVerdict.Judge(Level(text, "draft"), Jury).Faults.FirstOrDefault(found => found.Contains("flowers")));
    }

    /// <summary>
    /// The rows complete a board whose first four rows are plain. They may also end it and add
    /// another section, as the line with the mats does.
    /// </summary>
    [Theory]
    // After the crate is broken, there are still red pieces to collect.
    [InlineData("r 60, BOX all", "BOX1 . . . . .", "of the lost games lack only a plain colour")]
    // The corner below the holes can only be reached by luck.
    [InlineData("BOX all", "# # # . . .\n  BOX4 # BOX1 . BOX1 .", "a6 is left in 100 % of the lost games")]
    [InlineData("MAT all", ". . . . . .\nmats a4-f5 r 40", "no counter moves before move")]
    public void Disappointing_endings_are_reported(string goals, string rows, string fault)
    {
        var text = $"moves 15\ncolors grvy\ngoals {goals}\n\nboard\n{string.Concat(Enumerable.Repeat("  . . . . . .\n", 4))}  {rows}\n";
        Assert.Contains(LevelVerdict.Judge(Level(text, "draft"), Jury).Faults, found => found.Contains(fault));
    }

    [Fact]
    public void A_level_that_the_first_move_can_win_is_reported()
    {
        // Three red pieces are just what one match collects, so any red match at the start wins.
        var faults = LevelVerdict.Judge(Level(Plain.Replace("r 25", "r 3"), "draft"), Jury).Faults;
        Assert.Contains(faults, fault => fault.Contains("the first move can win it"));
        Assert.Contains(faults, fault => fault.StartsWith("half of the wins"));
    }

    [Theory]
    [InlineData("40", true)]
    [InlineData("15", false)] // Players have no boosters yet
    [InlineData("32", false)] // After a summit, levels may be easy
    public void A_level_that_the_boosters_of_a_streak_decide_is_reported(string name, bool isReported)
    {
        // Two full rows make 12 red crates below four plain rows. The level is the same in all
        // cases; only its name decides whether the fault is reported.
        const string crates = "  BOX1:r BOX1:r BOX1:r BOX1:r BOX1:r BOX1:r\n";
        var level = Level($"moves 30\ncolors grvy\ngoals COLOR_BOX all\n\nboard\n{string.Concat(Enumerable.Repeat("  . . . . . .\n", 4))}{crates}{crates}", name);
        Assert.Equal(isReported, LevelVerdict.Judge(level, Jury).Faults.Any(fault => fault.StartsWith("players on a streak keep")));
    }

    [Fact]
    public void A_helpful_mechanic_that_bots_undervalue_is_reported()
    {
        const string crown = """
            moves 15
            colors grvy
            goals RUBY all, TILE all
            pinatas -

            R = ruby2
            P = pinata4

            board
              . . . . . . . . .
              . . . . . . . . .
              . . . . . . . . .
              . . . . . . . . .
              . . . . . . . . .
              . . . . . . . . .
              P R P R P R P R P

            glass
              . . . . . . . . .
              . . . . . . . . .
              . . . . . . . . .
              . . . . . . . . .
              . . . . . . . . .
              2 2 2 2 2 2 2 2 2
              . . . . . . . . .
            """;
        var weights = Enum.GetValues<LevelData.Mechanics>().ToDictionary(mechanic => mechanic, _ => new List<int> { 4 });
        var jury = new LevelJury(new Match3Levels { Mechanics = new Match3Mechanics { Weights = weights } }, games: 40, threads: 2);
        // Collecting pinatas helps to win here although they are not a goal. As soon as PINATA all
        // is added to the goals, the advice has no point and must disappear.
        Assert.Contains(LevelVerdict.Judge(Level(crown), jury).Faults, fault => fault.StartsWith("players who collect PINATA win"));
        Assert.DoesNotContain(
            LevelVerdict.Judge(Level(crown.Replace("TILE all", "TILE all, PINATA all")), jury).Faults, fault => fault.StartsWith("players who collect"));
    }

    [Fact]
    public void Shapes_measure_how_similar_two_levels_are()
    {
        var plain = new LevelShape(Level(Plain).Read());
        var stairs = new LevelShape(Level("moves 9\ncolors grv\ngoals BOX all\n\nboard\n  . . # #\n  . BOX1 . #\n  . . . .").Read());
        var islands = new LevelShape(Level("moves 9\ncolors grv\ngoals g 9\n\nboard\n  . . # . .\n  . . # . .\n  . . # . .").Read());
        Assert.Equal(1, plain.Likeness(plain));
        Assert.InRange(plain.Likeness(stairs), 0, 0.2);
        Assert.Equal((true, true, false), (plain.IsPlain, plain.IsMirrored, plain.HasGap));
        Assert.Equal((false, false, false), (stairs.IsPlain, stairs.IsMirrored, stairs.HasGap));
        // The column of holes splits this board into two equal halves, so it is mirrored and has a
        // gap. Holes alone are enough to make it not plain, as it has no obstacles.
        Assert.Equal((false, true, true), (islands.IsPlain, islands.IsMirrored, islands.HasGap));
        // An outline ignores a margin of holes: seven columns with an empty first one look like
        // the 6 by 6 board. Goals, colours and moves differ too and do not count.
        Assert.Equal(plain.Outline,
            new LevelShape(Level("moves 9\ncolors grv\ngoals g 9\n\nboard\n" + string.Concat(Enumerable.Repeat("  # . . . . . .\n", 6))).Read()).Outline);
        Assert.NotEqual(plain.Outline, islands.Outline);
    }

    [Fact]
    public void Layers_are_below_other_things()
    {
        var shape = new LevelShape(Level("""
            moves 9
            colors grv
            goals TOWEL all
            towels a2 2
            mats b2-c3 r 4

            board
              . ./cloud ruby2/cloud .
              ruby2 CAKE " BOX0
              . " " #
            """).Read());
        // Of 12 cells the hole and BOX0 do not count, which leaves 10. All but a1 and d1 are
        // covered, so 8 / 10 = 0.8. Six cells hold a thing and a layer at once: the ruby with a
        // cloud in c1, the ruby on the towel in a2 and the four cells of the cake on the mats.
        Assert.Equal(10, shape.Size);
        Assert.Equal((0.8, 6), (shape.Covered, shape.Layered));
    }

    [Theory]
    [InlineData("CAKE", "CLOUD")]
    [InlineData("PENDANT_BOX", "UMBRELLA")]
    public void Most_random_drafts_are_valid_levels(params string[] mechanics)
    {
        // A random draft may contain mistakes, so 20 valid ones of 30 suffice. The same seed and
        // arguments must still give the same text.
        var sound = Enumerable.Range(0, 30).Count(seed => LevelText.Compile(LevelDraft.Draw(seed, mechanics, "grvyp")).mistakes.Count == 0);
        Assert.InRange(sound, 20, 30);
        Assert.Equal(LevelDraft.Draw(7, ["FISH"], "grvyp"), LevelDraft.Draw(7, ["FISH"], "grvyp"));
    }
}
