namespace engine.templates;

/// <summary>Views and styles as they are written, in folders of any depth: <c>views/**/Name.xml</c> and <c>styles/**/*.xml</c>.</summary>
public sealed class TemplateFolder : ITemplateSource
{
    readonly string _folder;
    readonly Dictionary<string, string> _views = [];
    readonly List<TemplateMistake> _mistakes = [];
    (int Count, DateTime Newest) _seen = (-1, default);

    public TemplateFolder(string folder)
    {
        _folder = folder;
        HasChanged();
    }

    public IEnumerable<string> Names => _views.Keys;

    public IEnumerable<TemplateFile> Styles => List("styles").Order(StringComparer.Ordinal).Select(Read);

    public IReadOnlyList<TemplateMistake> Mistakes => _mistakes;

    public TemplateFile? Find(string name) => _views.TryGetValue(name, out string? path) ? Read(path) : null;

    public bool HasChanged()
    {
        var views = List("views").Order(StringComparer.Ordinal).ToArray();
        var now = (views.Length, views.Concat(List("styles")).Select(File.GetLastWriteTimeUtc).DefaultIfEmpty().Max());
        if (now == _seen) return false;
        _seen = now;
        _views.Clear();
        _mistakes.Clear();
        foreach (string view in views)
        {
            string name = Path.GetFileNameWithoutExtension(view);
            if (!_views.TryAdd(name, view)) _mistakes.Add(new TemplateMistake(view, 1, $"{_views[name]} has the same name"));
        }
        return true;
    }

    IEnumerable<string> List(string kind)
    {
        string folder = Path.Combine(_folder, kind);
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories) : [];
    }

    static TemplateFile Read(string path) => new(path, File.ReadAllText(path));
}
