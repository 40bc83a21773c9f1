using engine.content;
using engine.tasks;
using model.config;
using model.user;

namespace start;

/// <summary>
/// While the loading screen comes up, another thread reads the configuration and the state of a new player once in advance. Reading them
/// for the first time takes the runtime long, and whatever it prepares for that is there when the game comes to it.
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
            // What is wrong with the content is told by the game, which reads it all again.
        }
    }).Forget();
}
