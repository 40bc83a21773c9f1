using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.templates;

namespace tests.animation;

/// <summary>
/// Views, characters and animations written in a test. Every picture exists except "missing". It is ten units high, and its width is the length of
/// its name.
/// </summary>
sealed class WrittenScripts : ITemplateSource
{
    readonly Dictionary<string, string> _files = [];

    public WrittenScripts()
    {
        Templates = new Templates(this);
        Templates.Components.Add(typeof(WrittenScripts).Assembly);
        Templates.Values.Add(static name => name == "missing" ? null : new Sprite
        {
            Name = name, Texture = Texture.White, Pixels = new Rect(0, 0, 1, 1), Size = new Vector2(name.Length, 10), Covered = new Rect(0, 0, name.Length, 10),
        });
    }

    public Templates Templates { get; }

    public IEnumerable<string> Names => Of("xml");
    public IEnumerable<TemplateFile> Styles => [];
    public TemplateFile? Find(string name) => Get($"{name}.xml");
    public IEnumerable<string> GetScripts(ScriptKind kind) => Of(Extension(kind));
    public TemplateFile? FindScript(ScriptKind kind, string name) => Get($"{name}.{Extension(kind)}");
    public bool HasChanged() => true;

    /// <summary>Writes a file such as "View.xml", "Bird.skeleton" or "View.clips".</summary>
    public void Write(string file, string text)
    {
        _files[file] = text;
        Templates.Refresh();
    }

    public Node Show(string view) => Templates.Create(view, Engine.Current.Root)!;

    public string[] Mistakes() => Templates.CheckAll().Select(static mistake => mistake.ToString()).ToArray();

    IEnumerable<string> Of(string extension) =>
        _files.Keys.Where(file => file.EndsWith($".{extension}", StringComparison.Ordinal)).Select(Path.GetFileNameWithoutExtension)!;
    TemplateFile? Get(string file) => _files.TryGetValue(file, out string? text) ? new TemplateFile(file, text) : null;
    static string Extension(ScriptKind kind) => kind == ScriptKind.Clips ? "clips" : "skeleton";
}
