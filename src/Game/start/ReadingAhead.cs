using core;
using engine;
using engine.content;
using engine.tasks;
using model.config;
using model.user;
using server;

namespace start;

/// <summary>
/// Reads the first view, the configuration and the player's state in advance on another thread, while the window opens. The first read is slow because
/// of the runtime, and this prepares it for the real one.
/// </summary>
public static class ReadingAhead
{
    /// <param name="dataFolder">The folder with the player's state.</param>
    public static void Begin(string dataFolder) => TaskFacade.Run(() =>
    {
        // One by one, because more threads would delay the window.
        Try(ReadView);
        Try(ReadConfiguration);
        Try(() => ReadPlayer(Path.Combine(dataFolder, StateFile.FileName)));
    }).Forget();

    static void Try(Action read)
    {
        try
        {
            read();
        }
        catch (Exception)
        {
            // The game reads everything again, and reports errors then.
        }
    }

    static void ReadView()
    {
        using var engine = new Engine();
        new BuiltContent("content").Templates.Find("Loader")?.Clone(null);
    }

    static void ReadConfiguration()
    {
        foreach (var (name, bytes) in ReadFile().Records)
            if (ConfigAsset.Find(name) is { } asset) RecordCodec.Read(asset.RecordType, bytes);
    }

    static void ReadPlayer(string file)
    {
        string state = File.Exists(file) ? File.ReadAllText(file) : ReadFile().Texts.Find(static text => text.Name == "state.json").Text;
        RecordJson.Write(RecordJson.Read<UserData>(state));
    }

    static GroupFile ReadFile() =>
        GroupFile.Read(File.ReadAllBytes(Path.Combine(BuiltContent.Folder, nameof(ResourceGroup.configs), GroupEntry.MainFile)));
}
