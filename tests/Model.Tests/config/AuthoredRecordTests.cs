/*
 * Checks that configuration records written by hand as JSON become the binary records that the
 * game loads. AuthoredRecord.Compile chooses the type of record by the asset name and turns the
 * text into bytes, and RecordCodec.Read turns these back into a model, so the good cases cover the
 * whole way. The bad cases stop at Compile, which must throw with a message that helps the writer
 * find the mistake.
 */
using model.config;
using model.content;
using model.content.boosters;
using Newtonsoft.Json;

namespace tests.config;

public class AuthoredRecordTests
{
    [Fact]
    public void Prices_and_rewards_can_be_written_by_hand()
    {
        // The reward's type decides which members it may have. The first is given by name and the
        // second by the number 4, which yields a StartBoosterRewardItem. The comment inside the
        // JSON must be accepted too.
        var bank = Compile<BankModel>("bank_seg_1_bin", """
            {
              "Goods": [
                // Kinds can be names or numbers.
                { "PackId": "coins_1", "Price": 4.99, "RewardModel": { "id": "coins_1", "rewards": [
                  { "type": "money", "reward": { "type": "Hard", "Value": 1000 } },
                  { "type": 4, "boosterType": "BOOSTER_2", "value": 3 }
                ] } }
              ],
              "Orders": [{ "Id": "full", "Packs": ["coins_1"], "Conditions": ["fullBank"] }]
            }
            """);
        var goods = bank.GetGoodsByPackId("coins_1")!;
        Assert.Equal((4.99m, 1000), (goods.Price, goods.RewardModel!.GetRewardByType(RewardType.money)!.Value));
        Assert.Equal(TYPE.BOOSTER_2, goods.RewardModel.GetReward<StartBoosterRewardItem>()!.boosterType);
        Assert.Equal([BankOrderType.fullBank], bank.Orders.Single().Conditions);
    }

    [Fact]
    public void Territories_and_quests_can_be_written_by_hand()
    {
        var world = Compile<WorldModel>("world", """
            { "Territories": [{ "ID": "lagoon", "IsFirstTerritory": true, "ResourceGroup": "location_0",
              "AvailableBuildings": [{ "ID": "pier", "HasVariants": true, "Position": { "x": 1.5, "y": -2 } }] }] }
            """);
        // The look pier_v2 is found through the entry pier, because that has variants. The z that
        // was left out becomes 0.
        Assert.Equal(new(1.5f, -2, 0), world.GetBuildingByID("pier_v2")!.Position);

        var quests = Compile<Quests>("quests_bin", """
            { "QuestModel": { "Quests": [{ "id": "sweep", "cost": 1, "territoryId": "lagoon", "animationObjects": ["pier"] }] } }
            """);
        Assert.Equal(["sweep"], quests.QuestModel.GetQuestsForTerritory("lagoon"));
    }

    /// <summary>
    /// The cases are an unknown member, a value of the wrong type, an unknown kind of reward, and a
    /// member that this kind of reward does not have.
    /// </summary>
    [Theory]
    [InlineData("{\n \"Goods\": [{ \"Prise\": 5 }] }", "'Prise'")]
    [InlineData("{\n \"Goods\": [{ \"Price\": \"much\" }] }", "much")]
    [InlineData("{\n \"Goods\": [{ \"RewardModel\": { \"rewards\": [{ \"type\": \"starz\" }] } }] }", "No known type")]
    [InlineData("{\n \"Goods\": [{ \"RewardModel\": { \"rewards\": [{ \"type\": \"stars\", \"count\": 1 }] } }] }", "'count'")]
    public void A_mistake_is_reported_with_its_position(string json, string reason)
    {
        var failure = Assert.ThrowsAny<JsonException>(() => AuthoredRecord.Compile("bank_bin", json));
        Assert.Contains(reason, failure.Message);
        Assert.Equal(2, (failure as JsonReaderException)?.LineNumber ?? (failure as JsonSerializationException)?.LineNumber);
    }

    /// <summary>
    /// These are well-formed, but an Id is used twice, or two territories share a resource group.
    /// The second group is written as 1001, the number of location_1, so the values are compared
    /// and not the text.
    /// </summary>
    [Theory]
    [InlineData("collectibles", """{ "CollectiblesGroups": [{ "Collectibles": [{ "Id": "conch" }, { "Id": "conch" }] }] }""", "conch")]
    [InlineData("world", """{ "Territories": [{ "ID": "a", "ResourceGroup": "location_1" }, { "ID": "b", "ResourceGroup": 1001 }] }""", "location_1")]
    public void A_record_that_breaks_its_own_rules_is_a_mistake(string name, string json, string reason) =>
        Assert.Contains(reason, Assert.Throws<JsonSerializationException>(() => AuthoredRecord.Compile(name, json)).Message);

    /// <summary>
    /// The empty record is valid, so only the misspelt name can be at fault. The message lists the
    /// known names, hence the comma after bank.
    /// </summary>
    [Fact]
    public void An_unused_asset_is_a_mistake() =>
        Assert.Contains("bank,", Assert.Throws<ArgumentException>(() => AuthoredRecord.Compile("banc_bin", "{}")).Message);

    /// <summary>
    /// T has to be the type that belongs to the asset name, as the compiler of records chooses by
    /// name alone.
    /// </summary>
    static T Compile<T>(string assetName, string json) => RecordCodec.Read<T>(AuthoredRecord.Compile(assetName, json));
}
