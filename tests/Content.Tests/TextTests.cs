/*
 * Builds text files in two languages and checks the packs and the reported mistakes. The
 * constructor writes the list of languages, with English first, and each test adds its own texts
 * before it starts the build. The first language decides which texts exist and which placeholders
 * they need, and the others are compared with it.
 */
using engine.content;
using model.config;

namespace tests;

public sealed class TextTests : IDisposable
{
    readonly Workshop _workshop = new();

    public TextTests() => _workshop.Write("texts/languages.json", "[{ 'Code': 'en', 'Name': 'English' }, { 'Code': 'eo', 'Name': 'Esperanto' }]");

    public void Dispose() => _workshop.Dispose();

    [Fact]
    public void Every_language_has_a_pack_with_a_place_for_every_text()
    {
        _workshop.Write("texts/en/lake.json", "{ 'lake_name': 'Lake', 'lake_depth': '{0} fathoms' }");
        // Texts may lie in subfolders and their files may contain comments. Both must end up in
        // the same pack.
        _workshop.Write("texts/en/hills/names.json", "// Higher up\n{ 'hill_name': 'Hill' }");
        _workshop.Write("texts/eo/all.json", "{ 'lake_name': 'Lago' }");
        _workshop.BuildAll();

        var configs = GroupFile.Read(File.ReadAllBytes(Path.Combine(_workshop.Output, "configs", GroupEntry.MainFile)));
        LanguageSource english = ReadPack("en"), esperanto = ReadPack("eo");
        // A pack contains only its own language, so each term has a single entry.
        Assert.Equal("Esperanto", Assert.Single(esperanto.Languages).Name);
        Assert.Equal(["hill_name", "lake_depth", "lake_name"], english.Dictionary.Keys.Order());
        Assert.Equal(["{0} fathoms"], english.Dictionary["lake_depth"].Languages);
        // Sorted by key these are hill_name, lake_depth and lake_name. Texts without a translation
        // keep their place as an empty string.
        Assert.Equal(["", "", "Lago"], esperanto.Dictionary.OrderBy(static term => term.Key).SelectMany(static term => term.Value.Languages));
        Assert.Contains("Esperanto", Assert.Single(configs.Texts, static text => text.Name == "languages").Text);

        // The record of a pack is named after the code of its language.
        LanguageSource ReadPack(string code) => RecordCodec.Read<LanguageSource>(configs.Records.Single(record => record.Name == code).Bytes);
    }

    [Fact]
    public void Mistakes_are_reported_with_their_line()
    {
        _workshop.Write("texts/en/a.json", "{ 'twice': 'A',\n 'depth': '{0} of {1} fathoms' }");
        _workshop.Write("texts/en/b.json", "{\n 'twice': 'B', 'number': 3 }");
        _workshop.Write("texts/eo/a.json", "{ 'depth': '{1}',\n 'unknown': 'C' }");
        _workshop.Write("views/Lake.xml", "<Window title.term='depth'>\n<text term='width' /></Window>");
        // Collection also checks the number and order of the mistakes. The second line of b.json
        // has two, a key that a.json has already and a value that is no text. The title of the
        // view uses 'depth', which exists, so only 'width' is reported.
        Assert.Collection(_workshop.Build(),
            mistake => Assert.StartsWith("texts/en/b.json:2: ", mistake),
            mistake => Assert.StartsWith("texts/en/b.json:2: ", mistake),
            mistake => Assert.StartsWith("texts/eo/a.json:1: 'depth' needs the placeholders {0} {1}", mistake),
            mistake => Assert.StartsWith("texts/eo/a.json:2: 'unknown' does not exist in the first language", mistake),
            mistake => Assert.StartsWith("views/Lake.xml:2: there is no text 'width'", mistake));
    }
}
