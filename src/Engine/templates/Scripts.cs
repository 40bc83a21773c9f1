using engine.animation.elements;
using engine.draw;
using engine.skeletons;

namespace engine.templates;

/// <summary>Files that views use in addition to their own XML: characters, and animations of their elements.</summary>
public enum ScriptKind
{
    /// <summary><c>skeletons/**/Name.skeleton</c></summary>
    Skeleton,

    /// <summary><c>views/**/Name.clips</c></summary>
    Clips,
}

/// <summary>Characters and animations by name. Each is read when it is first needed. Mistakes are reported.</summary>
public sealed class Scripts(ITemplateSource source, ValueParser values, Action<List<TemplateMistake>> report)
{
    readonly Dictionary<string, SkeletonData?> _skeletons = [];
    readonly Dictionary<string, AnimatorData?> _clips = [];

    public SkeletonData? FindSkeleton(string name) => Find(_skeletons, ScriptKind.Skeleton, name,
        (file, mistakes) => SkeletonReader.Read(file, FindSprite, shared => source.FindScript(ScriptKind.Skeleton, shared), mistakes));

    public AnimatorData? FindClips(string name) => Find(_clips, ScriptKind.Clips, name,
        (file, mistakes) => AnimatorReader.Read(file, values, mistakes));

    /// <summary>Reads everything in order to find all mistakes.</summary>
    public void ReadAll()
    {
        foreach (string name in source.GetScripts(ScriptKind.Skeleton)) FindSkeleton(name);
        foreach (string name in source.GetScripts(ScriptKind.Clips)) FindClips(name);
    }

    public void Clear()
    {
        _skeletons.Clear();
        _clips.Clear();
    }

    T? Find<T>(Dictionary<string, T?> known, ScriptKind kind, string name, Func<TemplateFile, List<TemplateMistake>, T> read) where T : class
    {
        if (known.TryGetValue(name, out var script)) return script;
        if (source.FindScript(kind, name) is { } file)
        {
            var mistakes = new List<TemplateMistake>();
            script = read(file, mistakes);
            report(mistakes);
        }
        known.Add(name, script);
        return script;
    }

    Sprite? FindSprite(string name) =>
        values.Knows(typeof(Sprite)) && values.TryParse(typeof(Sprite), name, out object? sprite) == null ? (Sprite?)sprite : null;
}
