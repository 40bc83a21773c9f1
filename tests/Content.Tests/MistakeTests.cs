/*
 * Feeds faulty content to the build and checks the messages it returns. A message starts with the
 * path inside the content folder, mostly followed by a line number, and then says what was wrong
 * or expected. The first test tries one faulty recipe at a time; the second puts mistakes into
 * many kinds of files and expects one build to find them all. Comparisons look only at the start
 * of a message, so its end may be reworded freely.
 */
namespace tests;

public sealed class MistakeTests : IDisposable
{
    readonly Workshop _workshop = new();

    public void Dispose() => _workshop.Dispose();

    [Theory]
    [InlineData("<sprites>\n<sprite size='8' ><rect/></sprite></sprites>", ":2: a sprite needs a name")]
    [InlineData("<sprites>\n<sprite name='a'><rect/></sprite></sprites>", ":2: 'a' needs a size such as 120x80")]
    [InlineData("<sprites size='8'>\n<sprite name='a' /></sprites>", ":2: 'a' draws nothing")]
    [InlineData("<sprites size='8'>\n<sprite name='a' colour='red'><rect/></sprite></sprites>", ":2: <sprite> has no 'colour'; it has name, picture, size,")]
    [InlineData("<sprites size='8'>\n\n<sprite name='a'><rect fill='purpel'/></sprite></sprites>",
        ":3: 'purpel' is not a colour: write #rrggbb, a name from content/styles")]
    [InlineData("<sprites size='8'><sprite name='a'>\n<rect fill='up(white)'/></sprite></sprites>", ":2: 'up' is not a gradient: write down,")]
    [InlineData("<sprites size='8'><sprite name='a'>\n<rect width='{wide}'/></sprite></sprites>", ":2: there is no parameter 'wide'")]
    [InlineData("<sprites size='8'><sprite name='a'>\n<lamp wattage='3'/></sprite></sprites>", ":2: the shape 'lamp' has no 'wattage'; it has light, at")]
    [InlineData("<sprites size='8'>\n<for a='1 2' b='1'><sprite name='{a}'><rect/></sprite></for></sprites>",
        ":2: the lists of a <for> are equally long, but a has 2, b has 1")]
    [InlineData("<sprites size='8'>\n<sprite name='a'><rect width='0'/></sprite></sprites>", ":2: 'a' is empty")]
    [InlineData("<sprites>\n<spritte/></sprites>", ":2: <spritte> was found where <sprite>, <pictures> or <for> was expected")]
    [InlineData("<sprites size='8'>\n<sprite></sprites>", ":2: ")]
    public void A_mistake_in_a_recipe_is_reported_with_its_line_and_the_expected_form(string recipe, string expected)
    {
        // Provides the shape for the case with the lamp. Its attribute "light" is the parameter
        // that the message must offer in place of "wattage".
        _workshop.Write("sprites/shapes.xml", "<shapes><shape name='lamp' light='white'><circle r='4' fill='{light}' /></shape></shapes>");
        _workshop.Write("sprites/gui/icons.xml", recipe);
        // Exactly one message is allowed, so a single mistake must not cause further ones.
        Assert.StartsWith("sprites/gui/icons.xml" + expected, Assert.Single(_workshop.Build()));
        // A build with a mistake must not leave a catalogue behind.
        Assert.False(File.Exists(Path.Combine(_workshop.Output, "catalogue")));
    }

    [Fact]
    public void One_run_reports_all_mistakes()
    {
        _workshop.Write("styles/colors.xml", "<styles><color name='sky' value='blue' /></styles>");
        _workshop.Write("sprites/gui/a.xml", "<sprites size='8'><sprite name='same'><rect/></sprite></sprites>");
        // The name is already taken by a.xml, and the message belongs to the second file.
        _workshop.Write("sprites/gui/b.xml", "<sprites size='8'>\n<sprite name='same'><rect/></sprite></sprites>");
        // The mistake is the folder itself, so its message has no file name or line.
        _workshop.Write("sprites/nowhere/c.xml", "<sprites />");
        _workshop.Write("views/Shop.xml", "<box>\n<image></box>");
        _workshop.Write("records/bank.json", "{\n\"no_such_member\": 3 }");
        _workshop.Write("levels/1.json", "{\n\n\"width\": }");
        _workshop.Write("skeletons/Bird.skeleton", "bones\n  body\nslots\n  body same\n  tail on body other");
        // One line names two animations that don't exist and gives two messages.
        _workshop.Write("views/Shop.clips", "trigger Open\nopen -> shut when Open");
        // The third cell of the first board row is called c1 in the message, after the line number
        // of the file.
        _workshop.Write("levels/2.level", "moves 9\nboard\n  . . ?/fog .");
        string[] mistakes = _workshop.Build();
        // Requires exactly these ten messages in this order, sorted by path and not by the order
        // in which the files were written above.
        Assert.Collection(mistakes,
            mistake => Assert.StartsWith("levels/1.json:3: ", mistake),
            mistake => Assert.StartsWith("levels/2.level:3: c1: the layer 'fog' is not possible here", mistake),
            mistake => Assert.StartsWith("records/bank.json:2: ", mistake),
            mistake => Assert.StartsWith("skeletons/Bird.skeleton:5: there is no picture 'other'", mistake),
            mistake => Assert.StartsWith("sprites/gui/b.xml:2: there is already a sprite 'same' in", mistake),
            mistake => Assert.StartsWith("sprites/nowhere: there is no content group with the name of this folder", mistake),
            mistake => Assert.StartsWith("styles/colors.xml:1: a colour has a name and a value", mistake),
            mistake => Assert.StartsWith("views/Shop.clips:2: there is no animation 'open'", mistake),
            mistake => Assert.StartsWith("views/Shop.clips:2: there is no animation 'shut'", mistake),
            mistake => Assert.StartsWith("views/Shop.xml:2: ", mistake));
    }
}
