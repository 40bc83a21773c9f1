using System.Numerics;
using System.Runtime.CompilerServices;
using core;
using engine.draw;
using engine.scene;
using engine.templates;

namespace tests;

/// <summary>The game's own views, with pictures that are all alike.</summary>
static class AuthoredViews
{
    public static Node Find(string name)
    {
        var templates = new Templates(new TemplateFolder(Path.GetFullPath("../../content", GetFolder())));
        templates.Components.Add(typeof(BaseController).Assembly);
        templates.Values.Add(static sprite => new Sprite { Name = sprite, Texture = Texture.White, Pixels = default, Size = new Vector2(100), Covered = default });
        return templates.Find(name)!;
    }

    static string GetFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
