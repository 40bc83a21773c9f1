/*
 * Checks how reward items are merged, sorted and stored, both as MessagePack and as JSON. Describe
 * reduces items to their SubType and Value, so lists can be compared as short texts. Items of many
 * classes share the IReward type; in a stored list a number tells which class to create, and in
 * JSON the "type" member does so. Reading leaves out what it does not recognise instead of
 * failing.
 */
using model.config;
using model.content;
using model.content.boosters;
using Newtonsoft.Json;
using tests.user;

namespace tests.content;

public class RewardTests
{
    /// <summary>
    /// The tests share this bundle, so none may change its items. It holds stars twice, apart from
    /// each other, and booster 3 before booster 1, which makes merging and sorting visible.
    /// </summary>
    static readonly RewardModel Bundle = new() { id = "chest", rewards = [Stars(3), Money(10), Stars(2), Booster(TYPE.BOOSTER_3), Booster(TYPE.BOOSTER_1)] };

    [Fact]
    public void Merging_rewards_leaves_the_configured_ones_alone()
    {
        // Equal kinds are added up at the place of the first: stars 3 + 2 = 5. Collapse gives the
        // same amounts but puts boosters first. Concat adds items of one kind and otherwise
        // returns the first one's amount unchanged.
        var combined = Bundle.rewards.CombineRewards();
        Assert.Equal(["stars 5", "money 10", "boosterBOOSTER_3 1", "boosterBOOSTER_1 1"], Describe(combined));
        Assert.Equal(["boosterBOOSTER_1 1", "boosterBOOSTER_3 1", "stars 5", "money 10"], Describe(Bundle.rewards.Collapse()));
        Assert.Equal("stars 5", Describe([Bundle.rewards[0].Concat(Bundle.rewards[2])]).Single());
        Assert.Equal("stars 3", Describe([Bundle.rewards[0].Concat(Bundle.rewards[1])]).Single());

        // If merging had reused the configured items, the factor 7 would show up in the bundle
        // here.
        combined.MultiplyByValue(7);
        Assert.Equal(["stars 3", "money 10", "stars 2", "boosterBOOSTER_3 1", "boosterBOOSTER_1 1"], Describe(Bundle.rewards));
    }

    [Fact]
    public void Rewards_are_shown_in_a_fixed_order()
    {
        var additional = Bundle.rewards.SortByPriorityAdditionalRewards();
        // Stars come last, and the two star items keep their order among themselves.
        Assert.Equal(["money 10", "boosterBOOSTER_1 1", "boosterBOOSTER_3 1", "stars 3", "stars 2"], Describe(additional));

        IReward[] main = [new HubKeysRewardItem { type = RewardType.hub_keys }, new GoldenFrameRewardItem { type = RewardType.golden_frame }];
        Assert.Equal([RewardType.golden_frame, RewardType.hub_keys], main.SortByPriorityMainRewards().Select(reward => reward.Type));
    }

    /// <summary>
    /// Each row is a pair of a kind and an array that starts with the reward type; the two numbers
    /// differ. In "92 02 94 03 01 05 C3" the kind is 2, then follow type 3, booster 1, value 5 and
    /// a true view flag. The stars row ends after its type, so the count is 0 and the view flag
    /// keeps its initial true.
    /// </summary>
    [Theory]
    [InlineData("92 02 94 03 01 05 C3", typeof(GamefieldBoosterRewardItem), "boosterBOOSTER_1", 5, true)]
    [InlineData("92 00 91 01", typeof(StarsRewardItem), "stars", 0, true)]
    [InlineData("92 0F 91 10", typeof(CollectibleRewardItem), "collectible", 1, true)]
    [InlineData("92 14 94 15 03 C3 C3", typeof(HubKeysRewardItem), "hub_keys", 3, true)]
    [InlineData("92 18 94 19 02 1E C2", typeof(RewardsMultiplierRewardItem), "rewards_multiplier", 30, true)]
    [InlineData("92 19 93 1A 04 C3", typeof(ClanRewardItem), "clan_reward", 4, false)]
    [InlineData("92 08 94 09 01 01 C3", typeof(GoldenFrameRewardItem), "golden_frameGolden", 1, true)]
    [InlineData("92 1B 95 1D 01 C2 A1 65 A1 70", typeof(EventIdRewardItem), "event_ide", 1, false)]
    [InlineData("92 1C 93 1E 02 C2", typeof(LevelCapCrownsRewardItem), "levelcap_crowns", 2, false)]
    public void Items_read_as_stored(string bytes, Type type, string subType, int value, bool isView)
    {
        var reward = Read<IReward>(bytes);
        Assert.IsType(type, reward);
        Assert.Equal((subType, value, isView), (reward.SubType, reward.Value, reward.IsView));
    }

    [Fact]
    public void Every_kind_is_stored_both_ways()
    {
        // Each remaining type must be read as an item that reports this type again. A new enum
        // value joins the test by itself and fails until it can be read.
        var kinds = Enum.GetValues<RewardType>().Except([RewardType.none, RewardType.life, RewardType.daily_quests_coefficient]).ToList();
        var read = RecordJson.Read<RewardModel>($$"""{ "rewards": [{{string.Join(", ", kinds.Select(kind => $$"""{ "type": "{{kind}}" }"""))}}] }""");
        Assert.Equal(kinds, read.rewards.Select(reward => reward.Type));

        foreach (var kind in read.rewards.Select(reward => reward.GetType()))
        {
            var reward = (RewardItem)new RecordFiller().Create(kind);
            // The filled item may hold a type that belongs to another class. Because the type
            // selects the class in JSON, it is replaced by one that leads back to this class.
            reward.type = read.rewards.First(item => item.GetType() == kind).Type;
            var bundle = new RewardModel { rewards = [reward] };
            var json = RecordJson.Write(bundle);
            // Three ways to duplicate the bundle, through MessagePack, through JSON and with Copy,
            // must all give the same text.
            Assert.Equal(json, RecordJson.Write(RecordCodec.Read<RewardModel>(RecordCodec.Write(bundle))));
            Assert.Equal(json, RecordJson.Write(RecordJson.Read<RewardModel>(json)));
            Assert.Equal(json, RecordJson.Write(bundle.Copy()));
        }
    }

    [Fact]
    public void Stored_items_keep_their_places()
    {
        // The third place of hub keys is written as nil. An item written as its own class has no
        // kind in front of it.
        AssertWritten("94 15 03 C0 C3", new HubKeysRewardItem { type = RewardType.hub_keys, value = 3, isView = true });
        AssertWritten("94 18 A4 63 61 6B 65 0B 01", new OnlyVisualRewardItem
        {
            type = RewardType.only_visual_item, spriteName = "cake", resourceGroup = ResourceGroup.gui, rewardSpriteType = RewardSpriteType.Tooltip,
        });
        // Inside a bundle the items are written as IReward, so the pair with the kind number 0
        // appears around the stars.
        AssertWritten("92 A0 91 92 00 93 01 03 C3", new RewardModel { rewards = [Stars(3)] });
    }

    /// <summary>
    /// The bytes hold stars, a pair of the unknown kind 29 (1D) and a nil; the stars alone remain.
    /// </summary>
    [Fact]
    public void Items_of_an_unknown_kind_are_left_out()
    {
        // The types 0 and 29.
        Assert.Equal(["stars 3"], Describe(Read<RewardModel>("92 C0 93 92 00 93 01 03 C3 92 1D 91 01 C0").rewards));

        // Two items have types that cannot be read, one has no type and one is a plain number;
        // these four are dropped. The type of money is given by name and is accepted.
        var read = JsonConvert.DeserializeObject<RewardModel>(
            """
            {
              "id": "x",
              "rewards": [
                { "type": 1, "stars": 3 }, { "type": 0 }, { "type": 28, "value": 1 }, { "stars": 2 }, 5,
                { "type": "money", "reward": { "type": 1, "Value": 50 } }
              ]
            }
            """)!;
        Assert.Equal(["stars 3", "money 50"], Describe(read.rewards));
        // A null list becomes an empty one, so callers can go through it without a check.
        Assert.Empty(JsonConvert.DeserializeObject<RewardModel>("""{ "rewards": null }""")!.rewards);
        // Reading a bundle also registers it in the static AllRewardModels.
        Assert.Contains(read, RewardModel.AllRewardModels);
    }

    /// <summary>
    /// The derived SubType and Value of an item are not written; the "Value" seen here belongs to
    /// the money.
    /// </summary>
    [Fact]
    public void As_json_items_are_their_stored_members() => Assert.Equal(
        """{"id":"","rewards":[{"stars":3,"isView":true,"type":1},{"reward":{"type":1,"Value":10},"isView":true,"type":2}]}""",
        JsonConvert.SerializeObject(new RewardModel { rewards = [Stars(3), Money(10)] }));

    static StarsRewardItem Stars(int count) => new() { type = RewardType.stars, stars = count };

    static MoneyRewardItem Money(int amount) => new() { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, amount) };

    static GamefieldBoosterRewardItem Booster(TYPE type) => new() { type = RewardType.booster, boosterType = type, value = 1 };

    /// <summary>
    /// Keeps the order of the items, so comparisons also check sorting.
    /// </summary>
    static string[] Describe(IEnumerable<IReward> rewards) => [.. rewards.Select(reward => $"{reward.SubType} {reward.Value}")];

    static T Read<T>(string bytes) => RecordCodec.Read<T>(Convert.FromHexString(bytes.Replace(" ", "")));

    static void AssertWritten<T>(string bytes, T record) => Assert.Equal(bytes, BitConverter.ToString(RecordCodec.Write(record)).Replace('-', ' '));
}
