using engine.scene;

namespace gallery.pages;

/// <summary>The decorative effects of the game.</summary>
static class ParticlesPage
{
    public static void Build(Node page) => GameViews.Show(page, "ParticlesPage");
}
