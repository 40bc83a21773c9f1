using engine.scene;

namespace gallery.pages;

/// <summary>All building blocks of windows.</summary>
static class KitPage
{
    public static void Build(Node page) => GameViews.Show(page, "KitPage");
}
