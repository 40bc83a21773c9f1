namespace engine.animation;

/// <summary>All animations of one character or view, with everything that they move.</summary>
public sealed class AnimationSet
{
    readonly Dictionary<string, AnimationClip> _byName = [];
    readonly Dictionary<AnimationClip, int[]> _channels = [];

    internal AnimationSet(IReadOnlyList<AnimationClip> clips)
    {
        Clips = clips;
        var channels = new List<Channel>();
        foreach (var clip in clips)
        {
            _byName.TryAdd(clip.Name, clip);
            _channels.Add(clip, clip.Timelines.Select(placed => GetIndex(channels, placed.Timeline)).ToArray());
        }
        Channels = channels;
    }

    internal static AnimationSet Empty { get; } = new([]);

    /// <summary>In the order of the file.</summary>
    public IReadOnlyList<AnimationClip> Clips { get; }

    internal IReadOnlyList<Channel> Channels { get; }

    /// <summary>Returns null for an unknown name.</summary>
    public AnimationClip? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>For each of the clip's timelines, the channel it writes to.</summary>
    internal int[] GetChannels(AnimationClip clip) => _channels.GetValueOrDefault(clip, []);

    static int GetIndex(List<Channel> channels, Timeline timeline)
    {
        int index = channels.FindIndex(channel => channel.Target == timeline.Target && channel.Property == timeline.Property);
        if (index >= 0) return index;
        channels.Add(new Channel(timeline.Target, timeline.Property, timeline.Line));
        return channels.Count - 1;
    }
}
