/*
 * Turns the language folders into one binary record per language and adds the language list as
 * JSON. Run reads the first language before the others, because its terms are the measure for the
 * terms that views use, for those of other languages and for their placeholders. ReadAll keeps the
 * file and line of each text so that these checks can point to it. Mistakes in texts go to the
 * report without stopping the step.
 */
using System.Text.RegularExpressions;
using engine.content;
using model.config;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace builder;

/// <summary>
/// Compiles texts, which have a folder for each language and a file for each topic, into one pack per language. The first language must be complete;
/// it fills gaps in the others.
/// </summary>
sealed partial class TextStep(string folder, Report report)
{
    const string LanguageList = "languages";

    /// <summary>
    /// By default, the later of two equal names in a file would replace the earlier one unnoticed.
    /// ReadAll finds only duplicates that are spread over several files.
    /// </summary>
    static readonly JsonLoadSettings Settings = new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };

    readonly record struct Text(string Value, string File, int Line);

    /// <param name="used">Every place where a view names a text.</param>
    public void Run(GroupFile group, IEnumerable<(string Term, string File, int Line)> used)
    {
        string list = Path.Combine(folder, LanguageList + ".json");
        // A missing or empty list is not reported as a mistake; the step then adds nothing to the
        // group.
        if (!File.Exists(list) || Read(list, JArray.Load)?.ToObject<List<LanguageData>>() is not { Count: > 0 } languages) return;
        var all = ReadAll(languages[0]);
        foreach (var (term, file, line) in used)
            if (term != "" && !all.ContainsKey(term)) report.Add(file, line, $"there is no text '{term}'");
        foreach (var language in languages)
        {
            // Reading the first language again would report its mistakes twice. Comparing it with
            // itself finds nothing.
            var own = language == languages[0] ? all : ReadAll(language);
            Compare(own, all);
            group.Records.Add((language.Code, CreatePack(language, all.Keys, own)));
        }
        group.Texts.Add((LanguageList, JsonConvert.SerializeObject(languages)));
    }

    Dictionary<string, Text> ReadAll(LanguageData language)
    {
        var texts = new Dictionary<string, Text>();
        string ownFolder = Path.Combine(folder, language.Code);
        if (!Directory.Exists(ownFolder)) report.Add(ownFolder, 0, $"there are no texts in {language.Name}");
        else
            foreach (string file in Directory.EnumerateFiles(ownFolder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                foreach (var property in Read(file, JObject.Load)?.Properties() ?? [])
                {
                    int line = ((IJsonLineInfo)property).LineNumber;
                    if (property.Value.Type != JTokenType.String) report.Add(file, line, $"'{property.Name}' is not a text in quotes");
                    else if (!texts.TryAdd(property.Name, new Text((string)property.Value!, file, line)))
                        report.Add(file, line, $"there is already a text '{property.Name}' in {texts[property.Name].File}:{texts[property.Name].Line}");
                }
        return texts;
    }

    /// <summary>All languages must have the same placeholders.</summary>
    void Compare(Dictionary<string, Text> own, Dictionary<string, Text> all)
    {
        foreach (var (term, text) in own)
            if (!all.TryGetValue(term, out var first)) report.Add(text.File, text.Line, $"'{term}' does not exist in the first language");
            else if (!GetPlaces(text.Value).SetEquals(GetPlaces(first.Value)))
                report.Add(
                    text.File, text.Line, $"'{term}' needs the placeholders {string.Join(" ", GetPlaces(first.Value).Order())}, as in {first.File}:{first.Line}");
    }

    /// <summary>
    /// As sets, order and repetition do not matter: "{a} of {b}" fits "{b}: {a} {a}". Besides names
    /// in braces, {} and [0] count as placeholders.
    /// </summary>
    static HashSet<string> GetPlaces(string text) => [.. Place().Matches(text).Select(static match => match.Value)];

    [GeneratedRegex(@"\{\w*\}|\[0\]")]
    private static partial Regex Place();

    /// <summary>
    /// The terms come from the first language, so each pack has the same ones. For a term that is
    /// missing in this language, the default Text has a null Value, which becomes an empty text.
    /// </summary>
    static byte[] CreatePack(LanguageData language, IEnumerable<string> terms, Dictionary<string, Text> texts) => RecordCodec.Write(new LanguageSource
    {
        Languages = [language],
        Dictionary = terms.ToDictionary(static term => term, term => new TermData { Term = term, Languages = [texts.GetValueOrDefault(term).Value ?? ""] }),
    });

    T? Read<T>(string file, Func<JsonReader, JsonLoadSettings, T> load) where T : JToken
    {
        try
        {
            // Otherwise a text that looks like a date would be loaded as a date, and ReadAll would
            // reject it as not being a text.
            using var reader = new JsonTextReader(File.OpenText(file)) { DateParseHandling = DateParseHandling.None };
            return load(reader, Settings);
        }
        catch (JsonReaderException failure)
        {
            report.Add(file, failure.LineNumber, failure.Message);
            return null;
        }
    }
}
