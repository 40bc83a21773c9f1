/*
 * Plays a game that downloads one of its content groups from a small local server. The constructor
 * builds a group of its own and a remote pack, then copies the pack's files into the server's
 * memory, where tests can remove, damage or replace them. Connect creates a RemoteContent over the
 * same download folder, so whatever a second one knows must have been stored on disk. Fetch
 * downloads a group, Update looks for newer files, and Find and GetColor show which version a
 * catalogue then loads.
 */
using System.Runtime.InteropServices;
using engine;
using engine.content;
using engine.draw;
using tests.content;

namespace tests;

public sealed class RemoteContentTests : IDisposable
{
    readonly Workshop _workshop = new();
    readonly Engine _engine = new();
    readonly CuttingServer _server = new();

    public RemoteContentTests()
    {
        _workshop.Write("sprites/gui/own.xml", "<sprites size='8'><sprite name='own'><rect width='8' height='8' /></sprite></sprites>");
        WritePack("#ff0000");
        _workshop.Write("remote-groups.txt", "stickers_*");
        _workshop.BuildAll();
        Upload();
    }

    string Host => _workshop.Output + RemoteContent.HostEnding;
    string Kept => Path.Combine(_workshop.Folder, "downloads");

    public void Dispose()
    {
        _engine.Dispose();
        _server.Dispose();
        _workshop.Dispose();
    }

    /// <summary>Curved edges hardly compress, which makes the pack large enough to be interrupted several times.</summary>
    void WritePack(string color) =>
        _workshop.Write("sprites/stickers_1/far.xml", $"<sprites size='64'><sprite name='far'><circle cx='32' cy='32' r='30' fill='{color}' /></sprite></sprites>");

    /// <summary>
    /// Keys are request paths with forward slashes on every platform. Files already on the server
    /// are overwritten, but none are removed.
    /// </summary>
    void Upload()
    {
        foreach (string file in Directory.EnumerateFiles(Host, "*", SearchOption.AllDirectories))
            _server.Files["/" + Path.GetRelativePath(Host, file).Replace('\\', '/')] = File.ReadAllBytes(file);
    }

    /// <summary>Connects like the installed game at its next start.</summary>
    RemoteContent Connect() => new(_server.Address, Kept, _workshop.Output);

    /// <summary>
    /// Waits for the end of the download, not for its success; callers look at HasSucceeded or
    /// Failure themselves.
    /// </summary>
    static Download Fetch(RemoteContent remote, string group)
    {
        var download = remote.Download(group);
        Assert.True(download.Task.Wait(TimeSpan.FromMinutes(2)));
        return download;
    }

    /// <summary>
    /// GetResult throws the original exception, not an AggregateException as Wait would, and
    /// Assert.Throws needs the exact type. The default room is 1 MiB.
    /// </summary>
    static bool Update(RemoteContent remote, long room = 1 << 20) => Task.Run(() => remote.Update(room)).GetAwaiter().GetResult();

    /// <summary>
    /// Opens a new catalogue each time, so the answer reflects the files as they are now. Without a
    /// remote the pack counts as part of the game.
    /// </summary>
    Sprite? Find(RemoteContent? remote, string name)
    {
        var load = new Catalogue(_workshop.Output, remote: remote).LoadGroup("stickers_1");
        load.Finish();
        return load.Find<Sprite>(name);
    }

    /// <summary>
    /// Takes the first fully opaque pixel, since the soft edge of the circle holds weaker colours.
    /// </summary>
    uint GetColor(RemoteContent remote) =>
        MemoryMarshal.Cast<byte, uint>(Find(remote, "far")!.Texture.FetchPixels()).ToArray().First(static pixel => pixel >> 24 == 255);

    [Fact]
    public void A_group_can_be_loaded_once_it_is_downloaded()
    {
        var remote = Connect();
        var catalogue = new Catalogue(_workshop.Output, remote: remote);
        Assert.True(catalogue.HasGroup("stickers_1") && catalogue.FindSprite("own") != null);
        long size = remote.GetMissingSize("stickers_1");
        // A group that ships with the game has nothing missing.
        Assert.True(size > 0 && remote.GetMissingSize("gui") == 0);
        Assert.Null(Find(remote, "far"));
        // A game without a download address already contains it.
        Assert.NotNull(Find(null, "far"));

        var download = Fetch(remote, "stickers_1");
        Assert.Equal((true, size, size, 1f), (download.HasSucceeded, download.TotalSize, download.DownloadedSize, download.Progress));
        Assert.Equal(0, remote.GetMissingSize("stickers_1"));
        // A second download finds everything in place and has nothing to fetch.
        Assert.Equal(0, Fetch(remote, "stickers_1").TotalSize);
        Assert.NotNull(Find(remote, "far"));

        // The next start needs no connection.
        _server.Files.Clear();
        Assert.NotNull(Find(Connect(), "far"));
        remote.Clear("stickers_1");
        Assert.Equal(size, remote.GetMissingSize("stickers_1"));
        // The files were cleared and the server is empty by now, so the download must end with a
        // failure.
        Assert.NotNull(Fetch(remote, "stickers_1").Failure);
    }

    [Fact]
    public void A_download_resumes_where_the_connection_was_lost()
    {
        var remote = Connect();
        int tries = 0;
        const int head = 110;
        // Each connection breaks off after 110 bytes plus a fifth of the pack. The loop condition
        // does the downloading, and after each failure the group must still be absent; a sixth
        // failure ends the test.
        for (_server.CutAfter = head + (int)remote.GetMissingSize("stickers_1") / 5; !Fetch(remote, "stickers_1").HasSucceeded; tries++)
            Assert.True(tries < 5 && Find(remote, "far") == null);
        // At least two downloads must have failed, and some request must have asked for a later
        // part of a file instead of its beginning.
        Assert.True(tries > 1 && _server.Requests.Any(static request => request.From > 0));
        Assert.NotNull(Find(remote, "far"));
    }

    [Fact]
    public void New_files_on_the_host_replace_old_ones_when_all_are_downloaded()
    {
        var remote = Connect();
        Fetch(remote, "stickers_1");
        uint old = GetColor(remote);
        Assert.False(Update(remote));
        string built = Host + "/" + CatalogueFile.Name;
        byte[] list = File.ReadAllBytes(built);
        WritePack("#00ff00");
        _workshop.BuildAll();
        Upload();
        // Puts the old list back on disk after the upload, so only the server has the new one.
        File.WriteAllBytes(built, list);

        // The list itself arrives, but not the files in it.
        var pixels = _server.Files.Where(static file => file.Key.Contains("pixels")).ToArray();
        foreach (var (path, _) in pixels) _server.Files.TryRemove(path, out _);
        Assert.Throws<IOException>(() => Update(remote));
        // A failed update must leave the old files usable, even at the next start.
        Assert.Equal(old, GetColor(Connect()));

        foreach (var (path, bytes) in pixels) _server.Files[path] = bytes;
        // Ten bytes of room are too few for the new files, so the update is refused.
        Assert.Contains("too full", Assert.Throws<IOException>(() => Update(remote, room: 10)).Message);
        Assert.True(Update(remote));
        // The running game keeps the old picture after a successful update; the new green one
        // appears with the next connection, even without a server.
        Assert.Equal(old, GetColor(remote));
        _server.Files.Clear();
        Assert.Equal(0xff00ff00, GetColor(Connect()));
    }

    [Fact]
    public void Damaged_files_are_not_kept()
    {
        var remote = Connect();
        // Changes one bit of the server's copy without changing its length. The same operation
        // below restores the byte, because applying XOR twice cancels out.
        _server.Files["/stickers_1/group"][^1] ^= 1;
        Assert.Contains("damaged", Fetch(remote, "stickers_1").Failure!.Message);
        Assert.True(remote.GetMissingSize("stickers_1") > 0);
        _server.Files["/stickers_1/group"][^1] ^= 1;
        Assert.True(Fetch(remote, "stickers_1").HasSucceeded);
    }

    [Theory]
    [InlineData("../evil")]
    [InlineData("stickers_1/../../evil")]
    [InlineData("/tmp/evil")]
    [InlineData("stickers_1\\..\\evil")]
    public void File_names_outside_the_content_folder_are_refused(string path)
    {
        var remote = Connect();
        // Replaces the server's list with one whose only file has a path that leads out of the
        // folder, by going up, by being absolute or by using backslashes.
        _server.Files["/" + CatalogueFile.Name] = new CatalogueFile { Groups = [new GroupEntry("stickers_1", [new FileEntry(path, 1, 1)], [], [])] }.Write();
        Assert.Contains("outside the content folder", Assert.Throws<InvalidDataException>(() => Update(remote)).Message);
        // The refused list must not be stored: the missing size is still that of the real pack,
        // not the 1 given above.
        Assert.True(Connect().GetMissingSize("stickers_1") > 1);
    }

    [Fact]
    public void A_pattern_that_matches_no_group_is_a_mistake()
    {
        _workshop.Write("remote-groups.txt", "# far away\nstikers_*");
        Assert.StartsWith("remote-groups.txt:2: 'stikers_*' matches no content group", Assert.Single(_workshop.Build()));
    }
}
