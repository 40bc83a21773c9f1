using engine.scene;

namespace gallery.pages;

/// <summary>The fonts from the smallest size to the largest, with outlines, and the scripts they know.</summary>
static class LettersPage
{
    public static void Build(Node page) => GameViews.Show(page, "LettersPage");
}
