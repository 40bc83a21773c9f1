/*
 * Builds content with one downloadable group and lets an Offer write it into a folder laid out
 * like the servers. WriteContent is checked through the language file and the packs, WriteUpdate
 * through its version numbers, manifest and archive. xUnit creates the class anew for each test,
 * so both start with an empty server folder.
 */
using System.Globalization;
using System.IO.Compression;
using System.IO.Hashing;
using builder;
using content;
using engine;
using engine.content;
using model.config;

namespace tests;

public sealed class OfferTests : IDisposable
{
    readonly Workshop _workshop = new();

    public OfferTests()
    {
        _workshop.Write("texts/languages.json", "[{ 'Code': 'en', 'Name': 'English' }]");
        _workshop.Write("texts/en/lake.json", "{ 'lake_name': 'Lake' }");
        _workshop.Write("records/expansions.json", "{ 'Expansions': [] }");
        _workshop.Write("records/note.json", "{ 'text': 'a document' }");
        _workshop.Write("sprites/stickers_1/far.xml", "<sprites size='8'><sprite name='far'><rect width='8' height='8' /></sprite></sprites>");
        _workshop.Write("remote-groups.txt", "stickers_*");
        _workshop.BuildAll();
    }

    string Servers => Path.Combine(_workshop.Folder, "servers");
    static string Version => $"{Application.GetVersionNumber(new Application().Version)}";
    /// <summary>
    /// Inside this class the name means this path and hides the static class Project.
    /// </summary>
    string Project => Path.Combine(Servers, "files/projects/quillmere");

    public void Dispose() => _workshop.Dispose();

    [Fact]
    public void The_servers_have_the_texts_and_the_packs()
    {
        new Offer(_workshop.Output, Servers).WriteContent();
        Assert.Equal("Lake", LanguageFiles.GetTexts(File.ReadAllBytes(Path.Combine(Servers, "files/languages/en.bytes")))["lake_name"]);
        string packs = Path.Combine(Project, "expansions/android", Version);
        // Only the group matched by remote-groups.txt is offered; texts and records are built too
        // but are not in this list.
        Assert.Equal("stickers_1", Assert.Single(CatalogueFile.Read(packs).Groups).Name);
        Assert.All(CatalogueFile.Read(packs).Files, file => Assert.True(file.IsWhole(Path.Combine(packs, file.Path))));
    }

    [Fact]
    public void An_update_contains_the_named_records_and_gets_the_next_version()
    {
        var offer = new Offer(_workshop.Output, Servers);
        Assert.Throws<KeyNotFoundException>(() => offer.WriteUpdate(["nothing"]));
        // The refused call above must not use up a version, so the next two get 1 and 2, evaluated
        // from left to right.
        Assert.Equal((1, 2), (offer.WriteUpdate(["note"]), offer.WriteUpdate(["expansions", "note"])));
        string folder = Path.Combine(Project, "softupdates/android", Version);
        var manifest = RecordJson.Read<SoftUpdateJsonWrapper>(File.ReadAllText(Path.Combine(folder, "update.json")));
        byte[] archive = File.ReadAllBytes(Path.Combine(folder, "2.zip"));
        // The manifest describes the newest archive, with its CRC-32 written in hexadecimal.
        Assert.Equal((2, Crc32.HashToUInt32(archive)), (manifest.version, uint.Parse(manifest.crc, NumberStyles.HexNumber)));
        // One record is packed in binary form and the other as plain JSON, in the order they were
        // named.
        Assert.Equal(["expansions_bin.bytes", "note.json"], new ZipArchive(new MemoryStream(archive)).Entries.Select(static entry => entry.FullName));
    }
}
