namespace engine.audio;

/// <summary>Sounds of one kind, which are unloaded together. Usable from any thread.</summary>
public sealed class SoundBank(string name, IEnumerable<AudioClip> clips)
{
    readonly Dictionary<string, AudioClip> _clips = clips.ToDictionary(static clip => clip.Name);

    public string Name => name;

    public AudioClip? Find(string clip) => _clips.GetValueOrDefault(clip);

    public void Unload()
    {
        foreach (var clip in _clips.Values) clip.Unload();
    }
}
