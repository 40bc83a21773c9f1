using System.Numerics;

namespace engine.tweens;

/// <summary>Tweens for any value that can be read and set.</summary>
public static class To
{
    public static ValueTween<float> Value(Func<float> get, Action<float> set, float end, float duration, object? target = null) =>
        new(get, set, end, duration, float.Lerp, target);

    public static ValueTween<Vector2> Value(Func<Vector2> get, Action<Vector2> set, Vector2 end, float duration, object? target = null) =>
        new(get, set, end, duration, Vector2.Lerp, target);

    /// <summary>Counts through whole numbers, as for a rolling counter.</summary>
    public static ValueTween<long> Value(Func<long> get, Action<long> set, long end, float duration, object? target = null) =>
        new(get, set, end, duration, static (from, to, t) => from + (long)Math.Round((to - from) * (double)t), target);

    /// <summary>Runs a callback after some seconds of game time.</summary>
    public static Sequence Call(float delay, Action call) => new Sequence().After(delay).AppendCall(call);
}
