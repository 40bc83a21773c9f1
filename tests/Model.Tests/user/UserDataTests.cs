/*
 * Tests the change events of UserData, how Update finds the configuration of stored mini games,
 * and which stored changes count as progress. The constructor makes each event write to _events,
 * which exposes their order. The class itself is the IMiniGameFiles that Update reads from, and
 * the StateTest base records the calls that reach the game.
 */
using model.config;
using model.content;
using model.user;
using Newtonsoft.Json.Linq;

namespace tests.user;

public class UserDataTests : StateTest, IMiniGameFiles
{
    readonly List<string> _events = [];

    public UserDataTests()
    {
        User.Change += () => _events.Add("change");
        User.LanguageChange += language => _events.Add($"language {language}");
        User.MaxCompletedMatch3LevelChanged += (old, now) => _events.Add($"level {old}-{now}");
        User.VibrationEnableChange += isOn => _events.Add($"vibration {isOn}");
        User.NotificationEnableChange += isOn => _events.Add($"notifications {isOn}");
    }

    /// <summary>
    /// The answer is the same for each name, so only the configured ConfigName decides whether a
    /// mini game is kept.
    /// </summary>
    public Task<string?> GetMiniGameFileAsync(string fileName) => Task.FromResult<string?>("""{ "Id": "gala", "Type": 1 }""");

    [Fact]
    public void Changes_are_announced_and_a_completed_level_even_when_it_is_not_new()
    {
        // The second pass repeats the same values, and only the completed level announces again,
        // as 1-1. The expected list thus has 8 entries from the first pass and 2 from the second.
        for (int i = 0; i < 2; i++)
        {
            User.CurrentLanguage = "en";
            User.MaxCompletedMatch3Level = 1;
            User.IsActiveVibration = false;
            User.SetActiveNotification(false);
        }
        Assert.Equal(
            ["change", "language en", "level 0-1", "change", "vibration False", "change", "notifications False", "change", "level 1-1", "change"],
            _events);
    }

    [Fact]
    public async Task The_state_finds_its_configuration_again()
    {
        SystemModel.MiniGamesModel.MiniGames = [new MiniGameModel { ConfigName = "gala_1", Type = MiniGamesType.DressUp }];
        User.MiniGamesData.Active = [new DressUpData { ConfigName = "gone" }, new DressUpData { ConfigName = "gala_1" }];
        User.isActiveMusic = true;
        // Update drops the game whose ConfigName is not configured, takes the Id of the other from
        // its file, and passes both sound settings on.
        await User.Update(this);
        Assert.Equal("gala", Assert.IsType<DressUpData>(Assert.Single(User.MiniGamesData.Active)).Id);
        Assert.Equal(["music True", "sounds False"], Calls);
    }

    /// <summary>Servers may be older than the game. They must not lose what they do not know, nor confuse it with what they do.</summary>
    [Fact]
    public void What_only_a_newer_game_knows_is_progress()
    {
        const string state = """
            {"gems":1,"newEvents":{"Active":[
                {"eventType":999,"id":"new","pearls":1},
                {"eventType":21,"id":"old","isPaused":false,"CollectedPickaxesCount":1}]}}
            """;
        (string Change, bool Counts)[] changes = [("\"gems\":", true), ("\"pearls\":", true), ("PickaxesCount\":", true), ("\"isPaused\":", false)];
        var progress = RecordJson.ReadProgress<UserData>(state);
        Assert.All(changes, change =>
        {
            // Each change fits one of the two replacements, 1 to 2 or false to true, and the other
            // finds nothing. The check below makes sure that one took effect.
            string other = state.Replace($"{change.Change}1", $"{change.Change}2").Replace($"{change.Change}false", $"{change.Change}true");
            Assert.NotEqual(state, other);
            Assert.Equal(change.Counts, !JToken.DeepEquals(progress, RecordJson.ReadProgress<UserData>(other)));
        });
    }
}
