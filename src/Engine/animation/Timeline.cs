/*
 * Finds the value or word of one animated property at a given time by picking the key in force
 * and, for numbers, easing from it towards the next.
 */
using System.Numerics;
using engine.tweens;

namespace engine.animation;

/// <summary>How one property of one part changes during an animation.</summary>
sealed class Timeline(string target, string property, Key[] keys, int line)
{
    public string Target { get; } = target;
    public string Property { get; } = property;
    public int Line { get; } = line;
    public IReadOnlyList<Key> Keys => keys;
    public float Length => keys[^1].Time;

    /// <summary>Whether its values are names, which cannot be blended.</summary>
    public bool HasWords => keys[0].Word != null;

    public string? GetWord(float time) => keys[GetKeyAt(time)].Word;

    public Vector4 GetValue(float time)
    {
        int index = GetKeyAt(time);
        ref readonly var key = ref keys[index];
        if (index == keys.Length - 1 || time <= key.Time || key.Ease is not { } ease) return key.Value;
        ref readonly var next = ref keys[index + 1];
        // With keys at 0.1 and 0.4, time 0.2 lies a third of the way.
        return Vector4.Lerp(key.Value, next.Value, Easing.Apply(ease, (time - key.Time) / (next.Time - key.Time)));
    }

    int GetKeyAt(float time)
    {
        // Scans from the end, so the last of several keys with equal times wins; a time before the
        // first key gives index 0.
        int index = keys.Length - 1;
        while (index > 0 && keys[index].Time > time) index--;
        return index;
    }
}
