using System.IO.Compression;
using System.IO.Hashing;
using System.Text;
using engine;
using engine.content;
using model.config;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace builder;

/// <summary>Prepares what the game's servers offer to existing players.</summary>
/// <param name="built">The output of the content build.</param>
/// <param name="servers">The folder that the servers use.</param>
public sealed class Offer(string built, string servers)
{
    readonly string _files = Path.Combine(servers, "files"), _project = Path.Combine(servers, "files", "projects", "quillmere");
    readonly string _version = $"{Application.GetVersionNumber(new Application().Version)}";

    /// <summary>Writes the newest texts and downloadable packs.</summary>
    public void WriteContent()
    {
        var configs = ReadConfigs();
        string languages = configs.Texts.Single(static text => text.Name == "languages").Text;
        foreach (var language in JsonConvert.DeserializeObject<LanguageData[]>(languages)!)
            Files.Write(_files, $"languages/{language.Code}.bytes", configs.Records.Single(record => record.Name == language.Code).Bytes);
        string host = built + RemoteContent.HostEnding, packs = Path.Combine(_project, "expansions", "android", _version);
        foreach (string path in CatalogueFile.Read(host).Files.Select(static file => file.Path).Append(CatalogueFile.Name))
            Files.Write(packs, path, File.ReadAllBytes(Path.Combine(host, path)));
    }

    /// <summary>Writes an update. It replaces the previous one, so it must contain every difference from the released game.</summary>
    /// <param name="names">Records such as <c>daily_bonus</c>, other documents such as <c>state</c>, and levels such as <c>12</c>.</param>
    /// <returns>The version number that players now get.</returns>
    /// <exception cref="KeyNotFoundException">The message names what does not exist.</exception>
    public int WriteUpdate(IReadOnlyList<string> names)
    {
        string folder = Directory.CreateDirectory(Path.Combine(_project, "softupdates", "android", _version)).FullName;
        string manifest = Path.Combine(folder, "update.json");
        int version = (File.Exists(manifest) ? (int?)JObject.Parse(File.ReadAllText(manifest))["version"] ?? 0 : 0) + 1;
        byte[] archive = Pack(names);
        Files.Write(Path.Combine(folder, $"{version}.zip"), archive);
        Files.Write(manifest,
            Encoding.UTF8.GetBytes(new JObject { ["version"] = version, ["needValidate"] = false, ["crc"] = $"{Crc32.HashToUInt32(archive):x8}" }.ToString()));
        return version;
    }

    byte[] Pack(IReadOnlyList<string> names)
    {
        var configs = ReadConfigs();
        var stream = new MemoryStream();
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true))
            foreach (string name in names)
            {
                var (file, bytes) = Find(configs, name);
                using var entry = archive.CreateEntry(file).Open();
                entry.Write(bytes);
            }
        return stream.ToArray();
    }

    (string File, byte[] Bytes) Find(GroupFile configs, string name)
    {
        string record = name + ConfigAsset.Ending, level = Path.Combine(built, "Levels", name + ".json");
        if (configs.Records.Find(one => one.Name == record) is { Bytes: { } bytes }) return (record + ".bytes", bytes);
        if (configs.Texts.Find(one => one.Name == name) is { Text: { } text }) return (name + ".json", Encoding.UTF8.GetBytes(text));
        return File.Exists(level)
            ? (name + ".json", File.ReadAllBytes(level))
            : throw new KeyNotFoundException($"There is no record, document or level '{name}'");
    }

    GroupFile ReadConfigs() => GroupFile.Read(File.ReadAllBytes(Path.Combine(built, nameof(ResourceGroup.configs), GroupEntry.MainFile)));
}
