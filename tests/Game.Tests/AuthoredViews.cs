using System.Numerics;
using System.Runtime.CompilerServices;
using engine.draw;
using engine.scene;
using engine.templates;
using spares.windows;

namespace tests;

/// <summary>The game's own views and those of the gallery, with placeholders for all pictures.</summary>
static class AuthoredViews
{
    public static readonly string Content = Path.GetFullPath("../../content", GetFolder());

    static readonly string[] Folders = [Content, FindFile("../tests/Gallery")];

    public static TemplateFolder Files { get; } = new(Folders);

    public static Node Find(string name) => Read().Find(name)!;

    /// <summary>Returns all views in a folder and its subfolders.</summary>
    public static Dictionary<string, Node> FindAll(string folder)
    {
        var templates = Read();
        return Folders.Select(root => Path.Combine(root, "views", folder)).Where(Directory.Exists)
            .SelectMany(static place => Directory.GetFiles(place, "*.xml", SearchOption.AllDirectories))
            .Select(Path.GetFileNameWithoutExtension).ToDictionary(static name => name!, name => templates.Find(name!)!);
    }

    public static Templates Read(ITemplateSource? source = null)
    {
        var templates = new Templates(source ?? Files);
        BuiltContent.AddComponents(templates.Components);
        templates.Components.Add(typeof(LevelGoalWindowController).Assembly);
        templates.Values.Add(Sprite);
        return templates;
    }

    public static Sprite Sprite(string name) =>
        new() { Name = name, Texture = Texture.White, Pixels = default, Size = new Vector2(100), Covered = default };

    /// <summary>Returns the full path of a file, relative to the content folder.</summary>
    public static string FindFile(string path) => Path.GetFullPath(path, Content);

    static string GetFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
