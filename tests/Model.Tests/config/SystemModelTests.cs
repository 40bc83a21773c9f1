/*
 * Checks the configuration root, SystemModel, as a whole: which array positions it fills, whether
 * its members survive storage, and what stands in for missing parts. It also checks how
 * ConfigAsset finds the record type for an asset name and puts a loaded record into the
 * configuration. The class belongs to the collection named after StateTest, and xUnit does not run
 * tests of one collection in parallel.
 */
using MessagePack;
using model.config;
using model.content;
using tests.user;

namespace tests.config;

[Collection(nameof(StateTest))]
public class SystemModelTests
{
    /// <summary>Keys without a record, or whose records belong to features that do not exist yet.</summary>
    static readonly int[] Unused = [0, 11, 12, 13, 18, 23, 34];

    [Fact]
    public void The_whole_configuration_is_written_and_read()
    {
        var written = new SystemModel { LocalTime = 5 };
        written.Balance.SimpleLevelReward = 7;
        written.WorldModel.Territories = [new TerritoryModel { ID = "lagoon", ResourceGroup = ResourceGroup.location_0 }];
        var bytes = RecordCodec.Write(written);

        // Walks the raw array without the record types. TryReadNil consumes a nil and Skip passes
        // over one whole element, so each round moves on by exactly one key.
        var reader = new MessagePackReader(bytes);
        var elements = Enumerable.Range(0, reader.ReadArrayHeader()).ToList();
        Assert.Equal(56, elements.Count);
        var unused = new List<int>();
        foreach (var key in elements)
            if (reader.TryReadNil()) unused.Add(key);
            else reader.Skip();
        Assert.Equal(Unused, unused);

        var read = RecordCodec.Read<SystemModel>(bytes);
        // LocalTime was 5 when written and comes back as 0, because it is not part of the stored
        // record.
        Assert.Equal((7, 0), (read.Balance.SimpleLevelReward, read.LocalTime));
        Assert.Equal("lagoon", read.WorldModel.GetTerritoryByID("lagoon")?.ID);
    }

    [Fact]
    public void Every_member_of_every_record_is_stored()
    {
        // Comparing both sides as JSON covers nested records without naming their members here.
        var written = new RecordFiller().Create<SystemModel>();
        var read = RecordCodec.Read<SystemModel>(RecordCodec.Write(written));
        Assert.Equal(RecordJson.Write(written), RecordJson.Write(read));
    }

    [Fact]
    public void A_missing_record_is_an_empty_one()
    {
        // An array of three: nothing, nothing, and a balance that ends after its first number.
        var read = RecordCodec.Read<SystemModel>(Convert.FromHexString("93C0C092C003"));
        // CoinsForBomb lies beyond the end of the stored balance and keeps its initial 1. Absent
        // lists must come back empty rather than null.
        Assert.Equal((3, 1), (read.Balance.Match3LevelWithoutStartWindow, read.Balance.CoinsForBomb));
        Assert.Empty(read.Balance.MovesPrices);
        Assert.Empty(read.BankModel.Goods);
    }

    /// <summary>
    /// A name matches whole or up to an underscore, so "bankers_bin" is not a bank.
    /// "bubbles_notification_bin" also starts with "bubbles_", and the longer name must win.
    /// </summary>
    [Theory]
    [InlineData("bank_bin", typeof(BankModel))]
    [InlineData("level_difficult_seg_2_bin", typeof(LevelDifficultModel))]
    [InlineData("bubbles_notification_bin", typeof(BubblesNotificationModel))]
    [InlineData("bubbles_bin", typeof(BubblesModel))]
    [InlineData("world", typeof(WorldModel))]
    [InlineData("bankers_bin", null)]
    [InlineData("server_events_race_seg_1", null)]
    public void An_asset_is_found_with_any_ending(string name, Type? record) => Assert.Equal(record, ConfigAsset.Find(name)?.RecordType);

    [Fact]
    public void A_missing_asset_leaves_the_record_unchanged()
    {
        var configuration = new SystemModel { BankModel = new BankModel { V2 = true } };
        var bank = ConfigAsset.Find("bank_bin")!;
        // V2 marks the old record: null keeps it, while an empty record replaces it.
        bank.Fill(configuration, null);
        Assert.True(configuration.BankModel.V2);
        bank.Fill(configuration, new BankModel());
        Assert.False(configuration.BankModel.V2);
    }
}
