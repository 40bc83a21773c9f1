using engine.animation.elements;
using engine.scene;
using engine.skeletons;

namespace engine.templates;

/// <summary>
/// All views and reusable pieces by name. Each is read when it is first needed, into an inactive tree that is cloned for every instance.
/// </summary>
public sealed class Templates
{
    readonly ITemplateSource _source;
    readonly Dictionary<string, Node> _roots = [];
    readonly HashSet<string> _unfinished = [];
    readonly List<TemplateMistake> _mistakes = [];
    readonly Scripts _scripts;
    StyleSheet? _styles;

    public Templates(ITemplateSource source)
    {
        _source = source;
        Names = source.Names.ToHashSet();
        _scripts = new Scripts(source, Values, Report);
        Values.Add(FindSkeleton);
        Values.Add(FindClips);
    }

    /// <summary>Raised when views have changed; open instances are not updated.</summary>
    public event Action? Reloaded;

    public IReadOnlySet<string> Names { get; private set; }

    /// <summary>The component classes that views may use; the game adds its own assemblies.</summary>
    public ComponentTypes Components { get; } = new();

    /// <summary>Converts the values in views; pictures, fonts and other assets are added to it.</summary>
    public ValueParser Values { get; } = new();

    internal StyleSheet Styles
    {
        get
        {
            if (_styles != null) return _styles;
            _styles = StyleSheet.Read(_source.Styles, Values);
            Report(_styles.Mistakes);
            return _styles;
        }
    }

    /// <summary>Returns the tree that instances are cloned from, for looking things up. An unknown name gives null and is logged.</summary>
    public Node? Find(string name)
    {
        if (_roots.TryGetValue(name, out var known)) return known;
        if (_source.Find(name) is not { } file)
        {
            Log.Error($"There is no template '{name}'");
            return null;
        }
        // Loading the styles makes their colours and materials available to views.
        _ = Styles;
        _unfinished.Add(name);
        var reader = new TemplateReader(this, file);
        var root = reader.CreateRoot(name);
        // Registered before it is complete, so that views may refer to each other.
        _roots.Add(name, root);
        reader.Read(root);
        _unfinished.Remove(name);
        Report(reader.Mistakes);
        return root;
    }

    /// <summary>Creates an instance. If the parent is active, it is created and enabled within this call.</summary>
    public Node? Create(string name, Node? parent) => Find(name)?.Clone(parent);

    /// <summary>Returns null for an unknown name.</summary>
    public SkeletonData? FindSkeleton(string name) => _scripts.FindSkeleton(name);

    /// <summary>Returns the animations of a view; null if it has none.</summary>
    public AnimatorData? FindClips(string name) => _scripts.FindClips(name);

    /// <summary>Reads every view and returns all mistakes. No component becomes active.</summary>
    public IReadOnlyList<TemplateMistake> CheckAll()
    {
        Reload();
        _ = Styles;
        _scripts.ReadAll();
        foreach (string name in Names) Find(name);
        return _mistakes;
    }

    /// <summary>Reloads views and styles that have changed.</summary>
    public void Refresh()
    {
        if (!_source.HasChanged()) return;
        Reload();
        Reloaded?.Invoke();
    }

    /// <summary>Returns null while the template itself is being read, because it cannot contain itself.</summary>
    internal Node? FindForNesting(string name) => _unfinished.Contains(name) ? null : Find(name);

    void Reload()
    {
        Names = _source.Names.ToHashSet();
        _roots.Clear();
        _scripts.Clear();
        _mistakes.Clear();
        _mistakes.AddRange(_source.Mistakes);
        _styles = null;
    }

    void Report(List<TemplateMistake> mistakes)
    {
        _mistakes.AddRange(mistakes);
        foreach (var mistake in mistakes) Log.Error(mistake.ToString());
    }
}
