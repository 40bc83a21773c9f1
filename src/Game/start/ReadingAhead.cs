using engine.content;
using engine.tasks;
using model.config;
using model.user;

namespace start;

/// <summary>
/// Reads the configuration and the state of a new player in advance on another thread, while the loading screen appears. The first read is slow
/// because of the runtime, and this prepares it for the real one.
/// </summary>
static class ReadingAhead
{
    public static void Begin() => Task.Run(() =>
    {
        try
        {
            var file = GroupFile.Read(File.ReadAllBytes(Path.Combine(BuiltContent.Folder, nameof(ResourceGroup.configs), GroupEntry.MainFile)));
            foreach (var (name, bytes) in file.Records)
                if (ConfigAsset.Find(name) is { } asset) RecordCodec.Read(asset.RecordType, bytes);
            foreach (var (name, text) in file.Texts)
                if (name == "state.json") RecordJson.Write(RecordJson.Read<UserData>(text));
        }
        catch (Exception)
        {
            // The game reads everything again, and reports errors then.
        }
    }).Forget();
}
