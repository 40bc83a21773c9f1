using System.Numerics;

namespace engine.animation;

/// <summary>The current values of all channels. Animations write them, and parts are positioned by them.</summary>
sealed class Pose
{
    readonly AnimationSet _set;
    readonly Vector4[] _next;
    readonly string?[] _nextWords;

    /// <param name="rest">Every channel's value while nothing plays.</param>
    public Pose(AnimationSet set, Vector4[] rest)
    {
        _set = set;
        Rest = rest;
        Values = [.. rest];
        Words = new string?[rest.Length];
        _next = new Vector4[rest.Length];
        _nextWords = new string?[rest.Length];
    }

    public Vector4[] Rest { get; }
    public Vector4[] Values { get; }

    /// <summary>For channels whose values are names; null to use the part's own.</summary>
    public string?[] Words { get; }

    public void Reset()
    {
        Rest.CopyTo(Values, 0);
        Array.Clear(Words);
    }

    /// <summary>Moves the channels of a clip towards their values at the given time.</summary>
    public void Apply(AnimationClip clip, float time, float weight)
    {
        int[] channels = _set.GetChannels(clip);
        foreach (int channel in channels)
        {
            _next[channel] = Rest[channel];
            _nextWords[channel] = null;
        }
        for (int i = 0; i < channels.Length; i++)
        {
            var placed = clip.Timelines[i];
            if (placed.GetTime(time) is not { } inner) continue;
            int channel = channels[i];
            if (placed.Timeline.HasWords) _nextWords[channel] = placed.Timeline.GetWord(inner);
            else _next[channel] = _set.Channels[channel].Combine(_next[channel], placed.Timeline.GetValue(inner));
        }
        foreach (int channel in channels) Lead(channel, _next[channel], _nextWords[channel], weight);
    }

    /// <summary>Moves one channel towards a value. A name is replaced half-way.</summary>
    public void Lead(int channel, Vector4 value, string? word, float weight)
    {
        Values[channel] = weight >= 1 ? value : Vector4.Lerp(Values[channel], value, weight);
        if (weight >= 0.5f) Words[channel] = word;
    }
}
