using System.Numerics;
using System.Runtime.CompilerServices;
using engine.draw;
using engine.scene;
using engine.templates;

namespace tests;

/// <summary>The game's own views, with pictures that are all alike.</summary>
static class AuthoredViews
{
    public static readonly string Content = Path.GetFullPath("../../content", GetFolder());

    public static Node Find(string name) => Read().Find(name)!;

    /// <summary>All views of a folder and of those in it.</summary>
    public static Dictionary<string, Node> FindAll(string folder)
    {
        var templates = Read();
        return Directory.GetFiles(Path.Combine(Content, "views", folder), "*.xml", SearchOption.AllDirectories)
            .Select(Path.GetFileNameWithoutExtension).ToDictionary(static name => name!, name => templates.Find(name!)!);
    }

    public static Templates Read(ITemplateSource? source = null)
    {
        var templates = new Templates(source ?? new TemplateFolder(Content));
        BuiltContent.AddComponents(templates.Components);
        templates.Values.Add(Sprite);
        return templates;
    }

    public static Sprite Sprite(string name) =>
        new() { Name = name, Texture = Texture.White, Pixels = default, Size = new Vector2(100), Covered = default };

    /// <summary>A file by its path from the folder of the content.</summary>
    public static string FindFile(string path) => Path.GetFullPath(path, Content);

    static string GetFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
