/*
 * Finds template files by name in several folders and reads their text from disk each time it is
 * asked for. HasChanged compares the number and the newest time of the files with the last look
 * and rebuilds the three indexes if they differ. The constructor calls it once, so the indexes are
 * filled from the start; later changes to the set of names show only after another call.
 */
namespace engine.templates;

/// <summary>
/// Views, styles and scripts in folders of any depth: <c>views/**/Name.xml</c>, <c>views/**/Name.clips</c>, <c>skeletons/**/Name.skeleton</c> and
/// <c>styles/**/*.xml</c>. Further folders extend the first one.
/// </summary>
public sealed class TemplateFolder : ITemplateSource
{
    readonly string[] _folders;
    /// <summary>
    /// From file name without folder and extension to full path.
    /// </summary>
    readonly Dictionary<string, string> _views = [], _clips = [], _skeletons = [];
    readonly List<TemplateMistake> _mistakes = [];
    (int Count, DateTime Newest) _seen = (-1, default);

    public TemplateFolder(params string[] folders)
    {
        _folders = folders;
        HasChanged();
    }

    public IEnumerable<string> Names => _views.Keys;

    /// <summary>
    /// Not indexed: the folders are listed at each access, and each file is read when the sequence
    /// reaches it.
    /// </summary>
    public IEnumerable<TemplateFile> Styles => List("styles", "xml").Select(Read);

    public IReadOnlyList<TemplateMistake> Mistakes => _mistakes;

    public TemplateFile? Find(string name) => Find(_views, name);
    public IEnumerable<string> GetScripts(ScriptKind kind) => GetPaths(kind).Keys;
    public TemplateFile? FindScript(ScriptKind kind, string name) => Find(GetPaths(kind), name);

    public bool HasChanged()
    {
        string[] views = List("views", "xml"), clips = List("views", "clips"), skeletons = List("skeletons", "skeleton");
        string[] all = [.. views, .. clips, .. skeletons, .. List("styles", "xml")];
        // A saved file raises the newest time, and an added or deleted one changes the number.
        // DefaultIfEmpty keeps Max from throwing when there are no files, and the initial count of
        // -1 makes the first call always build the indexes.
        var now = (all.Length, all.Select(File.GetLastWriteTimeUtc).DefaultIfEmpty().Max());
        if (now == _seen) return false;
        _seen = now;
        _mistakes.Clear();
        Index(views, _views);
        Index(clips, _clips);
        Index(skeletons, _skeletons);
        return true;
    }

    Dictionary<string, string> GetPaths(ScriptKind kind) => kind == ScriptKind.Clips ? _clips : _skeletons;

    void Index(string[] files, Dictionary<string, string> paths)
    {
        paths.Clear();
        foreach (string file in files)
        {
            string name = Path.GetFileNameWithoutExtension(file);
            // The first file keeps the name. Files come in the order of the folders, and within a
            // folder in ordinal order of their paths, so the result is the same on each run.
            if (!paths.TryAdd(name, file)) _mistakes.Add(new TemplateMistake(file, 1, $"{paths[name]} has the same name"));
        }
    }

    /// <summary>
    /// A folder need not contain each kind; GetDirectories that do not exist are left out, because
    /// GetFiles would throw for them.
    /// </summary>
    string[] List(string kind, string extension) => _folders.Select(folder => Path.Combine(folder, kind)).Where(Directory.Exists)
        .SelectMany(folder => Directory.GetFiles(folder, $"*.{extension}", SearchOption.AllDirectories).Order(StringComparer.Ordinal)).ToArray();

    static TemplateFile? Find(Dictionary<string, string> paths, string name) => paths.TryGetValue(name, out string? path) ? Read(path) : null;

    static TemplateFile Read(string path) => new(path, File.ReadAllText(path));
}
