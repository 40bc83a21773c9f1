namespace engine.templates;

/// <summary>Views and styles as they are written, in folders of any depth: <c>views/**/Name.xml</c> and <c>styles/**/*.xml</c>.</summary>
public sealed class TemplateFolder : ITemplateSource
{
    readonly string _folder;
    Dictionary<string, string> _views = [];
    DateTime _newest;

    public TemplateFolder(string folder)
    {
        _folder = folder;
        HasChanged();
    }

    public IEnumerable<string> Names => _views.Keys;

    public IEnumerable<TemplateFile> Styles => List("styles").Order(StringComparer.Ordinal).Select(Read);

    public TemplateFile? Find(string name) => _views.TryGetValue(name, out string? path) ? Read(path) : null;

    public bool HasChanged()
    {
        var views = List("views").ToArray();
        var newest = views.Concat(List("styles")).Select(File.GetLastWriteTimeUtc).DefaultIfEmpty().Max();
        if (newest == _newest && views.Length == _views.Count) return false;
        _newest = newest;
        _views = views.ToDictionary(static path => Path.GetFileNameWithoutExtension(path), static path => path);
        return true;
    }

    IEnumerable<string> List(string kind)
    {
        string folder = Path.Combine(_folder, kind);
        return Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories) : [];
    }

    static TemplateFile Read(string path) => new(path, File.ReadAllText(path));
}
