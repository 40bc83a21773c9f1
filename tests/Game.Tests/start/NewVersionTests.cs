/*
 * Starts the game as a returning player and checks the windows that point to an update or present
 * its news. Start writes a saved state with version 1,000,000 and content version 2, directs the
 * game to a local server, and installs the given condition and the authored views. The tests vary
 * the condition, the player's level and the version that the server announces. A file for the
 * server must be in place before Start is called.
 */
using System.Text;
using model.config;
using model.content;
using model.user;
using server;
using tests.content;

namespace tests.start;

/// <summary>Leads players to a new version of the game, and shows them what is new.</summary>
public sealed class NewVersionTests : IDisposable
{
    readonly CuttingServer _server = new();
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    RunningGame? _game;

    static UserData User => RunningGame.System.User;

    public void Dispose()
    {
        // The game goes first, as it uses both the server and the folder.
        _game?.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Starts the game for a player who last used its second release.</summary>
    RunningGame Start(HardUpdateCondition condition, int level = 20)
    {
        // The state must be on disk before the game is created on this folder.
        File.WriteAllText(Path.Combine(_folder, "qm_state.json"), RecordJson.Write(new UserData
        {
            MaxCompletedMatch3Level = level, version = 1_000_000, ContentVersion = 2,
            userProfile = { deviceId = "this-computer", userName = "Clover" }, statisticData = { userId = "player" },
        }));
        _game = new RunningGame(_folder);
        ServerAddresses.Current = ServerAddresses.At(_server.Address) with { OffersContent = true };
        _game.Content["configs", "hard_update_condition_bin"] = RecordCodec.Write(condition);
        foreach (string view in new[] { "HardUpdate", "HardUpdateWhatsNew" }) _game.Content["gui", view] = AuthoredViews.Find(view);
        return _game.Start();
    }

    static bool IsShowing(Window window) => RunningGame.System.ViewManager.IsShowing(window);

    [Theory]
    [InlineData(1_000_000, 20, false)]
    [InlineData(1_000_001, 20, true)]
    [InlineData(1_000_001, 9, false)]
    public void Players_at_the_required_level_are_led_to_a_newer_version(int newest, int level, bool isLed)
    {
        // Just one case leads to the window: the announced version is above the saved 1,000,000
        // and level 20 reaches the trigger of 10. An equal version, or level 9, does not.
        _server.Files["/projects/quillmere/expansions/hard_update.json"] = Encoding.UTF8.GetBytes($$"""{ "StoreVersion": {{newest}} }""");
        var game = Start(new HardUpdateCondition { LevelTrigger = 10, ContentVersion = 2 }, level);
        if (isLed) game.StepUntil(() => IsShowing(Window.HardUpdate));
        else game.Step(300);
        Assert.Equal(isLed, IsShowing(Window.HardUpdate));
    }

    [Fact]
    public void The_present_for_updating_waits_until_the_player_takes_it()
    {
        var condition = new HardUpdateCondition
        {
            ContentVersion = 3, ShowWhatsNew = true,
            WhatsNewReward = RewardModel.OfCoins(50),
        };
        var game = Start(condition);
        game.StepUntil(() => IsShowing(Window.HardUpdateWhatsNew));
        // The content version stays at 2 while the window is open, so a player who leaves now does
        // not lose the present.
        Assert.Equal(2, User.ContentVersion);
        int before = User.money.hard.Value;
        game.Step(60);
        game.Tap("playButton");
        // A second tap must not pay the 50 coins again.
        game.Tap("playButton");
        Assert.Equal((3, before + 50), (User.ContentVersion, User.money.hard.Value));
    }

    [Fact]
    public void A_version_without_news_is_skipped()
    {
        Start(new HardUpdateCondition { ContentVersion = 3 }).Step(60);
        // Without ShowWhatsNew the version moves on silently, with no tap needed.
        Assert.Equal(3, User.ContentVersion);
        Assert.False(IsShowing(Window.HardUpdateWhatsNew));
    }
}
