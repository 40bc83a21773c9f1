/*
 * Turns the XML files of a folder into recordings and a table that links game clips to them. Read
 * has to run first, since it fills the dictionaries that Write and WriteTable only read. Write
 * renders every composition in parallel, while WriteTable lists the compositions found for each
 * clip. Mistakes in the files go to the report together with file and line, and reading continues.
 */
using System.Collections.Concurrent;
using System.Text;
using System.Xml.Linq;
using engine.content;
using model.config;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace builder.sounds;

/// <summary>Records the sounds in <c>content/sounds</c>: instruments, effects and music. Its <c>README.md</c> describes the format.</summary>
public sealed class SoundStep(string folder, Cache cache, Report report)
{
    /// <summary>
    /// Shared by all files, so an instrument's name must be unique across the whole folder.
    /// </summary>
    readonly Dictionary<string, Instrument> _instruments = [];
    readonly Dictionary<SoundEventKeys, Composition> _compositions = [];
    /// <summary>
    /// Sorted, so that the table lists the clips in the same order in each build.
    /// </summary>
    readonly SortedDictionary<AudioClipType, List<Composition>> _clips = [];

    public void Read()
    {
        // A missing folder is no mistake: everything stays empty, and so do the table and the list
        // of clips.
        if (!Directory.Exists(folder)) return;
        var files = Directory.EnumerateFiles(folder, "*.xml").Order(StringComparer.Ordinal)
            .Select(file => (Path: file, Root: Xml.Load(file, report))).Where(static file => file.Root != null).ToArray();
        // Instruments of all files come before any composition, because a composition may use an
        // instrument from a file that is sorted later. Of two with the same name, the first stays.
        foreach (var (path, root) in files)
            foreach (var element in root!.Elements("instrument"))
                if (!_instruments.TryAdd(element.Attribute("name")?.Value ?? "", new Instrument(element, Mistake(path)))) ReportTwin(element, path);
        foreach (var (path, root) in files) ReadCompositions(path, root!);
    }

    /// <summary>Returns the table of recordings for each of the game's clips.</summary>
    public byte[] WriteTable()
    {
        // A composition with two places gives two entries. One without places still gives one,
        // with an empty place.
        var sounds = _clips.SelectMany(static clip => clip.Value.SelectMany(one =>
            one.Places.DefaultIfEmpty("").Select(place => new SoundEventData(clip.Key, one.Keys, place))));
        var table = new SoundEventsData { Sounds = [.. sounds] };
        return Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(table, Formatting.Indented, new StringEnumConverter()));
    }

    public List<ClipEntry> Write(string output)
    {
        // Several threads add their results at once, in an order that differs from run to run.
        // Sorting by path afterwards makes the result repeatable.
        var clips = new ConcurrentBag<ClipEntry>();
        // Longest first, to keep all threads busy to the end.
        Parallel.ForEach(_compositions.Values.OrderByDescending(static one => one.Length), ContentBuild.Threads, one => clips.Add(one.Write(output, cache)));
        return [.. clips.OrderBy(static clip => clip.File.Path, StringComparer.Ordinal)];
    }

    void ReadCompositions(string path, XElement root)
    {
        string bank = Path.GetFileNameWithoutExtension(path);
        var settings = new Settings(root, Mistake(path));
        // The root's volume applies to all compositions of the file and is 1 if it is not given.
        float volume = settings.Number("volume", 1);
        settings.Finish();
        foreach (var element in root.Elements())
        {
            if (element.Name.LocalName is "effect" or "music")
            {
                var composition = new Composition(element, bank, volume, _instruments, Mistake(path));
                if (!_compositions.TryAdd(composition.Keys, composition)) ReportTwin(element, path);
                foreach (var clip in composition.Clips)
                {
                    if (!_clips.TryGetValue(clip, out var others)) _clips.Add(clip, others = []);
                    // Several compositions may share a clip only if all of them take turns. If the
                    // new one does not, any earlier one is a conflict; if it does, only an earlier
                    // one that does not. A composition in conflict is left out of the clip's list.
                    if (others.Find(other => !other.TakesTurns || !composition.TakesTurns) is { } other)
                        report.Add(path, element.Line, $"the clip {clip} plays '{other.Keys.EventKey}' of {other.Keys.BankKey}.xml already");
                    else others.Add(composition);
                }
            }
            else if (element.Name.LocalName != "instrument")
                report.Add(path, element.Line, $"<{element.Name}> was found where <instrument>, <effect> or <music> was expected");
        }
    }

    /// <summary>
    /// Binds the file's name, so that the classes that read elements need to pass only the place
    /// and the text.
    /// </summary>
    Action<XObject, string> Mistake(string file) => (place, text) => report.Add(file, place.Line, text);

    void ReportTwin(XElement source, string file) => report.Add(file, source.Line, $"there is a {source.Name} '{source.Attribute("name")?.Value}' already");
}
