using engine;
using engine.content;
using engine.scene;
using engine.templates;
using engine.ui;

namespace gallery.pages;

/// <summary>The game's own views and content, and beside them the gallery's.</summary>
static class GameViews
{
    public static Templates Templates { get; } = Load();

    /// <summary>Shows a view, anew whenever its file or a style changes.</summary>
    public static void Show(Node page, string view)
    {
        page.Add<Canvas>().Camera = Engine.Current.Renderer.MainCamera;
        Templates.Create(view, page);
        Templates.Reloaded += () =>
        {
            page.DestroyChildren();
            Templates.Create(view, page);
        };
        Engine.Current.AfterUpdates += static () =>
        {
            if (Engine.Current.Clock.Frame % 60 == 0) Templates.Refresh();
        };
    }

    static Templates Load()
    {
        var templates = new Templates(new TemplateFolder("content", "tests/Gallery"));
        templates.Components.Add(typeof(GameViews).Assembly);
        new Catalogue("build/content", templates).LoadGroup("fonts").Finish();
        return templates;
    }
}
