/*
 * Checks the views of the game against the names they use, without opening a window. The test
 * first registers fonts, sprites and components, since the templates look names up there, and then
 * lets Templates check everything. Afterwards it looks for views that lack the controller or
 * presenter they need. AssertNone turns leftovers into a failure that lists all of them.
 */
using System.Xml.Linq;
using builder;
using builder.sprites;
using engine;
using engine.draw;
using engine.templates;
using engine.text;
using hud;
using model.config;
using views;

namespace tests;

/// <summary>All views of the game, with their components, pictures, fonts and texts. None of them is activated.</summary>
public sealed class ViewTests : IDisposable
{
    static readonly string Content = Path.Combine(Project.Folder, "content");

    readonly Engine _engine = new();
    readonly Workshop _workshop = new();

    public void Dispose()
    {
        _engine.Dispose();
        _workshop.Dispose();
    }

    [Fact]
    public void Everything_named_in_a_view_exists()
    {
        // Only the names of the fonts matter here, so AddFont registers each with no glyphs and a
        // plain texture.
        foreach (var font in XElement.Load(Path.Combine(Content, "fonts.xml")).Elements("font")) AddFont(font.Attribute("name")!.Value);
        var sprites = ReadSprites().ToDictionary(static recipe => recipe.Name, static recipe => new Sprite
        {
            Name = recipe.Name, Size = recipe.Size, Texture = Texture.White, Pixels = default, Covered = default,
        });
        var templates = new Templates(new TemplateFolder(Content));
        BuiltContent.AddComponents(templates.Components);
        // An unknown picture gives null instead of an exception, so CheckAll can go on and list
        // all mistakes together.
        templates.Values.Add(sprites.GetValueOrDefault);
        AssertNone(templates.CheckAll());

        // Views that the game opens by name need a controller. Only the welcome window is opened before the others exist.
        AssertNone(
            templates.Names.Where(
                name => name != nameof(Window.AcceptPolicys) && Enum.IsDefined(typeof(Window), name) && templates.Find(name)!.Get<BaseUIController>() == null));
        // A view called after an event's icon needs the presenter. EventIcon itself is exempt.
        AssertNone(
            templates.Names.Where(name => name.EndsWith("EventIcon", StringComparison.Ordinal) && name != "EventIcon"
                && templates.Find(name)!.Get<EventIconPresenter>() == null));
    }

    /// <summary>
    /// Goes through the sequence a second time to write the message, so it must be repeatable.
    /// </summary>
    static void AssertNone<T>(IEnumerable<T> mistakes)
    {
        if (mistakes.Any()) Assert.Fail(string.Join('\n', mistakes));
    }

    void AddFont(string name) => _engine.Texts.Add(new Font([])
    {
        Name = name, Texture = Texture.White, Ascent = 0.9f, Descent = 0.2f, LineHeight = 1.2f, CapHeight = 0.7f, FieldRange = 0.1f,
    });

    IEnumerable<SpriteRecipe> ReadSprites()
    {
        // Install returns null when it succeeds. It runs first, because the pictures are read from
        // the folder of packages.
        Assert.Null(Packages.Install(Content));
        var report = new Report();
        string folder = Path.Combine(Content, "sprites");
        var palette = Palette.Read(Path.Combine(Content, "styles"), report);
        var shapes = Shapes.Read(folder, report);
        var pictures = new PictureSet(Path.Combine(Content, Packages.Folder), new Cache(_workshop.Work));
        // ToArray reads the files at once. Without it the report would still be empty when it is
        // checked below.
        var files = Directory.EnumerateDirectories(folder).SelectMany(static group => Directory.EnumerateFiles(group, "*.xml", SearchOption.AllDirectories))
            .Select(file => RecipeReader.Read(file, palette, shapes, pictures, report)!).ToArray();
        // Must come before the files are used, because Read can return null for a file.
        Assert.Equal([], report.Mistakes);
        // Keeps the first sprite of each name, as the caller builds a dictionary that would fail
        // on a second one.
        return files.Where(static file => !file.IsClosed).SelectMany(static file => file.Sprites).DistinctBy(static sprite => sprite.Name);
    }
}
