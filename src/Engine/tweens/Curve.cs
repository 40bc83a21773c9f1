namespace engine.tweens;

/// <summary>A curve through keys. It is level before the first and after the last key.</summary>
public sealed class Curve(params Curve.Key[] keys)
{
    /// <param name="Value">The curve's value there.</param>
    /// <param name="In">Slope before the key.</param>
    /// <param name="Out">Slope after the key.</param>
    public readonly record struct Key(float Time, float Value, float In = 0, float Out = 0);

    public static Curve Linear { get; } = new(new Key(0, 0, 1, 1), new Key(1, 1, 1, 1));

    public IReadOnlyList<Key> Keys => keys;

    public float Evaluate(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
            if (time < keys[i].Time) return Between(keys[i - 1], keys[i], time);
        return keys[^1].Value;
    }

    static float Between(Key from, Key to, float time)
    {
        float span = to.Time - from.Time, t = (time - from.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * span * from.Out
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * span * to.In;
    }
}
