using System.Numerics;

namespace engine.animation;

/// <summary>The last picture of a track, from which the next animation blends in.</summary>
sealed class Snapshot(AnimationSet set)
{
    readonly Vector4[] _values = new Vector4[set.Channels.Count];
    readonly string?[] _words = new string?[set.Channels.Count];
    readonly bool[] _isMoved = new bool[set.Channels.Count];

    /// <summary>Whether the track showed nothing.</summary>
    public bool IsEmpty { get; private set; } = true;

    public void Forget() => IsEmpty = true;

    /// <param name="pose">The values of this track's parts.</param>
    /// <param name="clip">The clip that plays on it.</param>
    /// <param name="from">The snapshot from which that clip is currently blending in.</param>
    public void Take(Pose pose, AnimationClip? clip, Snapshot? from)
    {
        IsEmpty = clip == null && from == null;
        if (IsEmpty) return;
        pose.Values.CopyTo(_values, 0);
        pose.Words.CopyTo(_words, 0);
        if (from == null) Array.Clear(_isMoved);
        else from._isMoved.CopyTo(_isMoved, 0);
        if (clip != null)
            foreach (int channel in set.GetChannels(clip)) _isMoved[channel] = true;
    }

    /// <summary>Mixes this snapshot into the pose; the further the transition is, the less.</summary>
    public void Blend(Pose pose, float done, AnimationClip? clip)
    {
        if (clip != null)
            foreach (int channel in set.GetChannels(clip)) _isMoved[channel] = true;
        for (int i = 0; i < _isMoved.Length; i++)
            if (_isMoved[i]) pose.Lead(i, _values[i], _words[i], 1 - done);
    }
}
