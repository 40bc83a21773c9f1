/*
 * Builds the same workshop folder repeatedly and compares files, their times and their bytes to
 * see what was made again. Work holds the cached products and Output the finished content, so a
 * change should add few products and rewrite few files. The later tests cover the parts this rests
 * on: the cache and its keys, the check for damaged files, and the stamp that tells whether
 * content has changed since it was saved.
 */
using builder;
using builder.painting;
using builder.sounds;

namespace tests;

public sealed class IncrementalTests : IDisposable
{
    readonly Workshop _workshop = new();

    public void Dispose() => _workshop.Dispose();

    Dictionary<string, DateTime> Times(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).ToDictionary(static file => file, File.GetLastWriteTimeUtc);

    [Fact]
    public void Only_changes_are_rebuilt_and_rewritten()
    {
        _workshop.Write("sprites/gui/icons.xml",
            "<sprites size='8'><sprite name='a'><rect width='8' height='8'/></sprite><sprite name='b'><rect width='4' height='8'/></sprite></sprites>");
        _workshop.Write("sprites/core/icons.xml", "<sprites size='8'><sprite name='c'><rect width='2' height='8'/></sprite></sprites>");
        _workshop.BuildAll();
        var (files, products) = (Times(_workshop.Output), Times(_workshop.Work).Keys);
        // Three pictures, and the textures of both groups.
        Assert.Equal(5, products.Count);

        _workshop.Write("sprites/gui/icons.xml",
            "<sprites size='8'><sprite name='a'><rect width='8' height='8'/></sprite><sprite name='b'><rect width='5' height='8'/></sprite></sprites>");
        _workshop.BuildAll();
        // Only the picture of "b" and the texture of its group are new; "a" and the "core" group
        // come from the cache.
        Assert.Equal(2, Times(_workshop.Work).Keys.Except(products).Count());
        // A file that didn't exist before gets the default time here, so it counts as changed too.
        var changed = Times(_workshop.Output).Where(file => files.GetValueOrDefault(file.Key) != file.Value)
            .Select(file => Path.GetRelativePath(_workshop.Output, file.Key));
        Assert.Equal(["catalogue", "gui/0.pixels", "gui/group"], changed.Order());

        File.Delete(Path.Combine(_workshop.Content, "sprites/core/icons.xml"));
        _workshop.BuildAll();
        // With its only recipe gone, the group must also vanish from the output.
        Assert.False(File.Exists(Path.Combine(_workshop.Output, "core/group")));
    }

    [Fact]
    public void Changed_source_code_makes_everything_again()
    {
        var cache = new Cache(_workshop.Work);
        // They differ only in the code that makes them.
        byte[][] made = [.. new[] { typeof(SpritePainter), typeof(SoundStep), typeof(SpritePainter) }.Select((maker, i) => cache.Get(maker, "same", () => [(byte)i]))];
        // The third call returns 0 instead of its own 2, because the first call already stored a
        // result for the same maker and key. The second has another maker and therefore an entry
        // of its own.
        Assert.Equal([[0], [1], [0]], made);
    }

    [Theory]
    [InlineData("catalogue")]
    [InlineData("gui/group")]
    public void A_file_that_is_damaged_is_found_and_built_again(string name)
    {
        _workshop.Write("sprites/gui/icons.xml", "<sprites size='8'><sprite name='a'><rect width='8' height='8'/></sprite></sprites>");
        _workshop.BuildAll();
        string file = Path.Combine(_workshop.Output, name);
        byte[] whole = File.ReadAllBytes(file);
        Assert.True(Files.AreWhole(_workshop.Output));

        // Inverts the middle byte and keeps the length.
        File.WriteAllBytes(file, [.. whole.Select((value, index) => index == whole.Length / 2 ? (byte)~value : value)]);
        Assert.False(Files.AreWhole(_workshop.Output));
        _workshop.BuildAll();
        // The repaired file equals the first one byte for byte, so building must give the same
        // bytes for the same content.
        Assert.Equal(whole, File.ReadAllBytes(file));
    }

    [Fact]
    public void The_stamp_notices_every_written_file()
    {
        string view = _workshop.Write("views/A.xml", "<box />");
        string stampFile = Path.Combine(_workshop.Folder, "stamp");
        Assert.False(Look().IsCurrent);
        Look().Save();
        Assert.True(Look().IsCurrent);
        // Writing under node_modules leaves the stamp current, unlike a change to a view.
        _workshop.Write("node_modules/pictures/icons.json", "{}");
        Assert.True(Look().IsCurrent);
        // A time one minute ahead differs from the saved one, however coarse the clock of the file
        // system is.
        File.SetLastWriteTimeUtc(view, DateTime.UtcNow.AddMinutes(1));
        Assert.False(Look().IsCurrent);

        // Makes a new Stamp for each question, so the answer comes from the saved file and the
        // folder as they are now.
        Stamp Look() => new(stampFile, _workshop.Content);
    }
}
