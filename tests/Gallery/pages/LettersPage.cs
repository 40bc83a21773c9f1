using engine.scene;

namespace gallery.pages;

/// <summary>The fonts at all sizes, with outlines, and the scripts that they support.</summary>
static class LettersPage
{
    public static void Build(Node page) => GameViews.Show(page, "LettersPage");
}
