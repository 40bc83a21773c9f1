using engine.scene;

namespace gallery.pages;

/// <summary>The effects that the game is decorated with.</summary>
static class ParticlesPage
{
    public static void Build(Node page) => GameViews.Show(page, "ParticlesPage");
}
