using System.Numerics;
using System.Runtime.CompilerServices;
using engine.draw;
using engine.scene;
using engine.templates;
using views.resources;

namespace tests;

/// <summary>The game's own views, with pictures that are all alike.</summary>
static class AuthoredViews
{
    public static Node Find(string name)
    {
        var templates = new Templates(new TemplateFolder(Path.GetFullPath("../../content", GetFolder())));
        BuiltContent.AddComponents(templates.Components);
        templates.Values.Add(static sprite => new Sprite { Name = sprite, Texture = Texture.White, Pixels = default, Size = new Vector2(100), Covered = default });
        return templates.Find(name)!;
    }

    static string GetFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
