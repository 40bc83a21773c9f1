/*
 * Checks how newer files and texts from a server replace those that came with the game, and how
 * they are given up again when they are damaged or unusable. Prepare sets up a game on a temporary
 * folder without starting it, so a test can first offer an update or save a player. StartAgain
 * puts a new game on the same folder, which shows what outlasts the end of a game. Offer publishes
 * an archive and announces it; a later Announce replaces only the announcement. Check looks for an
 * update in a game that is already started.
 */
using System.IO.Compression;
using System.IO.Hashing;
using System.Text;
using content;
using core;
using model.config;
using model.user;
using server;
using tests.world;

namespace tests.content;

/// <summary>Newer texts and configuration from the content server, including interrupted connections.</summary>
public sealed class UpdateTests : IDisposable
{
    /// <summary>
    /// The number is the version of the game, the same as in the saved player and in the folder
    /// below updates.
    /// </summary>
    const string Updates = "/projects/quillmere/softupdates/android/1000000/";

    readonly CuttingServer _server = new();
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    RunningGame _game;

    public UpdateTests()
    {
        _server.Files["/projects/quillmere/timeChecker.php"] = Encoding.ASCII.GetBytes(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds().ToString());
        _game = Prepare();
    }

    static SoftUpdateController Update => RunningGame.System.SoftUpdateController;

    public void Dispose()
    {
        _game.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    RunningGame Prepare()
    {
        var game = new RunningGame(_folder);
        ServerAddresses.Current = ServerAddresses.At(_server.Address) with { OffersContent = true };
        game.Content["configs", "note"] = "as built";
        game.Content["configs", "languages"] = """[{ "Code": "en", "Name": "English" }, { "Code": "de", "Name": "German" }]""";
        game.Content["configs", "en"] = CreatePack("as built", ("own", "only here"), ("gap", "{0} stars"));
        game.Content["configs", "de"] = CreatePack("wie gebaut");
        return game;
    }

    void StartAgain()
    {
        _game.Dispose();
        _game = Prepare().Start();
    }

    static byte[] CreatePack(string text, params (string Term, string Text)[] others) => RecordCodec.Write(new LanguageSource
    {
        Dictionary = others.Append(("term", text))
            .ToDictionary(static one => one.Item1, static one => new TermData { Term = one.Item1, Languages = [one.Item2] }),
        Languages = [new LanguageData { Code = "any", Name = new string('x', 100) }],
    });

    void Offer(int version, params (string Name, string Text)[] files)
    {
        var stream = new MemoryStream();
        // The archive has to be disposed before the stream is read, since its directory is written
        // only then; leaveOpen keeps the stream usable afterwards.
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, text) in files)
            {
                // Disposed in each round, as an archive that is being created allows one open
                // entry at a time.
                using var writer = new StreamWriter(archive.CreateEntry(name).Open());
                writer.Write(text);
            }
        _server.Files[$"{Updates}{version}.zip"] = stream.ToArray();
        Announce(version, Crc32.HashToUInt32(stream.ToArray()).ToString("X8"));
    }

    /// <summary>
    /// Called directly to announce a wrong checksum or to ask for validation, and then after Offer,
    /// which would otherwise overwrite the announcement.
    /// </summary>
    void Announce(int version, string crc, bool needValidate = false) => _server.Files[Updates + "update.json"] = Encoding.UTF8.GetBytes(
        $$"""{ "version": {{version}}, "needValidate": {{(needValidate ? "true" : "false")}}, "crc": "{{crc}}" }""");

    /// <summary>
    /// The check advances only while the game is stepped. CheckFiles has to wait for its end, so
    /// that it sees what the check has brought.
    /// </summary>
    void Check()
    {
        var check = Update.Check();
        _game.StepUntil(() => check.IsCompleted);
        Update.CheckFiles();
    }

    static string? Note => RunningGame.System.ResourceManager.GetDataFile("note.json");

    [Fact]
    public void An_update_replaces_files_that_came_with_the_game()
    {
        Offer(3, ("note.json", "updated"), ("folder/", ""));
        _game.Start();
        Assert.Equal(("updated", 3), (Note, SoftUpdateController.GetSoftUpdateVersion()));

        // The next start uses the stored version, even without a connection.
        _server.Requests.Clear();
        StartAgain();
        Assert.Equal("updated", Note);
        Assert.DoesNotContain(_server.Requests, static request => request.Path.EndsWith(".zip"));
        _server.Files.Clear();
        StartAgain();
        Assert.Equal(("updated", 3), (Note, SoftUpdateController.GetSoftUpdateVersion()));
    }

    [Fact]
    public void The_previous_update_stays_wherever_the_connection_ends()
    {
        Offer(3, ("note.json", "updated"));
        _game.Start();
        Offer(4, ("note.json", "updated again"));
        // Each cut from 0 bytes upwards is tried, and announcement and archive are cut alike. The
        // loop ends with the first cut that lets version 4 through.
        for (_server.CutAfter = 0; SoftUpdateController.GetSoftUpdateVersion() == 3; _server.CutAfter++)
        {
            Assert.Equal("updated", Note);
            Check();
        }
        Assert.Equal(("updated again", 4), (Note, SoftUpdateController.GetSoftUpdateVersion()));
        // The header counts as well, so a limit no longer than the archive would mean that an
        // incomplete one was accepted.
        Assert.True(_server.CutAfter > _server.Files[Updates + "4.zip"].Length);
    }

    [Theory]
    [InlineData("../note.json")]
    [InlineData("folder/note.json")]
    [InlineData("..\\note.json")]
    [InlineData("/note.json")]
    public void An_update_that_names_files_outside_of_its_folder_is_refused(string name)
    {
        Offer(3, ("note.json", "updated"));
        _game.Start();
        // The valid file comes first in the archive and must not take effect either: one bad name
        // rejects the whole update.
        Offer(4, ("note.json", "updated again"), (name, "evil"));
        Check();
        Assert.Equal(("updated", 3), (Note, SoftUpdateController.GetSoftUpdateVersion()));
        Assert.Contains("does not belong in an update", _game.LogText);
        // A name such as ../note.json must not leave anything beside the folder of this version.
        Assert.Equal(["1000000"], Directory.EnumerateFileSystemEntries(Path.Combine(_folder, "updates")).Select(Path.GetFileName));
    }

    [Fact]
    public void A_damaged_update_is_refused()
    {
        Offer(3, ("note.json", "updated"));
        Announce(3, "12345678");
        _game.Start();
        Assert.Equal(("as built", 0), (Note, SoftUpdateController.GetSoftUpdateVersion()));
        Assert.Contains("3.zip is damaged", _game.LogText);
    }

    /// <summary>
    /// The broken file differs, but the valid note in the same archive must disappear with it: an
    /// update is undone as a whole.
    /// </summary>
    [Theory]
    [InlineData("state.json", "{")]
    [InlineData("main_config_bin.json", "{ \"Match3Levels\": null }")]
    [InlineData("1.json", "{")]
    public void An_update_that_prevents_the_start_is_disabled_and_not_downloaded_again(string name, string text)
    {
        Offer(3, (name, text), ("note.json", "updated"));
        _game.Start();
        Assert.Equal(("as built", 0, Scene.Match3), (Note, SoftUpdateController.GetSoftUpdateVersion(), RunningGame.System.ViewManager.CurrentScene));
        Assert.Contains("update 3 is put aside", _game.LogText);
        _server.Requests.Clear();
        // Version 3 is still on offer, so the game has to remember that it was unusable. Version 4
        // must be accepted nevertheless.
        StartAgain();
        Assert.Equal("as built", Note);
        Assert.DoesNotContain(_server.Requests, static request => request.Path.EndsWith(".zip"));
        Offer(4, ("note.json", "updated"));
        StartAgain();
        Assert.Equal("updated", Note);
    }

    [Fact]
    public void An_update_without_the_quests_that_the_player_has_completed_is_refused()
    {
        _game.Content["configs", "quests_bin"] = RecordCodec.Write(SampleQuests.Create().Quests);
        SavePlayer(release: 1, completedQuest: "sweep");
        // An empty object holds no quests, so sweep, which the player has completed, is no longer
        // known.
        Offer(3, ("quests_bin.json", "{}"));
        Announce(3, Crc32.HashToUInt32(_server.Files[Updates + "3.zip"]).ToString("X8"), needValidate: true);
        _game.Start();
        Assert.Equal(["sweep"], RunningGame.System.User.quests.completedQuests);
        Assert.Contains("update 3 is put aside", _game.LogText);
    }

    [Fact]
    public void The_state_is_adapted_to_an_update_even_if_the_game_ends_before_that()
    {
        SavePlayer(release: 1);
        Offer(3, ("note.json", "updated"));
        Announce(3, Crc32.HashToUInt32(_server.Files[Updates + "3.zip"]).ToString("X8"), needValidate: true);
        // Begin instead of Start leaves the game at a chosen point: the update is in effect, the
        // state not yet adapted. The next start has to catch up, and the one after that must not
        // repeat it.
        _game.Begin().StepUntil(() => _game.HasLogged("update 3 is in effect"));
        Assert.False(_game.HasLogged("is rebuilt"));
        StartAgain();
        Assert.True(_game.HasLogged("is rebuilt"));
        StartAgain();
        Assert.False(_game.HasLogged("is rebuilt"));
    }

    [Fact]
    public void An_update_that_would_fill_the_disk_is_refused()
    {
        // 10 << 20 blanks are 10 MiB, so 13 files unpack to 130 MiB, while the archive stays small
        // because blanks compress well.
        string blanks = new(' ', 10 << 20);
        Offer(3, [.. Enumerable.Range(0, 13).Select(number => ($"{number}.json", blanks)), ("note.json", "updated")]);
        _game.Start();
        Assert.Equal("as built", Note);
        Assert.Contains("unpacks to more than", _game.LogText);
    }

    [Fact]
    public void An_update_of_another_version_of_the_game_is_deleted()
    {
        string old = Directory.CreateDirectory(Path.Combine(_folder, "updates", "900000")).FullName;
        File.WriteAllText(Path.Combine(old, "note.json"), "old");
        // The stored update 7 belongs to game version 900000, not to 1000000, so it counts as 0
        // even before the start deletes its folder.
        _game.Engine.Preferences.Set("SoftUpdateVersion", 7);
        _game.Engine.Preferences.Set("GameVersion", 900000);
        Assert.Equal(0, SoftUpdateController.GetSoftUpdateVersion());
        _game.Start();
        Assert.Equal("as built", Note);
        Assert.False(Directory.Exists(old));
    }

    [Fact]
    public void New_texts_are_used_at_once_and_stay_without_a_connection()
    {
        SavePlayer(release: 1);
        _server.Files["/quillmere/locale/api/v2/has-update"] = """{ "status": 0, "data": "yes" }"""u8.ToArray();
        _server.Files["/quillmere/locale/api/v2/get-locale"] = CreatePack("updated");
        _game.Start();
        Assert.Equal(("updated", "only here"), (LocalizationManager.GetTranslation("term"), LocalizationManager.GetTranslation("own")));
        Assert.Equal(["en"], RunningGame.System.User.languagesData.Languages);
        Assert.True(RunningGame.System.User.languagesData.LastUpdate > 0);

        // The texts of another language are missing, whenever the last ones arrived.
        RunningGame.System.User.CurrentLanguage = "German";
        StartAgain();
        Assert.True(_game.HasLogged("has update request: en 0 "), _game.LogText);
        RunningGame.System.User.CurrentLanguage = "English";
        _server.Files.Clear();
        StartAgain();
        Assert.Equal("updated", LocalizationManager.GetTranslation("term"));

        // A player with another locale version loses the downloaded texts, and the version is
        // brought up to 1.
        SavePlayer(release: 0);
        StartAgain();
        Assert.Equal(("as built", 1), (LocalizationManager.GetTranslation("term"), RunningGame.System.User.languagesData.LocaleVersion));
    }

    /// <summary>
    /// The built text is "{0} stars". A new text may omit the placeholder, but {9} is unknown and
    /// "{0 stars" is malformed, so these two keep the built text. Other terms of the pack are still
    /// used.
    /// </summary>
    [Theory]
    [InlineData("{0} new stars", "{0} new stars")]
    [InlineData("Stars", "Stars")]
    [InlineData("{9} stars", "{0} stars")]
    [InlineData("{0 stars", "{0} stars")]
    public void A_new_text_with_unknown_placeholders_is_ignored(string text, string expected)
    {
        LanguageFiles.Save("en", CreatePack("updated", ("gap", text)));
        SavePlayer(release: 1);
        _game.Start();
        Assert.Equal((expected, "updated"), (LocalizationManager.GetTranslation("gap"), LocalizationManager.GetTranslation("term")));
    }

    [Fact]
    public void Deleting_the_players_data_also_deletes_downloaded_texts()
    {
        LanguageFiles.Save("en", CreatePack("updated"));
        _game.Start();
        UserController.ClearState();
        Assert.False(LanguageFiles.Has("en"));
    }

    [Fact]
    public void Incomplete_texts_are_not_kept()
    {
        byte[] whole = CreatePack("updated");
        // Tries each beginning of the pack, from 0 bytes to all but the last one.
        for (int length = 0; length < whole.Length; length++) Assert.ThrowsAny<Exception>(() => LanguageFiles.Save("en", whole[..length]));
        Assert.False(LanguageFiles.Has("en"));
        LanguageFiles.Save("en", whole);
        Assert.True(LanguageFiles.Has("en"));
    }

    void SavePlayer(int release, string? completedQuest = null)
    {
        // A running game quits before the file is written, or a later save could overwrite the new
        // state. Asking for HasQuit avoids quitting twice.
        if (!_game.Engine.Application.HasQuit && RunningGame.System is { User: not null }) _game.Quit();
        File.WriteAllText(Path.Combine(_folder, "qm_state.json"), RecordJson.Write(new UserData
        {
            version = 1_000_000, userProfile = { deviceId = "this-computer", userName = "Clover" }, statisticData = { userId = "player" },
            languagesData = { LocaleVersion = release, Languages = ["en"] },
            quests = { completedQuests = completedQuest == null ? [] : [completedQuest] },
        }));
    }
}
