/*
 * Tests TemplateFolder against real files in a temporary folder, which Dispose removes. The test
 * writes a small tree, opens the source on it and then alters files. Its steps build on one
 * another: HasChanged compares with what it saw last, so a call that answers true also resets the
 * next answer to false.
 */
using engine.templates;

namespace tests.templates;

public sealed class TemplateFolderTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("views").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    string Write(string path, string text)
    {
        path = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    [Fact]
    public void Views_are_found_in_all_folders_and_noticed_when_they_change()
    {
        string first = Write("views/shop/First.xml", "<box />");
        Write("views/Second.xml", "<box />");
        Write("styles/look.xml", "<styles />");
        Write("views/shop/First.clips", "animation open");
        Write("skeletons/birds/Parrot.skeleton", "size 10x10");
        var source = new TemplateFolder(_folder);
        Assert.Equal(["First", "Second"], source.Names.Order());
        Assert.Single(source.Styles);
        Assert.Equal("animation open", source.FindScript(ScriptKind.Clips, "First")?.Text);
        Assert.Equal(["Parrot"], source.GetScripts(ScriptKind.Skeleton));
        Assert.False(source.HasChanged());
        // One minute ahead, the time surely differs from the one the file got when it was written
        // a moment ago.
        File.SetLastWriteTimeUtc(first, DateTime.UtcNow.AddMinutes(1));
        Assert.True(source.HasChanged());
        Assert.False(source.HasChanged());
        // Names leave out the folder, so a second First clashes with the one in shop.
        Write("views/bank/First.xml", "<row />");
        Assert.True(source.HasChanged());
        Assert.Contains("First.xml has the same name", Assert.Single(source.Mistakes).Text);
        Assert.Null(source.Find("Third"));
    }
}
