/*
 * Checks how StateValidator turns the saved state of an older version into a current one. The
 * constructor prepares an old player and a quest configuration, and a test may change either
 * before it calls Rebuild, which sets the stars and runs the validation. The main rule under test
 * is that stars already spent are spent again on the current quests, which in turn decide the
 * buildings. The remaining tests cover converted data and states that cannot be rebuilt.
 */
using model.config;
using model.events.server;
using model.user;
using tests.world;

namespace tests.core;

/// <summary>The state of an older version after an update of the game.</summary>
public sealed class UpdatedStateTests : IDisposable
{
    /// <summary>
    /// The text of a fresh player, which ValidateState takes beside the old state. One test passes
    /// unreadable text in its place.
    /// </summary>
    const string NewPlayer = """{ "stars": { "value": 0, "received": 0 } }""";

    readonly RunningGame _game = new();
    readonly UserData _old = new() { version = 1 };

    readonly SystemModel _configuration;

    public UpdatedStateTests()
    {
        _game.Step();
        _configuration = SampleQuests.Create();
        _old.MaxCompletedMatch3Level = 14;
        _old.worldState.TerritoryStates = [new TerritoryState { ID = "lake", SelectedVariants = { ["pier"] = 2 } }];
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Spent stars buy quests in order, and what is not enough for the next one is given back. With
    /// 5 spent, "sweep" takes 2 and 3 return; with 6, "pier" and "lamp" use up the other 4; "boat"
    /// needs 4 more.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "")]
    [InlineData(5, 3, "sweep")]
    [InlineData(6, 0, "sweep pier lamp")]
    [InlineData(10, 0, "sweep pier lamp boat")]
    public void Stars_spent_on_old_quests_are_spent_on_the_current_ones(int spent, int left, string completed)
    {
        // Received minus on hand is what the player has spent, so the 7 on hand must come back on
        // top of any remainder.
        var user = Rebuild(onHand: 7, received: spent + 7);
        Assert.Equal(completed, string.Join(' ', user.quests.completedQuests));
        Assert.Equal((left + 7, spent + 7, 14), (user.stars.GetValue(), user.stars.GetReceived(), user.MaxCompletedMatch3Level));
    }

    [Fact]
    public void Buildings_are_restored_as_the_player_chose_them()
    {
        // The constructor chose variant 2 for the pier, which is restored with the suffix v3, so
        // variants count from zero and suffixes from one.
        Assert.Equal(["hut", "pier_v3", "lamp"], Rebuild(onHand: 0, received: 6).worldState.GetTerritoryByID("lake")!.OpenedBuildings);
        _old.worldState.CurrentTerritoryID = "town";
        var later = Rebuild(onHand: 0, received: 10).worldState;
        // Four more stars complete "boat", and the pier is then no longer among the open
        // buildings.
        Assert.Equal(["hut", "lamp", "boat"], later.GetTerritoryByID("lake")!.OpenedBuildings);
        Assert.Equal("town", later.CurrentTerritoryID);
    }

    [Fact]
    public void Data_in_the_format_of_older_versions_is_converted()
    {
        _old.life = new LifeData { Value = 3, EndlessTimer = 50 };
        _old.money.softData.Add(new SoftData { Type = MoneyData.Types.LevelCapCurrency, hard = new MoneyData(MoneyData.Types.LevelCapCurrency, 8) });
        _old.collectiblesData.Collectibles = [new CollectibleData { Id = "fox" }, new CollectibleData { Id = "owl", IsNew = true }];
        _old.userProfile.facebookUserId = "77";
        _old.isActiveVibration = false;
        // The result keeps the player's order, drops the repeated "stars" and drops "forgotten",
        // which the configuration does not list. "boosters" is configured but was never completed,
        // so it is not added.
        _old.completedTutorials = ["stars", "forgotten", "lives", "stars"];
        _configuration.Tutorials.Tutorials = [new() { id = "lives" }, new() { id = "boosters" }, new() { id = "stars" }];
        _old.ServerEvents.Active =
        [
            new RaceEventData { Type = ServerEventType.Race, winCount = 2 },
            new BattleRoyalData { Type = ServerEventType.BattleRoyal, CountdownEndTime = 50 },
        ];
        var user = Rebuild(onHand: 0, received: 0);
        Assert.Equal(
            (3, 50L), (user.additionalLives.GetLifeData(LifeDataType.Default).Value, user.additionalLives.GetLifeData(LifeDataType.Default).EndlessTimer));
        Assert.Equal((8, false), (user.levelCapData.Crowns, user.money.IsMoneyExist(MoneyData.Types.LevelCapCurrency)));
        Assert.Equal(["fox", "owl"], user.collectiblesData.CollectiblesCards);
        Assert.Equal("77", user.userProfile.ServicesData.GetServiceData(ServiceType.Facebook)?.ServiceId);
        Assert.False(user.isActiveVibration);
        Assert.Equal(["stars", "lives"], user.completedTutorials);
        // The race keeps its wins, but the old countdown of 50 is cleared to 0.
        Assert.Equal((2, 0L), (((RaceEventData)user.ServerEvents.Active[0]).winCount, ((BattleRoyalData)user.ServerEvents.Active[1]).CountdownEndTime));
        Assert.True(user.UpdatedFromOldVersion);
        // A state that has been rebuilt is returned as the same object, so a second validation
        // does not spend the stars again.
        Assert.Same(user, RunningGame.System.StateValidator.ValidateState(user, NewPlayer, _configuration));
    }

    [Fact]
    public void A_state_that_cannot_be_rebuilt_stays_as_it_is()
    {
        // The first quest now leads to an id that no quest has. Nine spent stars would otherwise
        // pay for the pier and the lamp too, but the rebuilding stops after "sweep".
        _configuration.Quests.QuestModel.Quests[0].nextQuestsId = ["nowhere"];
        Assert.Equal(["sweep"], Rebuild(onHand: 0, received: 9).quests.completedQuests);
        // When the fresh player cannot be read, the old object itself comes back.
        Assert.Same(_old, RunningGame.System.StateValidator.ValidateState(_old, "no state", _configuration));
    }

    UserData Rebuild(int onHand, int received)
    {
        // Replaces only the stars of the shared old state, so whatever a test has set on it before
        // still counts. A test may therefore rebuild twice with different amounts.
        _old.stars = RecordJson.Read<UserData>($$"""{ "stars": { "value": {{onHand}}, "received": {{received}} } }""").stars;
        return RunningGame.System.StateValidator.ValidateState(_old, NewPlayer, _configuration);
    }
}
