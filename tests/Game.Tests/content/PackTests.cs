/*
 * Checks downloading, keeping and deleting packs with real files and connections. The constructor
 * describes two packs in a catalogue, places it both beside the built content and on a local
 * server, and points the game at that server. Start then writes the expansions and a saved player
 * before the game starts, so that it begins with them. With triggers at 3 and 9, the level 5 used
 * by the tests calls for location_1 but not for location_2.
 */
using System.IO.Hashing;
using content;
using engine.content;
using model.config;
using model.content;
using model.user;
using server;

namespace tests.content;

/// <summary>Packs downloaded by a running game.</summary>
public sealed class PackTests : IDisposable
{
    readonly CuttingServer _server = new();
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    readonly RunningGame _game;

    public PackTests()
    {
        _game = new RunningGame(_folder);
        var host = new CatalogueFile { Groups = [CreateGroup("location_1", 5000), CreateGroup("location_2", 6000)] };
        File.WriteAllBytes(
            Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "built" + RemoteContent.HostEnding)).FullName, CatalogueFile.Name), host.Write());
        _server.Files["/" + CatalogueFile.Name] = host.Write();
        _server.Files["/projects/quillmere/timeChecker.php"] = "1"u8.ToArray();
        _game.Content.Remote = new RemoteContent(_server.Address, Path.Combine(_folder, "packs"), Path.Combine(_folder, "built"));
        ServerAddresses.Current = ServerAddresses.At(_server.Address) with { OffersContent = true };
    }

    static IExpansionController Packs => RunningGame.System.ExpansionController;
    static List<ResourceGroup> Received => RunningGame.System.User.expansionsData!.Exp;

    /// <summary>
    /// The game ends before its server and folder go away, as it may still be downloading.
    /// </summary>
    public void Dispose()
    {
        _game.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Registers the file with the server and returns its matching catalogue entry, so size and
    /// hash agree with what is sent. The size is also the seed, which makes the bytes repeatable
    /// and different for packs of different sizes.
    /// </summary>
    GroupEntry CreateGroup(string name, int size)
    {
        byte[] bytes = new byte[size];
        new Random(size).NextBytes(bytes);
        _server.Files[$"/{name}/{GroupEntry.MainFile}"] = bytes;
        return new GroupEntry(name, [new FileEntry($"{name}/{GroupEntry.MainFile}", size, XxHash3.HashToUInt64(bytes))], [], []);
    }

    /// <summary>A player who has won some levels starts in the world.</summary>
    void Start(int level, params ResourceGroup[] received)
    {
        _game.Content["configs", "expansions_bin"] = RecordCodec.Write(new ExpansionsModel
        {
            Expansions =
            [
                new ExpansionModel { ExpansionId = ResourceGroup.location_1, LevelTrigger = 3 },
                new ExpansionModel { ExpansionId = ResourceGroup.location_2, LevelTrigger = 9 },
            ],
        });
        File.WriteAllText(Path.Combine(_folder, "qm_state.json"), RecordJson.Write(new UserData
        {
            MaxCompletedMatch3Level = level, version = 1_000_000, expansionsData = new ExpansionsData { Exp = [.. received] },
            userProfile = { deviceId = "this-computer", userName = "Clover" }, statisticData = { userId = "player" }, languagesData = { LocaleVersion = 1 },
        }));
        _game.Start();
    }

    [Fact]
    public void A_pack_is_downloaded_during_the_game_despite_lost_connections()
    {
        // Shorter than the pack of 5000 bytes, and the header counts too. One answer carries less
        // than 2500 bytes of it, so at least three are needed.
        _server.CutAfter = 2500;
        Start(level: 5);
        Assert.Equal(Scene.World, RunningGame.System.ViewManager.CurrentScene);
        Assert.False(Packs.IsPackDownloaded(ResourceGroup.location_1));
        Assert.True(Packs.IsPackLocal(ResourceGroup.configs) && !Packs.IsPackLocal(ResourceGroup.location_1));
        _game.StepUntil(() => Packs.IsPackDownloaded(ResourceGroup.location_1));
        _game.Step(2);
        Assert.Contains(ResourceGroup.location_1, Received);
        // A later first byte proves that a download was continued rather than begun again.
        Assert.Contains(_server.Requests, static request => request.From > 0);
        Assert.DoesNotContain(_server.Requests, static request => request.Path.Contains("location_2"));
    }

    [Fact]
    public void The_players_current_content_is_loaded_before_the_game_starts()
    {
        Start(level: 5, ResourceGroup.location_1, ResourceGroup.location_2);
        Assert.True(Packs.IsPackDownloaded(ResourceGroup.location_1));
        Assert.False(Packs.IsPackDownloaded(ResourceGroup.location_2));

        var status = Packs.DownloadsPacks([ResourceGroup.location_1, ResourceGroup.location_2, ResourceGroup.gui]);
        // location_1 is already there and gui came with the game, leaving one pack to fetch.
        Assert.Equal([ResourceGroup.location_2], status.Packs);
        Assert.False(status.IsPacksLoaded);
        _game.StepUntil(() => status.IsPacksLoaded);
        // Deleting affects downloaded files only: gui is part of the game and stays available.
        Packs.DeletePacksCache([ResourceGroup.location_1, ResourceGroup.gui]);
        Assert.True(
            !Packs.IsPackDownloaded(ResourceGroup.location_1) && Packs.IsPackDownloaded(ResourceGroup.location_2) && Packs.IsPackDownloaded(ResourceGroup.gui));
        Assert.True(Packs.GetPacksSizeToLoad([ResourceGroup.location_1, ResourceGroup.location_2]) > 0);
    }

    [Fact]
    public void Without_a_connection_the_game_starts_with_the_available_content()
    {
        // The server still answers, but with 404 for everything.
        _server.Files.Clear();
        Start(level: 5, ResourceGroup.location_1);
        Assert.Equal(Scene.World, RunningGame.System.ViewManager.CurrentScene);
        Assert.False(Packs.IsPackDownloaded(ResourceGroup.location_1));
    }

    [Fact]
    public void The_game_is_playable_if_packs_cannot_be_written()
    {
        // A file with the name of the folder keeps the packs from being stored. Once it is gone,
        // the running game must succeed without a restart.
        File.WriteAllText(Path.Combine(_folder, "packs"), "in the way");
        Start(level: 5);
        _game.StepUntil(() => _game.HasLogged("The pack location_1 has not arrived"));
        Assert.Equal(Scene.World, RunningGame.System.ViewManager.CurrentScene);
        File.Delete(Path.Combine(_folder, "packs"));
        _game.StepUntil(() => Packs.IsPackDownloaded(ResourceGroup.location_1));
    }
}
