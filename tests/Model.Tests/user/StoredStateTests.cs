/*
 * Tests how a player's stored JSON becomes UserData and what happens when parts of it are damaged
 * or missing. StoredState.Read takes the text and the state of a new player, and returns the User
 * with a list of Damage. Tests that look for losses pass "{}" as the second text, so nothing from
 * a new player can hide a gap. RecordFiller supplies a filled state, and RecordJson writes the
 * result back for comparison.
 */
using model.config;
using model.content.boosters;
using model.user;
using Newtonsoft.Json.Linq;

namespace tests.user;

public class StoredStateTests : StateTest
{
    /// <summary>The initial state of new players.</summary>
    static readonly string NewPlayer = ReadRecord("state.json");

    [Fact]
    public void A_new_player_can_start_at_once()
    {
        var user = RecordJson.Read<UserData>(NewPlayer);
        // The order counts too, and a value added to TYPE needs a stock in state.json.
        Assert.Equal(Enum.GetValues<TYPE>().Except([TYPE.NONE]), user.boosters.Select(stock => stock.type));
        Assert.Equal(Enum.GetValues<TYPE>().Except([TYPE.NONE]), user.start_boosters.Select(stock => stock.type));
        Assert.All(user.additionalLives.LivesDictionary, pool => Assert.Equal((pool.Key, 5), (pool.Value.Type, pool.Value.Value)));
        Assert.True(user.money.EnoughMoney(new MoneyData(MoneyData.Types.Hard, 1)));
        Assert.Equal(RecordJson.Write(RecordJson.Read<UserData>(ReadRecord("stateRaw.json")).money), RecordJson.Write(user.money));
        Assert.True(user is { raw: true, isActiveMusic: true, isActiveSFX: true });
        Assert.NotNull(user.worldState.GetTerritoryByID(user.worldState.CurrentTerritoryID));
    }

    [Fact]
    public void A_full_state_survives_writing_and_reading_unchanged()
    {
        var json = RecordJson.Write(new RecordFiller().Create<UserData>());
        var result = StoredState.Read(json, "{}");
        Assert.Empty(result.Damage);
        Assert.Equal(json, RecordJson.Write(result.User!));
    }

    [Theory]
    [InlineData("stars", "[1]")]
    [InlineData("stars.value", "\"many\"")]
    [InlineData("money.softData[0]", "7")]
    [InlineData("boosters[0].EndlessTimer", "{}")]
    [InlineData("additionalLives.LivesDictionary", "\"text\"")]
    [InlineData("quests.activeQuests[0]", "[]")]
    [InlineData("userProfile.ServicesData.ServicesDictionary.Google", "1")]
    [InlineData("processedPurchase[0].Price", "\"free\"")]
    [InlineData("expansionsData.Exp", "\"all\"")]
    [InlineData("version", "99999999999")]
    public void A_damaged_part_does_not_affect_the_rest(string path, string damage)
    {
        var whole = JObject.Parse(RecordJson.Write(new RecordFiller().Create<UserData>()));
        var stored = (JObject)whole.DeepClone();
        // The path must exist in the filled state, whose lists hold one entry each, so 0 is the
        // only valid index.
        stored.SelectToken(path)!.Replace(JToken.Parse(damage));

        var result = StoredState.Read(stored.ToString(), "{}");
        Assert.Single(result.Damage);
        Assert.Equal(result.Damage.Count, Errors.Count);
        var read = JObject.Parse(RecordJson.Write(result.User!));
        // Reading may give the damaged member a default or drop its whole entry, so the path is
        // cut from both sides before they are compared.
        foreach (var json in (JObject[])[whole, read]) Cut(json, path);
        Assert.Equal(whole.ToString(), read.ToString());
    }

    [Fact]
    public void Invalid_entries_are_left_out_and_missing_ones_taken_from_a_new_player()
    {
        // Property names match in any case, entries that are null or have no usable type leave
        // their lists, and a text that looks like a date stays a text.
        var result = StoredState.Read("""
            {
                "userprofile": { "openIcons": ["cat", null], "userName": "2020-01-01T00:00:00Z" },
                "MiniGamesData": { "Active": [{ "Type": 77 }, { "Type": 0 }, { "Type": 1, "CurrentStep": 3 }], "Completed": null },
                "money": { "hard": { "type": 1, "Value": 70 }, "softData": null },
                "expansionsData": { "Exp": [1, 1, -5] },
                "boosters": [{ "type": 2, "value": 40 }], "newEvents": null, "unknown": { "a": [1] }
            }
            """, NewPlayer);
        var user = result.User!;
        Assert.Equal(["cat"], user.userProfile.openIcons);
        Assert.Equal("2020-01-01T00:00:00Z", user.userProfile.userName);
        Assert.Equal(3, Assert.IsType<DressUpData>(Assert.Single(user.MiniGamesData.Active)).CurrentStep);
        Assert.Equal((70, 0), (user.money.GetValue(MoneyData.Types.Hard), user.MiniGamesData.Completed.Count));
        // The stored stock comes first, and the missing ones are added behind it.
        Assert.Equal([TYPE.BOOSTER_2, TYPE.BOOSTER_1, TYPE.BOOSTER_3], user.boosters.Select(stock => stock.type));
        Assert.Equal(40, user.boosters[0].value);
        Assert.Equal(5, user.additionalLives.GetLifeData(LifeDataType.Default).Value);
        // Flags absent from the text do not come from NewPlayer, where isActiveMusic and raw are
        // true.
        Assert.True(user is { isActiveVibration: true, notificationIsActive: true, isActiveMusic: false, raw: false });
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("{ \"stars\": { \"value\": 4")]
    [InlineData("{} {}")]
    public void A_text_that_is_not_a_state_is_reported(string text)
    {
        var result = StoredState.Read(text, NewPlayer);
        // Even a complete first object is refused when more text follows, as in "{} {}", and the
        // new player is not returned instead.
        Assert.Null(result.User);
        Assert.Single(result.Damage);
    }

    [Fact]
    public void Lists_are_filled_up_or_replaced_as_the_caller_says()
    {
        var user = new UserData { completedTutorials = ["swap"], stars = { } };
        user.stars.Add(3, 0f);
        var stars = user.stars;
        // Fill appends to lists unless told to replace them, and writes into existing objects:
        // stars stays the same instance and keeps its 3 while received becomes 9.
        RecordJson.Fill(user, """{ "completedTutorials": ["bomb"], "stars": { "received": 9 } }""");
        Assert.Equal(["swap", "bomb"], user.completedTutorials);
        RecordJson.Fill(user, """{ "completedTutorials": ["line"] }""", ListFilling.Replace);
        Assert.Equal(["line"], user.completedTutorials);
        Assert.Same(stars, user.stars);
        Assert.Equal((3, 9), (stars.GetValue(), stars.GetReceived()));
    }

    static string ReadRecord(string name) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "records", name));

    /// <summary>Removes the damaged part, together with the entry that contains it.</summary>
    static void Cut(JObject json, string path)
    {
        var part = json.SelectToken(path);
        // For money.softData[0] the list that was read is already empty, so there is nothing to
        // remove.
        if (part == null) return;
        // Json.NET does not let a value be removed from its property, so the whole property goes,
        // while an array entry removes itself.
        if (part.Parent is JProperty member) member.Remove();
        else part.Remove();
    }
}
