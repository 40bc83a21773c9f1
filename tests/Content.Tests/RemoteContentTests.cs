using engine;
using engine.content;
using engine.draw;

namespace tests;

public sealed class RemoteContentTests : IDisposable
{
    readonly Workshop _workshop = new();
    readonly Engine _engine = new();

    public RemoteContentTests()
    {
        _workshop.Write("sprites/gui/own.xml", "<sprites size='8'><sprite name='own'><rect width='8' height='8' /></sprite></sprites>");
        WritePack("#ff0000");
        _workshop.Write("remote-groups.txt", "stickers_*");
        _workshop.BuildAll();
    }

    string Host => _workshop.Output + builder.ContentBuild.HostEnding;
    string Kept => Path.Combine(_workshop.Folder, "downloads");

    public void Dispose()
    {
        _engine.Dispose();
        _workshop.Dispose();
    }

    void WritePack(string color) =>
        _workshop.Write("sprites/stickers_1/far.xml", $"<sprites size='8'><sprite name='far'><rect width='8' height='8' fill='{color}' /></sprite></sprites>");

    RemoteContent Connect() => new(Host, Kept);

    static Download Fetch(RemoteContent remote, string group)
    {
        var download = remote.Download(group);
        Assert.True(download.Task.Wait(TimeSpan.FromSeconds(20)));
        return download;
    }

    Sprite? Find(RemoteContent remote, string name)
    {
        var load = new Catalogue(_workshop.Output, remote: remote).LoadGroup("stickers_1");
        load.Finish();
        return load.Find<Sprite>(name);
    }

    [Fact]
    public void A_group_can_be_loaded_once_it_is_downloaded()
    {
        var remote = Connect();
        var catalogue = new Catalogue(_workshop.Output, remote: remote);
        Assert.True(catalogue.HasGroup("stickers_1") && catalogue.FindSprite("own") != null);
        Assert.False(Directory.Exists(Path.Combine(_workshop.Output, "stickers_1")));
        long size = remote.GetMissingSize("stickers_1");
        Assert.True(size > 0 && remote.GetMissingSize("gui") == 0);
        Assert.Null(Find(remote, "far"));

        var download = Fetch(remote, "stickers_1");
        Assert.Equal((true, size, size, 1f), (download.HasSucceeded, download.TotalSize, download.DownloadedSize, download.Progress));
        Assert.Equal(0, remote.GetMissingSize("stickers_1"));
        Assert.Equal(0, Fetch(remote, "stickers_1").TotalSize);
        Assert.NotNull(Find(remote, "far"));

        // The next start needs no connection.
        Directory.Move(Host, Host + "-away");
        Assert.NotNull(Find(Connect(), "far"));
        Assert.True(remote.CacheSize >= size);
        remote.Clear("stickers_1");
        Assert.Equal(size, remote.GetMissingSize("stickers_1"));
        Assert.IsAssignableFrom<IOException>(Fetch(remote, "stickers_1").Failure);
    }

    [Fact]
    public void Something_new_on_the_host_is_taken_over_with_the_next_start()
    {
        var remote = Connect();
        Fetch(remote, "stickers_1").Dispose();
        Assert.False(Task.Run(remote.CheckForUpdate).GetAwaiter().GetResult());
        WritePack("#00ff00");
        _workshop.BuildAll();
        Assert.True(Task.Run(remote.CheckForUpdate).GetAwaiter().GetResult());
        Assert.Equal(0, remote.GetMissingSize("stickers_1"));

        var next = Connect();
        Assert.True(next.GetMissingSize("stickers_1") > 0);
        Fetch(next, "stickers_1");
        byte[] pixels = Find(next, "far")!.Texture.FetchPixels().ToArray();
        Assert.Contains(0xff00ff00u, Enumerable.Range(0, pixels.Length / 4).Select(i => BitConverter.ToUInt32(pixels, i * 4)));
    }

    [Fact]
    public void Damaged_files_are_not_kept()
    {
        var remote = Connect();
        string group = Path.Combine(Host, "stickers_1", "group");
        byte[] bytes = File.ReadAllBytes(group);
        bytes[^1] ^= 1;
        File.WriteAllBytes(group, bytes);
        Assert.Contains("damaged", Fetch(remote, "stickers_1").Failure!.Message);
        Assert.True(remote.GetMissingSize("stickers_1") > 0);
    }

    [Fact]
    public void A_pattern_that_fits_nothing_is_a_mistake()
    {
        _workshop.Write("remote-groups.txt", "# far away\nstikers_*");
        Assert.StartsWith("remote-groups.txt:2: 'stikers_*' fits no group", Assert.Single(_workshop.Build()));
    }
}
