using engine.animation.elements;
using engine.scene;
using engine.skeletons;

namespace engine.templates;

/// <summary>
/// All views and reusable pieces by their names. Each is read when it is first needed, into a tree that never comes to life
/// itself but is copied for every instance.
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

    /// <summary>Raised when views were written anew; open instances are still the old ones.</summary>
    public event Action? Reloaded;

    public IReadOnlySet<string> Names { get; private set; }

    /// <summary>The component classes that views may name; the game adds its own assemblies.</summary>
    public ComponentTypes Components { get; } = new();

    /// <summary>How values are written; pictures, fonts and other assets are added to it.</summary>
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

    /// <summary>The tree that instances are copied from, for looking things up in it; null, and a line in the log, for an unknown name.</summary>
    public Node? Find(string name)
    {
        if (_roots.TryGetValue(name, out var known)) return known;
        if (_source.Find(name) is not { } file)
        {
            Log.Error($"There is no template '{name}'");
            return null;
        }
        // Colours and materials of the styles are values in views.
        _ = Styles;
        _unfinished.Add(name);
        var reader = new TemplateReader(this, file);
        var root = reader.CreateRoot(name);
        // Known from now on, so that views may refer to each other.
        _roots.Add(name, root);
        reader.Read(root);
        _unfinished.Remove(name);
        Report(reader.Mistakes);
        return root;
    }

    /// <summary>A new instance, alive when the call returns if its parent is.</summary>
    public Node? Create(string name, Node? parent) => Find(name)?.Clone(parent);

    /// <summary>A written character; null for an unknown name.</summary>
    public SkeletonData? FindSkeleton(string name) => _scripts.FindSkeleton(name);

    /// <summary>The animations written beside a view; null for an unknown name.</summary>
    public AnimatorData? FindClips(string name) => _scripts.FindClips(name);

    /// <summary>Reads every view and answers all that is wrong in them. No component comes to life.</summary>
    public IReadOnlyList<TemplateMistake> CheckAll()
    {
        Reload();
        _ = Styles;
        _scripts.ReadAll();
        foreach (string name in Names) Find(name);
        return _mistakes;
    }

    /// <summary>Looks whether views or styles were written anew, and takes them over.</summary>
    public void Refresh()
    {
        if (!_source.HasChanged()) return;
        Reload();
        Reloaded?.Invoke();
    }

    /// <summary>Null while the template itself is being read: it cannot contain itself.</summary>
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
