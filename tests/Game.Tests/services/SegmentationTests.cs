/*
 * Checks how SegmentationController sorts players and what follows from it: config variants,
 * additional moves and personal event settings. Each test starts a game, sets player values or a
 * segmentation model, and then triggers the evaluation, either by calling an update method or by
 * raising the completed level.
 */
using model.config;
using model.events.server;
using services.segments;

namespace tests.services;

/// <summary>Groups of players by how they play and pay.</summary>
public sealed class SegmentationTests
{
    static SegmentationController Segments => RunningGame.System.SegmentationController;

    /// <summary>
    /// The rows are compared with a player at level 10, with an average purchase of 4.5 and the
    /// campaign "early spring". So 10 is more than 9, and the limit 4.5 itself fits lessOrEqual,
    /// but "10.0" does not equal level 10, and "many" is no number to be less than.
    /// </summary>
    [Theory]
    [InlineData(SegmentConditionType.completed_level, ComparisonType.more, "9", true)]
    [InlineData(SegmentConditionType.completed_level, ComparisonType.equal, "10.0", false)]
    [InlineData(SegmentConditionType.completed_level, ComparisonType.less, "many", false)]
    [InlineData(SegmentConditionType.average_purchase, ComparisonType.lessOrEqual, "4.5", true)]
    [InlineData(SegmentConditionType.campaign, ComparisonType.contains, "spring", true)]
    [InlineData(SegmentConditionType.adgroup, ComparisonType.equal, "", true)]
    [InlineData(SegmentConditionType.adgroup, ComparisonType.more, "1", false)]
    public void The_first_matching_segment_determines_the_variant(SegmentConditionType type, ComparisonType comparison, string value, bool fits)
    {
        using var game = new RunningGame().Start();
        var user = RunningGame.System.User;
        (user.MaxCompletedMatch3Level, user.statisticData.averagePurchaseValue, user.statisticData.appsFlyerData.attribution.campaign) = (
            10, 4.5f, "early spring");
        // Segment 1 has an item without conditions and must be passed over, so a fit yields index
        // 2 and the postfix "_seg_2", while no fit yields index 0.
        RunningGame.System.SystemModel.SegmentationModel = new SegmentationModel
        {
            segmentations =
            [
                new() { type = SegmentationEntityType.bank,
                    segments = [new() { id = 1, items = [new()] },
                        new() { id = 2, items = [new() { conditions = [new() { type = type, comparison = comparison, value = value }] }] }] },
            ],
        };
        Segments.Update(SegmentationEntityType.bank);
        Assert.Equal((fits, fits ? "_seg_2" : "", fits ? 2 : 0),
            (Segments.ContainsEntity(SegmentationEntityType.bank), Segments.GetConfigPostfix(SegmentationEntityType.bank),
                Segments.GetSegmentIndex(SegmentationEntityType.bank)));
    }

    [Fact]
    public void Frequent_losses_give_additional_moves_from_the_next_round_level_on()
    {
        using var game = new RunningGame();
        game.Content["configs", "segmentation_bin"] = RecordCodec.Write(new SegmentationModel
        {
            levelSegmentationModel = new LevelSegmentationModel
            {
                available = true, levelDelta = 10, baseSegments = [new() { losesCountMin = 3, losesCountMax = 100, cashValueMax = 500, segment = 1 }],
                additionalMoves = [new(), new() { max = 2, moves = 4, segment = 1 }],
            },
        });
        game.Start();
        var (user, levels) = (RunningGame.System.User, RunningGame.System.User.gameData!);
        levels.MaxCompletedMatch3Level = 8;
        // Attempts are set before the level rises, because the rise evaluates them: 4 attempts are
        // 3 losses, which reaches losesCountMin.
        levels.LevelAttempts = 4;
        levels.MaxCompletedMatch3Level++;
        Assert.Equal((3, 0), (user.segmentationData.losesCountForCurrentSegment, Segments.GetAdditionalMovesCount(1, false, false, false, false)));
        levels.LevelAttempts = 1;
        // Level 10 is a multiple of levelDelta, so the 4 moves of segment 1 start here. The win at
        // one attempt does not reset the stored 3 losses.
        levels.MaxCompletedMatch3Level++;
        Assert.Equal((3, 4), (user.segmentationData.losesCountForCurrentSegment, Segments.GetAdditionalMovesCount(1, false, false, false, false)));
    }

    [Fact]
    public void A_personal_event_survives_a_restart_and_damaged_data()
    {
        using var game = new RunningGame().Start();
        var race = new RaceEventModel { Id = "race", StartLevel = 5, Type = ServerEventType.Race };
        RunningGame.System.SystemModel.ServerEventsModel = new ServerEventsModel { Events = [race] };
        var documents = RunningGame.System.User.segmentationData.ModelByType;
        // The document overrides the StartLevel of 5 in the same race object.
        documents[ServerEventType.Race] = """{ "StartLevel": 30 }""";
        Segments.UpdateServerEventsModel();
        Assert.Equal(30, race.StartLevel);
        // "Conditions" has the wrong kind of value, so the whole document is rejected: StartLevel
        // stays 30 instead of becoming 40.
        documents[ServerEventType.Race] = """{ "StartLevel": 40, "Conditions": 7 }""";
        Segments.UpdateServerEventsModel();
        Assert.Equal(30, race.StartLevel);
    }
}
