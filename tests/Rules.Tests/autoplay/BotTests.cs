/*
 * Checks how the autoplay bot ranks its moves, repeats a game from a seed, places boosters and
 * ends an attempt. Text boards become level JSON in Level, Play runs a bot on that JSON, and the
 * assertions read the AutoplayRecord that the run has filled. The bot has to be built before the
 * record, because the record takes its time from the bot's TimeController.
 */
using match3.model;
using match3.rules.autoplay;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace tests;

public class BotTests
{
    /// <summary>
    /// Gives each mechanic the same single weight of 1, so that the tuning favours none of them.
    /// </summary>
    static readonly Match3Levels Tuning = new()
    {
        Mechanics = new Match3Mechanics { Weights = Enum.GetValues<LevelData.Mechanics>().ToDictionary(mechanic => mechanic, _ => new List<int> { 1 }) },
    };

    static string Level(string board, params GoalData[] goals) => JsonConvert.SerializeObject(CellText.ReadLevel(board, level => level.goals.AddRange(goals)));

    static GoalData Goal(GoalData.GOAL_TYPE type, int count, uint color = 0) => new() { type = type, count = count, color = color };

    static AutoplayRecord Play(string level, float random = 0, float playtimeLimit = 1000, int seed = 1)
    {
        var bot = new GameFieldLogicAutoplay(level, random, playtimeLimit, "12", new GameFieldSettings { Seed = seed, LogLevel = -1 });
        var record = new AutoplayRecord(0, true, bot.TimeController);
        bot.RunAutoplay(record, Tuning);
        return record;
    }

    [Theory]
    [InlineData("@ @ . * @ . ^ @", 0, 1)] // Two MULTIs come first
    [InlineData("^ @ . * @ . - @", 3, 4)] // then a MULTI with a bomb
    public void Pairs_with_a_MULTI_go_first(string specials, int first, int second)
    {
        var record = Play(Level($"""
            {specials}
            r r g r r g g b
            b v y b v y b r
            """, Goal(GoalData.GOAL_TYPE.COLOR, 3, 2)));
        // Only the first swap of two specials tells what the bot prefers. It may be recorded from
        // either end, hence the sorting; in the top row a cell's index equals its column.
        var swap = JObject.FromObject(record)["Commands"]!.First(command => (string?)command["Name"] == "SwapSpecChips");
        Assert.Equal([first, second], swap["Args"]!.Take(2).Select(cell => (int)cell).Order());
    }

    [Fact]
    public void A_move_that_wins_is_better_than_a_new_special()
    {
        // Swapping b and r in columns 1 and 2 of the middle row makes a column of three r that
        // ends beside BOX1 and wins. Swapping y and g in column 5 would line up five g instead.
        var record = Play(Level("""
            BOX1 r y g g y g g
            v    b r v b g y v
            r    r y b v r b y
            """, Goal(GoalData.GOAL_TYPE.BOX, 1)));
        Assert.Equal((LevelData.END_RESON.WIN, 1), (record.Status, record.MovesSpent));
    }

    [Fact]
    public void The_same_seed_plays_the_same_game()
    {
        var level = Level("""
            ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen
            ?     ?     BOX2  BOX2  ?     ?
            ?     ?     ?     ?     ?     ?
            ?     ?     BOX2  BOX2  ?     ?
            ?     ?     ?     ?     ?     ?
            """, Goal(GoalData.GOAL_TYPE.BOX, 4), Goal(GoalData.GOAL_TYPE.COLOR, 30, 2));
        var games = new[] { 5, 5, 6 }.Select(seed => JsonConvert.SerializeObject(Play(level, seed: seed))).ToArray();
        Assert.Equal(games[0], games[1]);
        Assert.NotEqual(games[0], games[2]);

        // The lower bound is an integer division: after 7 moves, 3 random ones are enough.
        var wild = Play(level, random: 1);
        Assert.InRange(wild.RandomMoves, wild.MovesSpent / 2, wild.MovesSpent);
    }

    [Theory]
    [InlineData(3, 3)]
    [InlineData(5, 0)]
    public void A_bot_places_its_boosters_if_there_is_room_for_all(int brought, int placed)
    {
        const uint ball = 96;
        var bot = new GameFieldLogicAutoplay(Level("r r g r", Goal(GoalData.GOAL_TYPE.COLOR, 3, 2)), 0, 1000, "12",
            new GameFieldSettings { Seed = 1, LogLevel = -1 }, boosters: [.. Enumerable.Repeat(ball, brought)]);
        // The row has four cells, so three boosters fit, while of five none is placed. The handler
        // is attached before the run because balls[0] must come from the first time the board
        // rests.
        var balls = new List<int>();
        bot.BoardRested += (board, _) => balls.Add(board.Chips.Count(chip => chip is { type: GameFieldChipData.TYPE.MULTI }));
        bot.RunAutoplay(new AutoplayRecord(0, false, bot.TimeController), Tuning);
        Assert.Equal(placed, balls[0]);
    }

    [Fact]
    public void An_attempt_ends_when_there_is_no_move_or_no_time()
    {
        // Two by two cells cannot hold a line of three, which counts as an error. The second board
        // has a move, but a limit of 0 ends the attempt before it is made, without an error.
        var stuck = Play(Level("r g\ng r", Goal(GoalData.GOAL_TYPE.COLOR, 1, 1)));
        Assert.Equal((LevelData.END_RESON.NONE, 1), (stuck.Status, stuck.Errors));
        var late = Play(Level("r r g r", Goal(GoalData.GOAL_TYPE.COLOR, 1, 1)), playtimeLimit: 0);
        Assert.Equal((LevelData.END_RESON.NONE, 0, 0), (late.Status, late.MovesSpent, late.Errors));
    }
}
