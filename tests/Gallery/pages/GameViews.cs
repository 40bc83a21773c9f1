using engine;
using engine.scene;
using engine.templates;
using engine.ui;
using samples;

namespace gallery.pages;

/// <summary>The game's own views and content, together with those of the gallery.</summary>
static class GameViews
{
    public static GalleryContent Content { get; } = Load();
    public static Templates Templates => Content.Templates;

    /// <summary>All views, including their variants.</summary>
    public static IEnumerable<string> Names => Templates.Names.Union(Samples.Openers.Keys);

    /// <summary>Opens a view in a started game, and reopens it whenever its file or a style changes.</summary>
    public static void Open(Engine engine, string view)
    {
        string folder = Directory.CreateTempSubdirectory("quillmere-gallery").FullName;
        engine.Application.DataFolder = folder;
        SampleGame.Start(engine, Content);
        SampleGame.Show(view);
        engine.Application.BeforeQuit(() => Task.Run(() => Directory.Delete(folder, recursive: true)));
        Templates.Reloaded += () =>
        {
            SampleGame.HideAll(view);
            SampleGame.Show(view);
        };
        RefreshEverySecond();
    }

    /// <summary>Shows a single view, and reloads it whenever its file or a style changes.</summary>
    public static void Show(Node page, string view)
    {
        page.Add<Canvas>().Camera = Engine.Current.Renderer.MainCamera;
        Templates.Create(view, page);
        Templates.Reloaded += () =>
        {
            page.DestroyChildren();
            Templates.Create(view, page);
        };
        RefreshEverySecond();
    }

    static void RefreshEverySecond() => Engine.Current.AfterUpdates += static () =>
    {
        if (Engine.Current.Clock.Frame % 60 == 0) Templates.Refresh();
    };

    static GalleryContent Load()
    {
        var content = new GalleryContent();
        content.Templates.Components.Add(typeof(GameViews).Assembly);
        return content;
    }
}
