/*
 * Opens a window on one gallery page or game view, named by the first argument left over after the
 * options are parsed. Main checks the name against the pages and the names in GameViews, then
 * either builds the page under a new camera or has GameViews open the view, and runs the window
 * until it ends. With --list it prints the names and opens no window.
 */
using desktop;
using engine;
using engine.draw;
using engine.scene;
using gallery.pages;

namespace gallery;

static class Program
{
    static readonly Dictionary<string, Action<Node>> Pages = new()
    {
        ["board"] = BoardPage.Build,
        ["cameras"] = CamerasPage.Build,
        ["characters"] = CharactersPage.Build,
        ["controls"] = ControlsPage.Build,
        ["effects"] = EffectsPage.Build,
        ["ground"] = GroundPage.Build,
        ["kit"] = KitPage.Build,
        ["letters"] = LettersPage.Build,
        ["drawing"] = DrawingPage.Build,
        ["meshes"] = MeshesPage.Build,
        ["particles"] = ParticlesPage.Build,
        ["record"] = RecordPage.Build,
        ["shaders"] = ShadersPage.Build,
        ["sounds"] = SoundsPage.Build,
        ["tweens"] = TweensPage.Build,
    };

    static int Main(string[] arguments)
    {
        var options = Options.Parse(arguments);
        using var engine = new Engine();
        engine.Application.Arguments = options.Rest;
        engine.Application.SystemLanguage = ComputerLanguage.Code;
        string[] names = [.. Pages.Keys.Order(), .. GameViews.Names.Order(StringComparer.Ordinal)];
        if (options.Rest is ["--list"])
        {
            foreach (string name in names) Console.WriteLine(name);
            return 0;
        }
        // Also catches a missing name. Later arguments are let through and reach the application
        // as part of Arguments.
        if (options.Rest is not [var wanted, ..] || !names.Contains(wanted))
        {
            Console.Error.WriteLine("Name one of the pages and views that --list shows.");
            return 2;
        }
        using var window = new Window(engine, options);
        // Pages are looked up first, so a page hides a view of the same name.
        if (Pages.TryGetValue(wanted, out var build)) Build(engine, wanted, build);
        else GameViews.Open(engine, wanted);
        window.Run();
        return 0;
    }

    static void Build(Engine engine, string page, Action<Node> build)
    {
        // Pages are given only their own node, so the camera has to be made here.
        new Node("Camera", engine.Root).Add(new Camera { Background = Color.Parse("#d0e9f7") });
        build(new Node(page, engine.Root));
    }
}
