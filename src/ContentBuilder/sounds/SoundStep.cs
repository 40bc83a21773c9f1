using System.Collections.Concurrent;
using System.Xml.Linq;
using engine.content;

namespace builder.sounds;

/// <summary>
/// Plays what <c>content/sounds</c> has: instruments, effects and music; <c>content/sounds/README.md</c> says how they are
/// written.
/// </summary>
sealed class SoundStep(string folder, Cache cache, Report report)
{
    readonly Dictionary<string, Instrument> _instruments = [];
    readonly Dictionary<string, Composition> _compositions = [];

    public void Read()
    {
        if (!Directory.Exists(folder)) return;
        var files = Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(file => (Path: file, Root: Xml.Load(file, report))).Where(static file => file.Root != null).ToArray();
        foreach (var (path, root) in files)
            foreach (var element in root!.Elements("instrument"))
                Add(_instruments, element.Attribute("name")?.Value ?? "", new Instrument(element, Mistake(path)), element, path);
        foreach (var (path, root) in files)
            foreach (var element in root!.Elements())
                if (element.Name.LocalName is "effect" or "music")
                {
                    var composition = new Composition(element, _instruments, Mistake(path));
                    Add(_compositions, composition.Name, composition, element, path);
                }
                else if (element.Name.LocalName != "instrument")
                    report.Add(path, element.Line, $"<{element.Name}> was found where <instrument>, <effect> or <music> was expected");
    }

    public List<ClipEntry> Write(string output)
    {
        var clips = new ConcurrentBag<ClipEntry>();
        Parallel.ForEach(_compositions.Values.OrderByDescending(static one => one.Bus), ContentBuild.Threads, one =>
        {
            byte[] wave = cache.Get(typeof(SoundStep), one.Ingredients, one.Perform);
            clips.Add(new ClipEntry(one.Name, Files.Write(output, $"sounds/{one.Name}.wav", wave), one.Channels, one.Loops, one.Bus, 1, one.FadeOut));
        });
        return [.. clips.OrderBy(static clip => clip.Name, StringComparer.Ordinal)];
    }

    Action<XObject, string> Mistake(string file) => (place, text) => report.Add(file, place.Line, text);

    void Add<T>(Dictionary<string, T> all, string name, T one, XElement source, string file)
    {
        if (!all.TryAdd(name, one)) report.Add(file, source.Line, $"there is a {source.Name} '{name}' already");
    }
}
