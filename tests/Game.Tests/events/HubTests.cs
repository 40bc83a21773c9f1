/*
 * Follows a hub event from its locked card to its last stop, and checks how keys and kitchen items
 * are earned and spent. The constructor starts a game with level 1 completed, one short of the
 * hub's start, and then fills in the balance and the two stops. Tests move on by raising
 * MaxCompletedMatch3Level or by calling the controllers, and read the outcome from the card, the
 * kitchen data and the user. Keys unlock a stop, while items won in its levels pay for its quests.
 */
using events.hub;
using match3.model;
using model.config;
using model.content;
using model.events.hub;
using model.user;

namespace tests.events;

/// <summary>The hub with a kitchen of two stops, from level 2 on.</summary>
public sealed class HubTests : IDisposable
{
    readonly RunningGame _game = new();

    public HubTests()
    {
        // The stored state has to be in the content before Start for the game to begin with it.
        _game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        _game.Start();
        var hub = RunningGame.System.SystemModel.HubEventsModel;
        hub.Balance = new HubBalanceModel { Available = true, AvailableAtLevel = 2 };
        hub.Events = [new FoodEventModel { Id = "kitchen", Type = HubEventType.Food, Stages = [Stop("wood", keys: 3), Stop("beach", keys: 5)] }];
    }

    static HubEventsController Hub => RunningGame.System.GameController.HubEventsController;
    static FoodEventController Kitchen => Hub.GetEventController<FoodEventController>()!;
    static UserData User => RunningGame.System.User;
    /// <summary>
    /// Asks the hub again on every read, so each check sees the current status. Single throws while
    /// the hub is still closed, so the level must be raised first.
    /// </summary>
    static HubData Card => Hub.GetHubsEvent().Single();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_hub_opens_with_its_level_and_each_episode_with_its_keys()
    {
        Assert.Empty(Hub.GetHubsEvent());
        User.gameData!.MaxCompletedMatch3Level++;
        Assert.Equal((HubStatus.NotEnoughKeys, 3, 0, HubStageStatus.Next), (Card.Status, Card.KeysNeeded, Card.KeysAvailable, Card.EventStages[0].Status));
        Assert.False(Card.UnlockAction());

        // Four keys against a cost of 3 leave 1, and the second unlock must fail without taking
        // it.
        User.HubEvents.keysData.Add(4, 0f);
        Assert.Equal(HubStatus.CanBeUnlocked, Card.Status);
        Assert.True(Hub.IsTutorialStartConditionTrue("FirstStageEventReadyButNoOpened_Food"));
        Assert.True(Card.UnlockAction());
        Assert.False(Card.UnlockAction());
        Assert.Equal((HubStatus.New, 1, HubStageStatus.Active), (Card.Status, User.HubEvents.keysData.GetValue(), Card.EventStages[0].Status));
        Assert.False(Hub.IsTutorialStartConditionTrue("FirstStageEventReadyButNoOpened_Food"));
        // An unlocked stop counts as New until the player enters it.
        Kitchen.Enter();
        Assert.Equal(HubStatus.Active, Card.Status);
    }

    [Fact]
    public void Levels_of_the_kitchen_pay_for_its_buildings_and_the_next_stop_follows()
    {
        User.gameData!.MaxCompletedMatch3Level++;
        User.gameData.MaxCompletedMatch3Level++;
        // These are the two items a stop starts with; the levels won so far add none.
        Assert.Equal(2, Kitchen.Data.itemCount);
        Kitchen.SetupLevels();
        // The wood stop has not been processed yet, so this win brings neither items nor progress.
        User.gameData.MaxCompletedMatch3Level++;
        Assert.Equal((2, 0), (Kitchen.Data.itemCount, Kitchen.Data.maxCompletedLevels));

        Kitchen.Data.Process("wood");
        User.gameData.Reset();
        Kitchen.SetupLevels();
        var fire = Kitchen.GetActiveQuests().Single();
        Assert.False(Kitchen.TryCompleteQuest(fire));
        // Now the win counts: 2 + 3 items make 5, enough for the quest that costs 4 and was
        // refused with 2. Completing it leaves 1 item, pays 10 coins once and opens the stove.
        User.gameData.MaxCompletedMatch3Level++;
        Assert.Equal((5, 1), (Kitchen.Data.itemCount, Kitchen.Data.maxCompletedLevels));
        int coins = User.money.GetValue(MoneyData.Types.Hard);
        Assert.True(Kitchen.TryCompleteQuest(fire));
        Assert.False(Kitchen.TryCompleteQuest(fire));
        Assert.Equal((1, coins + 10, "wood_stove"),
            (Kitchen.Data.itemCount, User.money.GetValue(MoneyData.Types.Hard), Kitchen.Data.territoryState.OpenedBuildings.Single()));

        _game.Step(3);
        // The only quest of the first stop is done, so the card moves on to the beach, whose 5
        // keys the user does not have.
        Assert.Equal((HubStatus.NotEnoughKeys, 1, "beach", "beach_fire"), (Card.Status, Card.Stage, Card.StageId, Kitchen.GetActiveQuests().Single().id));
        Kitchen.Data.Process("beach");
        Kitchen.SkipToEnd();
        _game.Step(3);
        Assert.Equal((HubStatus.AllStagesCompleted, HubStageStatus.Completed), (Card.Status, Card.EventStages[1].Status));
    }

    /// <summary>
    /// Starting from the row that gives a key, each other row changes one condition: the level is
    /// below 2, it is a second attempt, or it is a bonus level. The sum of no rewards is 0.
    /// </summary>
    [Theory]
    [InlineData(1, 1, false, 0)]
    [InlineData(2, 1, false, 1)]
    [InlineData(2, 2, false, 0)]
    [InlineData(2, 1, true, 0)]
    public void Levels_that_are_won_at_the_first_try_bring_keys(int lastLevel, int attempts, bool isBonus, int keys)
    {
        User.gameData!.MaxCompletedMatch3Level = lastLevel;
        User.gameData.LevelAttempts = attempts;
        Assert.Equal(keys, Hub.GetRewardsForWin(new LevelData { isBonus = isBonus }).Sum(static reward => reward.Value));
    }

    /// <summary>
    /// Builds a stop with one quest. Its cost of 4 lies between the 2 starting items and the 5 held
    /// after one win, so exactly one win is needed.
    /// </summary>
    static FoodEventStage Stop(string id, int keys)
    {
        var stop = new FoodEventStage
        {
            Id = id, Type = HubEventType.Food, KeyCost = keys, EnergyCost = 1, LevelsPrefix = $"_{id}", LevelsCount = 3,
            DefaultItemCount = 2, ItemCountByWin = 3, TerritoryModel = new BaseTerritoryModel(), Conditions = new EventConditions(),
            QuestModel =
            {
                Quests =
                [
                    new FoodEventQuestItemModel
                    {
                        id = $"{id}_fire", isFirstQuest = true, cost = 4, animationObjects = [$"{id}_stove"],
                        RewardModel = RewardModel.OfCoins(10),
                    },
                ],
            },
        };
        // Called once the quests are in place, because the dependencies are derived from them.
        stop.QuestModel.GenerateDependencies();
        return stop;
    }
}
