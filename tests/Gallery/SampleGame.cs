/*
 * Starts the whole game on a temporary copy of a sample player and opens one view in it. Open runs
 * Start, which steps the engine until loading is over, and then Show. After that it refreshes the
 * templates every 60 frames, and their Reloaded event leads through Reopen back to Show.
 */
using core;
using engine;
using engine.scene;
using gallery.pages;
using gallery.samples;
using model.config;

namespace gallery;

/// <summary>A started game of a sample player, in which any view can be looked at.</summary>
static class SampleGame
{
    /// <summary>
    /// The most steps StepUntil takes: 3600.
    /// </summary>
    const int Patience = 60 * 60;

    static BuiltContent Content => GameViews.Content;

    static ISystemController Game => BaseController.SystemController;

    /// <summary>All views, and others of their looks.</summary>
    public static IEnumerable<string> Views => Content.Templates.Names.Union(Samples.Openers.Keys);

    public static void Open(Engine engine, string view)
    {
        Start(engine);
        Show(view);
        Content.Templates.Reloaded += () => Reopen(view);
        engine.AfterUpdates += () =>
        {
            if (engine.Clock.Frame % 60 == 0) Content.Templates.Refresh();
        };
    }

    /// <summary>An instance of a view that the game itself does not open by its name.</summary>
    public static Node Create(string view, Node parent) => Content.Templates.Create(view, parent)!;

    static void Start(Engine engine)
    {
        // Data folder and preference are set before the game starts. The sample's path is
        // relative, so the program must run from the root of the repository.
        string folder = Directory.CreateTempSubdirectory("quillmere-gallery").FullName;
        File.Copy("tests/Gallery/samples/player.json", Path.Combine(folder, "qm_state.json"));
        engine.Application.DataFolder = folder;
        engine.Application.BeforeQuit(() => Task.Run(() => Directory.Delete(folder, recursive: true)));
        engine.Preferences.Set(AcceptPolicysWindowController.AcceptPolicy, "Accept");
        CoreApplication.Start(engine, Content).Play();
        engine.Step();
        StepUntil(static () => Game.ViewManager.CurrentScene != Scene.NONE && !Game.LoaderController.IsShowed);
    }

    /// <summary>Lets the game go on before anybody looks.</summary>
    public static void StepUntil(Func<bool> condition)
    {
        Engine.Current.Renderer.DrawsFrames = false;
        for (int i = 0; i < Patience && !condition(); i++) Engine.Current.Step();
        Engine.Current.Renderer.DrawsFrames = true;
    }

    static void Show(string view)
    {
        // The order decides: a sample's opener wins over a scene, window or panel of the same
        // name, and what matches none of them is created as a bare template.
        if (Samples.Openers.TryGetValue(view, out var open)) open(Game);
        else if (Enum.TryParse(view, out Scene scene)) Game.ViewManager.SwitchScene(scene);
        else if (Enum.TryParse(view, out Window window)) Game.ViewManager.Show(window);
        else if (Enum.TryParse(view, out UiPanel panel)) Game.ViewManager.Show(panel);
        else Create(view, Engine.Current.Root.Find("MainCanvas")!);
    }

    static void Reopen(string view)
    {
        foreach (var window in Enum.GetValues<Window>()) Game.ViewManager.Hide(window);
        foreach (var panel in Enum.GetValues<UiPanel>()) Game.ViewManager.Hide(panel, instant: true);
        // Finds a view that Show created as a bare template, which hiding windows and panels does
        // not remove.
        Engine.Current.Root.Find(view)?.Destroy();
        Show(view);
    }
}
