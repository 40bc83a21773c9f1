/*
 * Checks the lookups and derived answers of several configuration records, and that prices and ad
 * placements survive storage. The tests build a record in memory with the members the question
 * needs, call its method and compare the answer. The price and placement tests also send records
 * through RecordCodec or Json.NET and compare what comes back. No state is shared, so the tests do
 * not depend on their order.
 */
using model.config;
using Newtonsoft.Json;

namespace tests.config;

public class ConfigRecordTests
{
    /// <summary>
    /// Attempt 1 has an entry and gets its -2, but attempt 2 has none and gets 0, so a negative
    /// entry is not carried forward. Attempt 6 gets 5, the highest of the entries for 1, 3 and 5,
    /// not the 2 of the nearest one.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, -2)]
    [InlineData(2, 0)]
    [InlineData(3, 5)]
    [InlineData(4, 5)]
    [InlineData(6, 5)]
    public void Later_attempts_get_the_most_moves_of_earlier_ones(int attempt, int moves)
    {
        var balance = new BalanceModel
        {
            AdditionalMovesByAttempts = [new() { Attempt = 1, Moves = -2 }, new() { Attempt = 3, Moves = 5 }, new() { Attempt = 5, Moves = 2 }],
        };
        Assert.Equal(moves, balance.GetAdditionalMovesByAttempt(attempt));
    }

    [Fact]
    public void The_difficulty_multiplies_the_rewards_of_events()
    {
        var balance = new BalanceModel { EventsRewardMultiplierByWinHardLevel = 2, EventsRewardMultiplierByWinExtraHardLevel = 3 };
        // Difficulty 0 and the unknown difficulty 7 give the neutral factor 1, so rewards stay as
        // they are.
        Assert.Equal([1, 2, 3, 1], new[] { 0, 1, 2, 7 }.Select(balance.GetEventsRewardMultiplierByDifficult));
        Assert.False(balance.CanGetBaseRewardForLevel());
        balance.SimpleLevelReward = balance.HardLevelReward = balance.ExtraHardLevelReward = 1;
        Assert.True(balance.CanGetBaseRewardForLevel());
    }

    [Fact]
    public void Prices_for_real_money_are_exact()
    {
        // Prices are decimals because 4.99 has no exact binary floating-point form; the comparison
        // allows no rounding.
        var read = RecordCodec.Read<BankGoods>(RecordCodec.Write(new BankGoods { PackId = "coins", Price = 4.99m }));
        Assert.Equal((4.99m, "coins", true), (read.Price, read.PackId, read.IsAvailable()));
        Assert.False(new BankGoods { Price = 0.0m }.IsAvailable());

        // A price that is a number instead of a text.
        Assert.ThrowsAny<Exception>(() => RecordCodec.Read<BankGoods>(Convert.FromHexString("97C0C0C0C0C0C005")));
    }

    [Fact]
    public void A_segment_gets_more_moves_in_levels_of_some_difficulty()
    {
        // A segment is an index into levelSegmentationItems, so segments 0 to 2 exist here and the
        // entry for segment 3 has nothing to belong to.
        var segments = new LevelSegmentationModel
        {
            available = true,
            levelSegmentationItems = [new(), new() { levels = [5, 40] }, new() { levels = [12] }],
            additionalMoves =
            [
                new() { segment = 1, min = 0, max = 4, moves = 1 },
                new() { segment = 1, min = 4, max = 9, moves = 2 },
                new() { segment = 3, min = 0, max = 9, moves = 3 },
            ],
        };
        // The pairs are segment and difficulty. Difficulty 4 fits the ranges up to 4 and from 4,
        // and the first entry wins with 1. Difficulty 10 is outside both ranges, segment 2 has no
        // entry and segment 3 does not exist, so these give 0.
        Assert.Equal([1, 2, 0, 0, 0], new[] { (1, 4), (1, 5), (1, 10), (2, 5), (3, 5) }.Select(at => segments.GetAdditionalMovesBySegment(at.Item1, at.Item2)));
        Assert.Equal((40, -1), (segments.GetMaxCustomLevel(), new LevelSegmentationModel().GetMaxCustomLevel()));
        segments.available = false;
        // The same pair gave 1 above; switching segmentation off overrides the entries.
        Assert.Equal(0, segments.GetAdditionalMovesBySegment(1, 4));
    }

    [Fact]
    public void Placements_are_read_by_their_type()
    {
        // A type may be given as a number or as a name. Type 9 is not known, so its placement is
        // dropped and three of the four remain.
        const string json = """
            {
              "AdAvailable": true,
              "Placements": [{ "Type": 7 }, { "Type": "QuitLevelHigh", "Moves": 3 }, { "Type": 9 }, { "Type": 8, "RewardModel": { "id": "x" } }]
            }
            """;
        var config = JsonConvert.DeserializeObject<ADConfig>(json)!;
        Assert.Equal([typeof(Match3ExitAdData), typeof(QuitLevelAdData), typeof(OrganizerAdData)], config.Placements.Select(placement => placement.GetType()));

        var stored = RecordCodec.Read<ADConfig>(RecordCodec.Write(config));
        Assert.Equal(JsonConvert.SerializeObject(config), JsonConvert.SerializeObject(stored));

        // The default states are of different classes too. Their stored type must select the class
        // again, or what a placement has counted would be read into the wrong one.
        var states = new ADState { Placements = [.. config.Placements.Select(placement => placement.CreateDefaultState())] };
        states.Placements[1].TotalWatchedCount = 4;
        var reread = JsonConvert.DeserializeObject<ADState>(JsonConvert.SerializeObject(states))!;
        Assert.Equal(states.Placements.Select(state => state.GetType()), reread.Placements.Select(state => state.GetType()));
        Assert.Equal((4, AdPlacementType.QuitLevelHigh), (reread.Placements[1].TotalWatchedCount, reread.Placements[1].Type));
    }
}
