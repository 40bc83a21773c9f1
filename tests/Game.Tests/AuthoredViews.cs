using System.Numerics;
using System.Runtime.CompilerServices;
using engine.draw;
using engine.scene;
using engine.templates;

namespace tests;

/// <summary>The game's own views, with placeholders for all pictures.</summary>
static class AuthoredViews
{
    public static readonly string Content = Path.GetFullPath("../../content", GetFolder());

    static readonly TemplateFolder Files = new(Content);

    public static Node Find(string name) => Read().Find(name)!;

    /// <summary>Returns a view that only the gallery has.</summary>
    public static Node FindOfGallery(string name) => Read(new TemplateFolder(Content, FindFile("../tests/Gallery"))).Find(name)!;

    /// <summary>Returns all views in a folder and its subfolders.</summary>
    public static Dictionary<string, Node> FindAll(string folder)
    {
        var templates = Read();
        return Directory.GetFiles(Path.Combine(Content, "views", folder), "*.xml", SearchOption.AllDirectories)
            .Select(Path.GetFileNameWithoutExtension).ToDictionary(static name => name!, name => templates.Find(name!)!);
    }

    public static Templates Read(ITemplateSource? source = null)
    {
        var templates = new Templates(source ?? Files);
        BuiltContent.AddComponents(templates.Components);
        templates.Values.Add(Sprite);
        return templates;
    }

    public static Sprite Sprite(string name) =>
        new() { Name = name, Texture = Texture.White, Pixels = default, Size = new Vector2(100), Covered = default };

    /// <summary>Returns the full path of a file, relative to the content folder.</summary>
    public static string FindFile(string path) => Path.GetFullPath(path, Content);

    static string GetFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
