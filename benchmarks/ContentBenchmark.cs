/*
 * Times the content builder as a separate process, then opens the built catalogue and loads five
 * groups from it. Each group gets two figures, because finishing a load and fetching the pixels of
 * its textures are separate steps. The paths are relative, so the working directory matters.
 */
using System.Diagnostics;
using engine;
using engine.content;
using engine.draw;

namespace bench;

/// <summary>Measures a content build without changes, and loading groups into memory.</summary>
static class ContentBenchmark
{
    const string Builder = "src/ContentBuilder/bin/Release/net10.0/content-builder", Built = "build/content";
    const int Rounds = 10;

    public static void Run()
    {
        var builds = new Samples();
        // If the first run still finds something to build, the median of ten hides it.
        for (int i = 0; i < Rounds; i++)
            builds.Time(static () =>
            {
                using var builder = Process.Start(Builder);
                builder.WaitForExit();
            });
        Figures.Print("build with nothing changed", builds.Median, "ms", "under 1000");

        using var engine = new Engine();
        // An untimed load first, so that one-time costs do not land in the first sample.
        new Catalogue(Built).LoadGroup("core").Finish();
        var opening = new Samples();
        for (int i = 0; i < Rounds; i++) opening.Time(static () => _ = new Catalogue(Built));
        Figures.Print("catalogue", opening.Median, "ms");
        foreach (string group in (string[])["gui", "gamefield", "fonts", "configs", "location_0"])
        {
            Samples lists = new(), pixels = new();
            for (int i = 0; i < Rounds; i++)
            {
                // A new catalogue each round, so that no group is already loaded from the round
                // before.
                var catalogue = new Catalogue(Built);
                lists.Time(() => catalogue.LoadGroup(group).Finish());
                pixels.Time(() =>
                {
                    foreach (var texture in GetTextures(catalogue, group)) texture.FetchPixels();
                });
            }
            Figures.Print($"group {group}", lists.Median, "ms");
            Figures.Print("  its pixels, when first drawn", pixels.Median, "ms");
        }
    }

    /// <summary>
    /// Sprites can share a texture, so Distinct has each one fetched once. Single throws if the
    /// group is missing.
    /// </summary>
    static IEnumerable<Texture> GetTextures(Catalogue catalogue, string group) =>
        CatalogueFile.Read(Built).Groups.Single(entry => entry.Name == group).Sprites.Select(catalogue.FindSprite)
            .OfType<Sprite>().Select(static sprite => sprite.Texture).Distinct();
}
