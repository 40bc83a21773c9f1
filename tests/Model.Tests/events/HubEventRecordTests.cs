/*
 * Checks hub events in their two forms: the configured model with its stages, and the player's
 * active event that moves through them. Init links an active event to its stage, Reset goes on to
 * the next stage, and HubEvents.Update links stored events to the configuration again or removes
 * those that are over. Between them the tests cover storage, stage changes, removal, returned keys
 * and the clock used for activity.
 */
using model.config;
using model.content;
using model.events;
using model.events.hub;
using tests.user;

namespace tests.events;

public class HubEventRecordTests : StateTest
{
    /// <summary>
    /// Taken from the enum, so a new kind becomes a test case without a change here.
    /// </summary>
    public static TheoryData<HubEventType> Kinds => [.. Enum.GetValues<HubEventType>().Except([HubEventType.None])];

    [Theory, MemberData(nameof(Kinds))]
    public void Every_kind_survives_in_the_configuration_and_in_the_state(HubEventType type)
    {
        // The stages are filled on their own and then put into the event, so both lists are stored
        // with items of the tested kind.
        var stages = KindList.ReadFilled<FoodEventModel>("Stages", "Type", type).Stages;
        var models = KindList.ReadFilled<HubEventsModel>("Events", "Type", type);
        models.Events[0].Stages = stages;
        Assert.Equal(RecordJson.Write(models), RecordJson.Write(RecordCodec.Read<HubEventsModel>(RecordCodec.Write(models))));
        KindList.ReadFilled<HubEvents>("Active", "eventType", type);
    }

    [Fact]
    public void Each_stage_begins_with_its_own_food_and_buildings()
    {
        // Completing "sweep" puts up the table and takes away the weeds, so the kitchen goes from
        // weeds and stove to stove and table.
        var feast = new FoodEventModel
        {
            Id = "feast",
            Type = HubEventType.Food,
            Stages =
            [
                Stage("kitchen", 5, ["weeds", "stove"],
                    new FoodEventQuestItemModel { id = "sweep", animationObjects = ["table"], hideAnimationObjects = [new() { ID = "weeds" }] }),
                Stage("cellar", 2, ["barrels"]),
            ],
        };
        SystemModel.HubEventsModel.Events = [feast];
        var active = new FoodEventData(feast);
        active.Init(this);
        Assert.Equal((5, "weeds, stove"), (active.itemCount, Standing(active)));

        active.itemCount = 7;
        active.externalQuests.CompleteQuest("sweep");
        // A second Init on the same stage must not give out the initial food again: the count
        // stays 7.
        active.Init(this);
        User.HubEvents.Active = [active];
        // User is replaced by a copy read from JSON, so the old event object no longer belongs to
        // it. Update links the copy to its model, and the event has to be fetched anew.
        User = RecordJson.Read<model.user.UserData>(RecordJson.Write(User));
        User.HubEvents.Update();
        active = Assert.IsType<FoodEventData>(Assert.Single(User.HubEvents.Active));
        Assert.Equal((7, "stove, table"), (active.itemCount, Standing(active)));

        // Reset enters the cellar with its own 2 food and buildings and forgets the completed
        // quests. The event is paused because this stage has not been unlocked.
        active.Reset();
        Assert.Equal((2, "barrels", 0), (active.itemCount, Standing(active), active.externalQuests.completedQuests.Count));
        Assert.True(active.IsPaused());
        // Process takes the id of a stage. An unknown id changes nothing, and going back to
        // "kitchen" (index 0) does not lower the index 1 reached with "cellar".
        active.Process("attic");
        Assert.Equal(-1, active.unlockedStageIndex);
        active.Process("cellar");
        active.Process("kitchen");
        Assert.Equal(1, active.unlockedStageIndex);

        // There is no third stage, so the event is left without one, and Update returns true to
        // report that it is over.
        active.Reset();
        Assert.True(active.Update());
        Assert.Equal((null, 0, ""), (active.Stage, active.itemCount, Standing(active)));
    }

    [Fact]
    public void A_story_restarts_with_each_episode()
    {
        var story = new NarrativeEventModel { Stages = [new NarrativeEventStage { DefaultItemCount = 3 }, new NarrativeEventStage { DefaultItemCount = 4 }] };
        var active = new NarrativeEventData(story);
        active.Init(this);
        Assert.Equal(3, active.itemCount);
        active.itemCount = active.completedLevelCount = active.completedScreenPlaysCount = active.levelAttempts = active.lastReceivedRewardStep = 9;
        // Init on a running episode keeps the progress; the 9 would fall back to 3 otherwise.
        active.Init(this);
        Assert.Equal(9, active.itemCount);
        // The next episode brings its own 4 items, and the other counters start from zero.
        active.Reset();
        Assert.Equal((4, 0, 0, 0, 0),
            (active.itemCount, active.completedLevelCount, active.completedScreenPlaysCount, active.levelAttempts, active.lastReceivedRewardStep));
    }

    [Fact]
    public void An_event_that_is_switched_off_is_over_and_a_missing_one_is_waited_for()
    {
        SystemModel.HubEventsModel.Events = [new FoodEventModel { Id = "on" }, new FoodEventModel { Id = "off", IsAvailable = false }];
        var events = new HubEvents { Active = [new FoodEventData { id = "on" }, new FoodEventData { id = "off" }, new NarrativeEventData { id = "gone" }] };
        // The event that is switched off goes away during these updates. The one without a model
        // is kept, paused, until the allowed number of attempts is used up, and the next update
        // removes it.
        for (int start = 0; start < EventRecords.MaxFindAttemptsCount; start++) events.Update();
        Assert.Equal([false, true], events.Active.Select(active => active.IsPaused()));
        events.Update();
        Assert.Equal("on", Assert.IsType<FoodEventData>(Assert.Single(events.Active)).id);
    }

    /// <summary>
    /// With -1 no stage was unlocked and nothing is owed; with 0 the kitchen was unlocked and its
    /// price of 3 comes back.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 3)]
    public void The_price_of_a_removed_stage_is_returned(int unlocked, int returned)
    {
        SystemModel.HubEventsModel.Events =
        [
            new FoodEventModel { Id = "feast", IsAvailable = false, Stages = [new FoodEventStage { Id = "kitchen", KeyCost = 3 }] },
        ];
        User.HubEvents.Active = [new FoodEventData { id = "feast", unlockedStageIndex = unlocked }];
        User.HubEvents.Update();
        // After the repeated update the price must still have been returned just once.
        User.HubEvents.Update();
        Assert.Equal((0, returned), (User.HubEvents.Active.Count, User.HubEvents.returnedKeys));

        // An unlock for an event that is already over turns into keys as well: the pack id names
        // the stage, whose price of 3 is added.
        new EventIdRewardItem { eventId = "feast", packId = "kitchen" }.Apply(User, RewardSource.NONE, this);
        Assert.Equal(returned + 3, User.HubEvents.returnedKeys);
    }

    [Fact]
    public void The_last_activity_is_measured_by_the_clock_of_the_stage()
    {
        // The first stage has a server start time, so Now is recorded, even though that start is
        // 0. After Reset there is no stage left, and the local time 5 is used.
        SystemModel.LocalTime = 5;
        var active = new NarrativeEventData(
            new NarrativeEventModel { Stages = [new NarrativeEventStage { Conditions = new EventConditions { StartServerTimestamp = 0 } }] });
        active.UpdateLastActivityTime();
        Assert.Equal(Now, active.lastActivity);
        active.Reset();
        active.UpdateLastActivityTime();
        Assert.Equal(5, active.lastActivity);
    }

    static FoodEventStage Stage(string id, int food, List<string> buildings, params FoodEventQuestItemModel[] quests)
    {
        var stage = new FoodEventStage
        {
            Id = id, DefaultItemCount = food, TerritoryModel = new BaseTerritoryModel { StartBuildings = buildings }, QuestModel = { Quests = [.. quests] },
        };
        // The stage is built in memory and not read, so the links between its quests have to be
        // generated by hand.
        stage.QuestModel.GenerateDependencies();
        return stage;
    }

    /// <summary>
    /// Joins the buildings in their stored order, so the expected texts also fix that order.
    /// </summary>
    static string Standing(FoodEventData active) => string.Join(", ", active.territoryState.OpenedBuildings);
}
