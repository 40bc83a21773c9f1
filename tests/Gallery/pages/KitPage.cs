using engine.scene;

namespace gallery.pages;

/// <summary>Everything that windows are put together from.</summary>
static class KitPage
{
    public static void Build(Node page) => GameViews.Show(page, "KitPage");
}
