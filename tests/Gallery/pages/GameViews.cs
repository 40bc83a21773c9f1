using engine;
using engine.scene;
using engine.templates;
using engine.ui;

namespace gallery.pages;

/// <summary>The game's own views and content, and beside them the gallery's.</summary>
static class GameViews
{
    public static BuiltContent Content { get; } = Load();
    public static Templates Templates => Content.Templates;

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

    static BuiltContent Load()
    {
        var content = new BuiltContent("content", "tests/Gallery");
        content.Templates.Components.Add(typeof(GameViews).Assembly);
        return content;
    }
}
