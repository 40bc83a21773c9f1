/*
 * Checks the records of local events: conversion through JSON and the binary codec, start and
 * pause times, progress within a run, and removal once the configuration is gone. Most tests set
 * the clocks or event list in SystemModel and then drive a record through Init and Reset. Init
 * starts a run, but leaves one that is already going as it is; Reset ends the run, so that the
 * next Init starts afresh. The clocks and the event list belong to SystemModel and not to a
 * record, so a test sets them before the calls that read them.
 */
using model.config;
using model.content;
using model.events;
using model.events.local;
using tests.user;

namespace tests.events;

public class LocalEventRecordTests : StateTest
{
    public static TheoryData<LocalEventType> Kinds => [.. Enum.GetValues<LocalEventType>().Except([LocalEventType.None])];

    [Theory, MemberData(nameof(Kinds))]
    public void Every_kind_survives_in_the_configuration_and_in_the_state(LocalEventType type)
    {
        var models = KindList.ReadFilled<LocalEventsModel>("Events", "Type", type);
        // Both sides are compared as JSON text, so the result does not depend on how the classes
        // define equality.
        Assert.Equal(RecordJson.Write(models), RecordJson.Write(RecordCodec.Read<LocalEventsModel>(RecordCodec.Write(models))));
        KindList.ReadFilled<Events>("Active", "eventType", type);
    }

    [Fact]
    public void Runs_begin_at_the_intervals_of_the_server_or_at_once_and_their_pause_counts_from_the_beginning()
    {
        const long Day = 86_400_000;
        // The two clocks are set far apart, so that the expected start shows which of them was
        // used.
        SystemModel.LocalTime = Now + 5;
        SystemModel.ServerTime = Now + 3 * Day + Day / 2;
        long Begin(EventConditions? conditions, int repeat)
        {
            var sale = new BankEventData(new BankEventModel { Conditions = conditions, RepeatDelayInHours = repeat });
            sale.Init(this);
            Assert.False(sale.IsPaused());
            return sale.startTimestamp;
        }
        // Three and a half days after the server start, three whole 24-hour intervals have passed,
        // so the run begins at day 3 and not at the present moment.
        Assert.Equal(Now + 3 * Day, Begin(new EventConditions { StartServerTimestamp = Now }, 24));
        // A repeat of -1 gives no intervals to count, so the configured start itself is used, and
        // a start that still lies ahead is kept below. Without a server start the local clock
        // decides: Now + 5.
        Assert.Equal(Now, Begin(new EventConditions { StartServerTimestamp = Now }, -1));
        Assert.Equal(Now + 9 * Day, Begin(new EventConditions { StartServerTimestamp = Now + 9 * Day }, 24));
        Assert.Equal(Now + 5, Begin(new EventConditions(), 24));

        var weekly = new BankEventData(new BankEventModel { RepeatDelayInHours = 168 });
        weekly.Init(this);
        SystemModel.LocalTime += Day;
        // This Init comes a day into the run and must not move its start. The pause therefore
        // lasts until Now + 5 plus 168 hours, which is 7 days, and not until day 8.
        weekly.Init(this);
        weekly.Reset();
        Assert.Equal(Now + 5 + 7 * Day, weekly.GetCooldownTimestamp());
        Assert.True(weekly.IsPaused());

        // A player who finds the piggy bank late does not have to wait longer for the next one.
        SystemModel.ServerTime = Now + 3 * Day;
        // 336 hours are 14 days. The run starts when the player finds it, on day 3, but the pause
        // ends on the grid counted from the server start: day 14, not 3 + 14 = 17.
        var box = new MoneyboxEventData(new MoneyboxEventModel { Conditions = new EventConditions { StartServerTimestamp = Now }, RepeatDelayInHours = 336 });
        box.Init(this);
        Assert.Equal(Now + 3 * Day, box.startTimestamp);
        // Not even if they only return when it has begun.
        SystemModel.ServerTime = Now + 15 * Day;
        box.Reset();
        Assert.Equal(Now + 14 * Day, box.GetCooldownTimestamp());
    }

    [Fact]
    public void Towers_and_rulers_that_are_read_over_others_replace_them()
    {
        var events = new LocalEventsModel
        {
            Events =
            [
                new SkillEventModel { FreeReviewCount = 2, Levels = [new() { IsCheckPoint = true }, new(), new()] },
                new RulerEventModel { StepsProto = { [5] = new(), [10] = new() } },
            ],
        };
        var (tower, ruler) = ((SkillEventModel)events.Events[0], (RulerEventModel)events.Events[1]);
        // The variables taken above still point to the old items, so the checks also show that the
        // items are filled in place. Floors and steps are exchanged as whole lists: the old
        // checkpoint is gone and the keys stand in the order of the text. FreeReviewCount is not
        // in the text and stays 2.
        RecordJson.Fill(events, """{"Events": [{"Type": 14, "Levels": [{}, {"NeedAutoshow": true}]}, {"Type": 7, "StepsProto": {"8": {}, "3": {}}}]}""");
        Assert.Equal([(false, false), (false, true)], tower.Levels.Select(floor => (floor.IsCheckPoint, floor.NeedAutoshow)));
        Assert.Equal([8, 3], ruler.StepsProto.Keys);
        Assert.Equal(2, tower.FreeReviewCount);
    }

    [Fact]
    public void Each_run_of_challenges_plays_the_next_levels()
    {
        var challenges = new ChallengeLevelsEventData(new ChallengeLevelsEventModel { levelPacks = ["easy_", "hard_"], pseudoPostfix = "challenge_" });
        var names = new List<string>();
        for (int run = 0; run < 3; run++)
        {
            challenges.Init(this);
            // One level is completed in each run, so the number in the name is 2 every time:
            // progress does not carry over. The pack changes with the run and wraps round after
            // the last one.
            challenges.customGameData!.MaxCompletedMatch3Level++;
            names.Add(challenges.customGameData.GetLevelName());
            challenges.Reset();
        }
        Assert.Equal(["easy_challenge_2", "hard_challenge_2", "easy_challenge_2"], names);
    }

    [Fact]
    public void A_new_climb_starts_on_the_ground_with_all_help()
    {
        var tower = new SkillEventData(new SkillEventModel { FreeReviewCount = 3 });
        tower.Init(this);
        (tower.completedLevelCount, tower.freeReviveCount, tower.claimedLevelsRewards) = (7, 1, [2, 5]);
        // A second Init within the run must keep the progress; only the Reset below lets the next
        // Init take 3 revives from FreeReviewCount again.
        tower.Init(this);
        Assert.Equal((7, 1), (tower.completedLevelCount, tower.freeReviveCount));
        tower.Reset();
        tower.Init(this);
        Assert.Equal((0, 3, 0), (tower.completedLevelCount, tower.freeReviveCount, tower.claimedLevelsRewards.Count));
    }

    [Theory]
    [InlineData(0, 4, "abcd")]
    [InlineData(1, 3, "ab")] // The only possible content
    [InlineData(2, 3, "abc")] // Very unlikely, but must not break the game
    [InlineData(9, 3, "")]
    public void Ducks_hide_different_rewards_if_there_are_enough(int step, int count, string expected)
    {
        // A row holds for the steps from IndexMin to IndexMax. Step 9 is in none of them and hides
        // nothing; step 1 has just two chances above 0, so it yields two rewards although three
        // are asked for.
        var game = new FunnyDucksEventModel
        {
            Steps =
            [
                Row(0, 100, 100, 100, 100), Row(1, 100, 40, 0, 0),
                new() { IndexMin = 2, IndexMax = 5, RewardProbabilities = Row(2, 1, 1, 1).RewardProbabilities },
            ],
        };
        // A reward's value is its position in the row, so 0 to 3 become a to d. Sorting removes
        // the random order of the draw.
        var hidden = game.GenerateRandomRewards(step, count).Select(reward => (char)('a' + reward.Value));
        Assert.Equal(expected, string.Concat(hidden.Order()));
    }

    [Fact]
    public void A_record_outlives_its_configuration_for_fifty_starts()
    {
        var events = new Events { Active = [new BankEventData { id = "gone" }, new BankEventData { id = "off" }, new BankEventData { id = "on" }] };
        SystemModel.EventsModel.Events = [new BankEventModel { Id = "off", IsAvailable = false }, new BankEventModel { Id = "on" }];
        // Up to the limit a record without a configuration is only paused, and one more Update
        // removes it. The record "off" stays, because its configuration is still found and merely
        // unavailable.
        for (int start = 0; start < EventRecords.MaxFindAttemptsCount; start++) events.Update();
        Assert.Equal([true, true, false], events.Active.Select(active => active.IsPaused()));
        events.Update();
        Assert.Equal(["off", "on"], events.Active.Cast<BankEventData>().Select(active => active.id));
    }

    /// <summary>
    /// Builds a row for a single step whose rewards are worth 0, 1, 2 and so on, so that a drawn
    /// reward can be recognised.
    /// </summary>
    static FunnyDucksStepModel Row(int number, params int[] chances) => new()
    {
        IndexMin = number,
        IndexMax = number,
        RewardProbabilities =
        [
            .. chances.Select(
                (chance, i) => new FunnyDucksProbability { ProbabilityPercent = chance, Reward = new() { rewards = [new StarsRewardItem { stars = i }] } }),
        ],
    };
}
