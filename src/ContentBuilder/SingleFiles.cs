/*
 * Collects documents in memory as pairs of output path and bytes, so that they can be written
 * together. The constructor first takes the JSON files of the listed folders and then compiles the
 * .level drawings to JSON; Add appends finished documents from elsewhere. Write covers what has
 * been collected by then, so it has to come last.
 */
using System.Text;
using engine.content;
using match3.model;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace builder;

/// <summary>JSON documents that the game loads individually by path: levels and mini-games.</summary>
sealed class SingleFiles
{
    /// <summary>Maps content folders to the game's folders.</summary>
    static readonly (string From, string To)[] Folders = [("levels", "Levels"), ("minigames", "MiniGames")];

    readonly List<(string Path, byte[] Bytes)> _files = [];

    public SingleFiles(string content, Report report)
    {
        foreach (var (from, to) in Folders)
        {
            string folder = Path.Combine(content, from);
            if (!Directory.Exists(folder)) continue;
            foreach (string file in Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            {
                try
                {
                    // Parsed only to find syntax errors, which throw before the file is added; the
                    // bytes are stored as they were written.
                    JToken.Parse(File.ReadAllText(file));
                    // Subfolders are dropped from the path: levels/a/1.json becomes Levels/1.json.
                    _files.Add(($"{to}/{Path.GetFileName(file)}", File.ReadAllBytes(file)));
                }
                catch (JsonReaderException failure)
                {
                    report.Add(file, failure.LineNumber, failure.Message);
                }
            }
        }
        CompileLevels(Path.Combine(content, "levels"), report);
    }

    public void Add(string path, byte[] bytes) => _files.Add((path, bytes));

    public List<FileEntry> Write(string output) => [.. _files.Select(file => Files.Write(output, file.Path, file.Bytes))];

    /// <summary>Compiles levels that are drawn as text.</summary>
    void CompileLevels(string folder, Report report)
    {
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.EnumerateFiles(folder, "*.level", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var (json, mistakes) = LevelText.Compile(File.ReadAllText(file));
            foreach (var (line, text) in mistakes) report.Add(file, line, text);
            // The result is added even if mistakes were found, because the report already holds
            // them.
            _files.Add(($"Levels/{Path.GetFileNameWithoutExtension(file)}.json", Encoding.UTF8.GetBytes(json)));
        }
    }
}
