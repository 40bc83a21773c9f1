/*
 * Tests the stored records of a player's progress. The constructor gives SystemModel a small world
 * that the quest and territory tests read: garden with the quests dig and sow, then harbour with
 * the quest sail. Other tests pass their configuration as an argument or need none. Several
 * collect events in a list or a counter and compare it at the end, so the number of events matters
 * and, in a list, their order too.
 */
using model.config;
using model.content;
using model.user;

namespace tests.user;

/// <summary>World, quests, cards, battle pass, profile and purchases.</summary>
public class ProgressTests : StateTest
{
    public ProgressTests()
    {
        var quests = new QuestModel
        {
            Quests =
            [
                new() { id = "dig", territoryId = "garden", nextQuestsId = ["sow"] },
                new() { id = "sow", territoryId = "garden" },
                new() { id = "sail", territoryId = "harbour" },
            ],
        };
        // The model is built in code and not read from JSON, so this step is called by hand before
        // quests are looked up.
        quests.OnAfterDeserialize();
        SystemModel.Quests = new Quests { QuestModel = quests };
        var world = new WorldModel
        {
            Territories =
            [
                new() { ID = "garden", StartBuildings = ["gate"], NextTerritoryID = "harbour" },
                new() { ID = "harbour", ResourceGroup = ResourceGroup.core },
            ],
        };
        world.OnAfterDeserialize();
        SystemModel.WorldModel = world;
    }

    [Fact]
    public void A_territory_is_complete_with_its_last_quest()
    {
        var quests = new QuestData();
        quests.StartQuest("dig");
        // The event comes while the quest is both active and completed. Handlers may rely on that,
        // and only afterwards does the quest leave ActiveQuests.
        quests.QuestCompleted += id => Assert.True(quests.IsQuestActive(id) && quests.IsQuestCompleted(id));
        quests.CompleteQuest("dig");
        Assert.Equal((0.5f, false), (quests.GetTerritoryProgress("garden"), quests.IsTerritoryComplete("garden")));
        Assert.Equal(["sow"], quests.GetUncompletedQuests("garden").Select(quest => quest.id));
        quests.StartQuest("sow");
        quests.CompleteQuest("sow");
        Assert.True(quests.IsTerritoryComplete("garden"));
        Assert.Empty(quests.ActiveQuests);
    }

    [Fact]
    public void An_active_quest_that_is_no_longer_configured_is_dropped()
    {
        var quests = RecordJson.Read<QuestData>("""{ "activeQuests": [{ "Id": "gone" }, { "Id": "sow", "wasNotificationShown": true }] }""");
        // Update connects a stored quest to its configuration through proto: "gone" has none and
        // leaves one error, while "sow" stays.
        quests.Update();
        Assert.Equal("garden", Assert.Single(quests.activeQuests).proto.territoryId);
        Assert.Single(Errors);
    }

    [Fact]
    public void Entering_a_territory_creates_its_state_once()
    {
        var (world, entered) = (new WorldState { CurrentTerritoryID = "garden" }, 0);
        world.UnlockNewLocation += () => entered++;
        Assert.Same(world.GetCurrentTerritory(), world.GetCurrentTerritory());
        Assert.Equal(["gate"], world.GetCurrentTerritory().OpenedBuildings);
        Assert.Equal("harbour", world.NextTerritoryID());
        world.SetCurrentTerritory(world.NextTerritoryID());
        world.SetCurrentTerritory("garden");
        world.SetCurrentTerritory("harbour");
        // Garden and harbour count once each, and the later returns add nothing. Harbour names no
        // next territory, so NextTerritoryID gives an empty text and not null.
        Assert.Equal((2, "", false), (entered, world.NextTerritoryID(), world.NextTerritoryExist()));
    }

    [Fact]
    public void Changes_in_a_territory_do_not_affect_the_quest_that_caused_them()
    {
        var territory = new TerritoryState { OpenedBuildings = ["gate", "ruin"] };
        var update = new BuildingUpdateParams { BuildingId = "gate", AnimIndex = 1 };
        // This call both opens and hides "ruin", and hiding wins. The update is stored as a copy:
        // the next call changes the stored index to 2, while update keeps 1.
        territory.ProcessObjects(["well", "ruin"], [new HideObjectParams { ID = "ruin" }], [update]);
        territory.ProcessObjects([], [], [new BuildingUpdateParams { BuildingId = "gate", AnimIndex = 2 }]);
        Assert.Equal(["gate", "well"], territory.OpenedBuildings);
        Assert.Equal((2, 1), (Assert.Single(territory.OverridedBuildingAnimIndices).AnimIndex, update.AnimIndex));
    }

    [Fact]
    public void A_collection_begins_with_its_first_card_and_keeps_duplicates_apart()
    {
        var cards = new CollectiblesModel
        {
            FirstCardId = "a", CollectiblesGroups = [new() { GroupId = "shells", Collectibles = [new() { Id = "a" }, new() { Id = "b" }] }],
        };
        cards.OnAfterDeserialize();
        var (collection, received) = (new CollectiblesData(), 0);
        collection.ReceivedReward += _ => received++;
        // Only "b" is given, yet the collection starts with "a" from FirstCardId. Giving "b" again
        // leaves the list of cards unchanged.
        collection.AddCollectible(new CollectibleRewardItem { targetCollectibleId = "b" }, true, cards);
        collection.AddCollectible(new CollectibleRewardItem { targetCollectibleId = "b", value = 3 }, false, cards);
        Assert.Equal(["a", "b"], collection.CollectiblesCards);
        Assert.Equal((2, 2, 1), (collection.DuplicatedCollectibles.Count, collection.UnseenCollectibleCount, received));

        collection.AddXCard(new CollectibleXCardRewardItem { value = 2 });
        collection.AddXCard(2);
        // Both calls add 2 X cards, but together they raise ReceivedReward once and leave only 2
        // of the 4 unseen.
        Assert.Equal((4, 2, 3, 2), (collection.CollectedXCards, collection.UnseenXCardCount, collection.UnseenCollectibleCount, received));
    }

    [Fact]
    public void A_battle_pass_is_bought_once()
    {
        var pass = new BattlePassData { passedStep = 3, notReceivedPremiumSteps = [2], additionalRewardIndex = 4 };
        // Buying adds the passed steps that the premium list lacks: with 3 steps passed, [2]
        // becomes [2, 1, 3], without a second 2.
        pass.Buy();
        Assert.Equal([2, 1, 3], pass.notReceivedPremiumSteps);
        Assert.Equal(4, pass.savedAdditionalRewardIndex);
        pass.notReceivedPremiumSteps.Clear();
        pass.Buy();
        Assert.Empty(pass.notReceivedPremiumSteps);

        // The copy is taken before Reset, and its free steps must stay empty when Reset and Init
        // leave step 0 in those of pass. The additional reward index outlasts both and stays 4.
        var copy = pass.Clone();
        pass.Reset();
        pass.Init();
        Assert.True(pass is { isPaused: true, alreadyBuy: false, passedStep: 0, additionalRewardIndex: 4, notReceivedFreeSteps: [0] });
        Assert.True(copy is { alreadyBuy: true, passedStep: 3, notReceivedFreeSteps: [] });
        Assert.Equal(["forget oldMedalsOnIcon", "forget oldMaxMedalsOnIcon", "forget oldStepOnIcon"], Calls);
    }

    [Fact]
    public void The_frame_of_the_battle_pass_is_golden_while_it_lasts()
    {
        var (profile, changes) = (new UserProfile(), new List<string?>());
        profile.Change += () => changes.Add("change");
        profile.NameChange += changes.Add;
        profile.userName = "Ada";
        profile.userName = "Ada";
        profile.AddUserFrame(UserFrameReason.SkillEvent, UserFrame.SkillEvent);
        Assert.Equal(UserFrame.Default, profile.GetUserFrame());
        profile.AddUserFrame(UserFrameReason.BattlePass, UserFrame.Golden);
        Assert.Equal(UserFrame.Golden, profile.GetUserFrame());
        profile.DeleteUserFrame(UserFrameReason.BattlePass);
        Assert.Equal(UserFrame.Default, profile.GetUserFrame());
        // The first name gives "change" and "Ada", the equal second name gives nothing, and the
        // two added frames and the deleted one give a "change" each.
        Assert.Equal(["change", "Ada", "change", "change", "change"], changes);
    }

    [Fact]
    public void The_account_linked_last_is_the_one_that_counts()
    {
        var services = new ServicesData();
        services.AddServiceData(ServiceType.Facebook, "f1");
        services.AddServiceData(ServiceType.Google, "g1");
        Assert.True(services.IsFullSynced());
        services.RemoveServiceData(ServiceType.Facebook);
        Assert.Equal(("g1", false, true), (services.GetLastServiceData()?.ServiceId, services.IsFullSynced(), services.WasSynced()));
        services.AddServiceData(ServiceType.Facebook, "f2");
        // Google is still linked with "g1", so "g2" is ignored and Facebook stays the last one,
        // also after a round trip through JSON.
        services.AddServiceData(ServiceType.Google, "g2");
        services = RecordJson.Read<ServicesData>(RecordJson.Write(services));
        Assert.Equal(("f2", "g1"), (services.GetLastServiceData()?.ServiceId, services.GetServiceData(ServiceType.Google)?.ServiceId));
    }

    [Fact]
    public void Purchases_are_counted_by_price()
    {
        var statistic = new UserStatisticData();
        Assert.Equal(0, statistic.GetNonPayingPeriod());
        foreach (var price in (int[])[5, 10, 10, 5]) statistic.AddNewPurchase(new BankGoods { StatisticPrice = price }, Now - 5);
        Assert.Equal((10, 2, 7.5f), (statistic.maxPurchaseValue, statistic.maxPurchaseValueCount, statistic.averagePurchaseValue));
        // Prices 5 and 10 were both paid twice, and the higher one is returned.
        Assert.Equal((10, 5), (statistic.GetMaxUsualStatisticPrice(), statistic.GetNonPayingPeriod()));
    }

    [Fact]
    public void Purchases_that_an_old_state_lists_are_counted_once()
    {
        var coins = RewardModel.OfCoins(50);
        var statistic = new UserStatisticData
        {
            purchases =
            [
                Buy(100, 3), Buy(200, 4, coins), Buy(200, 5), Buy(null, 0),
            ],
        };
        statistic.ConvertPurchases();
        // The list is empty after a conversion, so a repeated one finds nothing to count.
        statistic.ConvertPurchases();
        // The entry without goods counts as a purchase of 0: (100 + 200 + 200 + 0) / 4 = 125. The
        // reward value 50 comes from the purchase at time 4, as the later one has no reward.
        Assert.Equal((125, 200, 2), (statistic.averagePurchaseValue, statistic.maxPurchaseValue, statistic.maxPurchaseValueCount));
        Assert.Equal((50, 5), (statistic.lastPurchaseMoneyRewardValue, statistic.lastPurchaseTime));
        Assert.Equal((1, 2, 0), (statistic.pricesCount[100], statistic.pricesCount[200], statistic.purchases.Count));

        static UserPurchaseData Buy(int? price, long time, RewardModel? reward = null) =>
            new() { serverTime = time, goods = price is { } paid ? new BankGoods { StatisticPrice = paid, RewardModel = reward } : null };
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(47, 1)]
    [InlineData(49, 2)]
    public void A_start_is_counted_once_a_day(int hoursSinceInstall, int day)
    {
        var statistic = new UserStatisticData();
        // Both 47 and 49 hours lie an hour from the limit of two days, so the running time of the
        // test does not move the result to another day. With 0 hours the install time stays unset,
        // and day 0 is not counted.
        if (hoursSinceInstall > 0) statistic.installTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds() - hoursSinceInstall * 3600;
        statistic.Update();
        statistic.Update();
        Assert.Equal((day, Math.Min(day, 1)), (statistic.lastEnterDay, statistic.enterDayCountWithoutPurchase));
    }
}
