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
        ["kit"] = KitPage.Build,
        ["letters"] = LettersPage.Build,
        ["drawing"] = DrawingPage.Build,
        ["particles"] = ParticlesPage.Build,
        ["shaders"] = ShadersPage.Build,
        ["tweens"] = TweensPage.Build,
    };

    static int Main(string[] arguments)
    {
        var options = Options.Parse(arguments);
        if (options.Rest is ["--list"])
        {
            foreach (string name in Pages.Keys.Order()) Console.WriteLine(name);
            return 0;
        }
        if (options.Rest is not [var page, ..] || !Pages.TryGetValue(page, out var build))
        {
            Console.Error.WriteLine("Name one of the pages that --list shows.");
            return 2;
        }
        using var engine = new Engine();
        engine.Application.Arguments = options.Rest;
        using var window = new Window(engine, options);
        new Node("Camera", engine.Root).Add(new Camera { Background = Color.Parse("#d0e9f7") });
        build(new Node(page, engine.Root));
        window.Run();
        return 0;
    }
}
