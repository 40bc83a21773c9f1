/*
 * Checks how the JSON of a level becomes a LevelData and when it is refused. Level makes the text
 * of a small playable level and lets a case replace single members, so a case states just what
 * matters to it. Read is plain deserialization, for tests of the object's own behaviour. The
 * refusal tests go through LevelFile.Read by way of AssertRefused, which expects an exception that
 * names both the level and the reason.
 */
using match3.model;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Mechanics = match3.model.LevelData.Mechanics;

namespace tests.match3;

public class LevelDataTests
{
    /// <summary>Returns a simple level of 4 x 4 cells with a goal of ten green pieces, with some members replaced.</summary>
    static string Level(string members = "")
    {
        var level = JObject.Parse("""
            {
                "fieldWidth": 4, "fieldHeight": 4, "MovesCount": 25, "colorsWeights": [1, 1, 1],
                "cells": [33, 33, 33, 33], "goals": [{ "type": 0, "count": 10, "color": 1 }]
            }
            """);
        // Json.NET joins arrays when it merges unless told otherwise. With Replace, a case such as
        // "cells": [3] leaves one cell in the text instead of adding a fifth to the four above.
        // Without members an empty object is merged, which changes nothing.
        level.Merge(JObject.Parse($"{{ {members} }}"), new JsonMergeSettings { MergeArrayHandling = MergeArrayHandling.Replace });
        return level.ToString();
    }

    static LevelData Read(string text) => JsonConvert.DeserializeObject<LevelData>(text)!;

    [Fact]
    public void An_attempt_starts_with_the_levels_moves_and_forgets_the_last_one()
    {
        var level = Read(Level());
        var announced = new List<int>();
        level.MovesCountChange += announced.Add;
        // The argument comes on top of the level's own moves: 25 + 3 = 28, while OriginMovesCount
        // stays 25. Reset does not raise MovesCountChange, so the list is still empty afterwards.
        level.Reset(3);
        Assert.Equal((25, 28, 28), (level.OriginMovesCount, level.MovesCount, level.GetPlannedMoves()));
        Assert.Empty(announced);

        // The five moves raise the count from 28 to 33 and are announced once, with the new total.
        // Adding none is not announced. PurchasedMovesCount is 0 after it, so it is not a sum of
        // the purchases.
        level.AddPurchasedMoves(5);
        level.AddPurchasedMoves(0);
        Assert.Equal((33, 0), (level.MovesCount, level.PurchasedMovesCount));
        Assert.Equal([33], announced);

        level.ReachAdditionalGoal(LevelData.AdditionalGoalType.Apple, 2);
        level.ReachAdditionalGoal(LevelData.AdditionalGoalType.Apple, 2);
        Assert.Equal(4, level.AdditionalGoalCount(LevelData.AdditionalGoalType.Apple));
        // Fills the goal of ten and reports the win, so that Reset has a finished attempt to
        // clear: the win, the progress of the goal and the four apples.
        level.goals[0].Reach(10, 0, null);
        level.LevelWinInvoke();

        level.Reset(0);
        Assert.False(level.LevelCompleted);
        Assert.Equal((0, 0), (level.AdditionalGoalCount(LevelData.AdditionalGoalType.Apple), level.goals[0].Reached));
    }

    [Fact]
    public void Generators_follow_the_cells()
    {
        // The cases are a cell listed twice, a cell in the third row (9 in a board 4 wide) and
        // columns without an entry.
        var level = Read(Level("""
            "generatorsData": [
                { "index": 1, "chips": [4], "colorsWeights": [], "generatorEntities": [] },
                { "index": 1, "chips": [5], "colorsWeights": [], "generatorEntities": [] },
                { "index": 9, "chips": [], "colorsWeights": [], "generatorEntities": [] }
            ]
            """));
        // The first entry for cell 1 stays in front, and the second one and the entry for cell 9
        // are dropped. Cells 0, 2 and 3 get generators of their own, appended in order, which take
        // the colour weights of the level.
        Assert.Equal([1, 0, 2, 3], level.generatorsData.Select(generator => generator.index));
        Assert.Equal([4u], level.generatorsData[0].chips);
        Assert.Equal([1u, 1u, 1u], level.generatorsData[1].colorsWeights);
    }

    [Theory]
    [InlineData(""" "cells": [2, 1, 1, 1], "chips": [9] """)] // A box without colour or grade, an empty cell
    [InlineData(""" "cells": [1025] """, Mechanics.TILE)]
    [InlineData(""" "cells": [5121] """, Mechanics.HARD_TILE)]
    [InlineData(""" "cells": [16] """, Mechanics.SAFE, Mechanics.BONUS)]
    [InlineData(""" "cells": [10] """, Mechanics.PENDANT_BOX, Mechanics.PENDANT)]
    [InlineData(""" "chips": [576] """, Mechanics.CHEST)] // A key
    [InlineData(""" "chips": [8388609], "clouds": [1] """, Mechanics.COLOR, Mechanics.ICE, Mechanics.CLOUD)]
    public void Mechanics_are_those_of_cells_pieces_and_covers(string members, params Mechanics[] expected)
    {
        // Built without Level, whose cells and goal would otherwise be part of the text too.
        // Members that a case does not name are absent, so LevelData has to cope without them.
        // Both lists are sorted before the comparison: the order is free, but a mechanic listed
        // twice would fail.
        var level = Read($$"""{ "fieldWidth": 4, "fieldHeight": 4, {{members}} }""");
        Assert.Equal(expected.Order(), level.MechanicsList().Order());
    }

    [Fact]
    public void A_system_step_follows_every_step_of_the_tutorial()
    {
        // The two written steps become four, so the second written one is found at index 2. Index
        // 1 is an inserted step, and its swipeFrom of -1 shows the value of a step without a
        // swipe.
        var level = Read(Level(""" "tutorial": { "steps": [{ "swipeFrom": 4, "bubblePosition": { "x": 1.5, "y": 2 } }, { "boosterId": 2 }] } """));
        Assert.Equal([false, true, false, true], level.tutorial!.steps.Select(step => step.system));
        Assert.Equal((4, -1, 1.5f), (level.tutorial.steps[0].swipeFrom, level.tutorial.steps[1].swipeFrom, level.tutorial.steps[0].bubblePosition.X));
        Assert.Equal(2, (int)level.tutorial.GetBoosterTutorial());
    }

    [Fact]
    public void A_sound_level_is_accepted() => Assert.Equal("7_f2", LevelFile.Read(Level(), "7_f2").levelName);

    /// <summary>
    /// These texts fail before the rules of play matter: JSON that breaks off, no text at all, a
    /// value of the wrong type, which is reported with its JSON path, and a board without height.
    /// </summary>
    [Theory]
    [InlineData("""{ "fieldWidth": 4, """, "Unexpected end")]
    [InlineData("", "empty")]
    [InlineData("""{ "goals": [{ "type": "many" }] }""", "goals[0].type")]
    [InlineData("""{ "fieldWidth": 4, "fieldHeight": 0 }""", "cells")]
    public void A_damaged_file_is_refused(string text, string reason) => AssertRefused(text, reason);

    /// <summary>
    /// Places count from one, cells from zero: in a board 4 wide, cell 13 is column 13 % 4 + 1 = 2,
    /// row 13 / 4 + 1 = 4. Cakes at cells 1 and 4 both cover cell 5, so the overlap is reported at
    /// column 2, row 2. Cells 3 and 4 have consecutive numbers but lie at the end of one row and
    /// the start of the next, so no fence fits between them.
    /// </summary>
    [Theory]
    [InlineData(""" "MovesCount": 0 """, "no moves")]
    [InlineData(""" "generatorsData": [{ "index": 2, "chips": [] }] """, "generator at cell 2")]
    [InlineData(""" "cells": [1, 1, 1, 8] """, "column 4, row 1: the CAKE leaves the board")]
    [InlineData(""" "cells": [1, 8, 1, 1, 8, 1, 1, 1] """, "column 2, row 2: the CAKE overlaps")]
    [InlineData(""" "cells": [8, 1, 1, 1, 0] """, "column 1, row 2: the CAKE lies over a hole")]
    [InlineData(""" "cells": [3] """, "column 1, row 1: there is no cell of type 3")]
    [InlineData(""" "chips": [0, 7] """, "column 2, row 1: there is no colour 7")]
    [InlineData(""" "cells": [1, 17] """, "column 2, row 1: the POPCORN_MACHINE needs")]
    [InlineData(""" "cells": [8210, 8210] """, "column 1, row 1: the UMBRELLA needs a different colour")]
    [InlineData(""" "runes": [0, 0, 0, 2] """, "column 4, row 1: the rune leaves the board")]
    [InlineData(""" "mats": [5, 0, 1, 3] """, "column 2, row 2: there cannot be a mat")]
    [InlineData(""" "mats": [0, 5, 7, 3] """, "column 1, row 1: the mat needs a colour")]
    [InlineData(""" "towels": [13, 2] """, "column 2, row 4: a towel of 2 cells leaves")]
    [InlineData(""" "fences": [3, 4] """, "column 4, row 1: there cannot be a fence")]
    [InlineData(""" "clouds": [16] """, "cell 16: the cloud is outside the board")]
    [InlineData(""" "colorsWeights": [1, 2147483648] """, "no colour can have a weight above 1000")]
    [InlineData(""" "colorsWeights": [1, 1, 1, 1, 1, 1, 1] """, "there are only 6 colours")]
    [InlineData(""" "colorsWeights": [0, 0] """, "random pieces, but no colours")]
    [InlineData(""" "generatorsData": [{ "index": 1, "chips": [1], "colorsWeights": [], "generatorEntities": [] }] """,
        "column 2, row 1: the generator has nothing")]
    [InlineData(""" "goals": [] """, "no goals")]
    [InlineData(""" "goals": [{ "type": 0, "count": 1 }] """, "goal 1, COLOR: it needs a colour")]
    [InlineData(""" "goals": [{ "type": 0, "count": 1, "color": 1 }, { "type": 0, "count": 2, "color": 1 }] """, "goal 2, COLOR: it is listed twice")]
    [InlineData(""" "goals": [{ "type": 0, "count": 1, "color": 5 }] """, "goal 1, COLOR: the level only has 0 of 1")]
    [InlineData(""" "goals": [{ "type": 1, "count": 3 }], "cells": [66, 66] """, "goal 1, BOX: the level only has 2 of 3")]
    [InlineData(""" "goals": [{ "type": 8, "count": 3 }] """, "goal 1, COFFEE: it is never reached")]
    public void A_level_that_cannot_be_played_or_won_is_refused_with_the_place(string members, string reason) =>
        AssertRefused(Level(members), reason);

    static void AssertRefused(string text, string reason)
    {
        // Throws accepts this exact exception type and no derived one, so an error of the JSON
        // reader that gets through unwrapped fails the test.
        var failure = Assert.Throws<InvalidDataException>(() => LevelFile.Read(text, "12"));
        Assert.StartsWith("Level 12: ", failure.Message);
        Assert.Contains(reason, failure.Message);
    }
}
