namespace engine.tweens;

/// <summary>How the speed of a movement changes. <see cref="OutQuad"/> is the default everywhere.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Easing
{
    /// <summary>Makes a "back" ease overshoot by a tenth.</summary>
    public const float Overshoot = 1.70158f;

    /// <summary>Returns the progress for a share of the time from 0 to 1.</summary>
    public static float Apply(Ease ease, float t, float overshoot = Overshoot)
    {
        if (ease == Ease.Linear) return t;
        // The members come in groups of three: in, out and in-out of the same curve.
        int kind = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(kind, t, overshoot),
            1 => 1 - In(kind, 1 - t, overshoot),
            _ => InOut(kind, t, overshoot),
        };
    }

    static float InOut(int kind, float t, float overshoot)
    {
        // Half the distance needs a larger value for the same overshoot.
        if (kind == 7) overshoot *= 1.525f;
        return t < 0.5f ? In(kind, 2 * t, overshoot) / 2 : 1 - In(kind, 2 - 2 * t, overshoot) / 2;
    }

    static float In(int kind, float t, float overshoot) => kind switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t)),
        7 => t * t * ((overshoot + 1) * t - overshoot),
        8 => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        _ => 1 - Bounce(1 - t),
    };

    static float Bounce(float t)
    {
        const float strength = 7.5625f;
        return t switch
        {
            < 1 / 2.75f => strength * t * t,
            < 2 / 2.75f => strength * (t -= 1.5f / 2.75f) * t + 0.75f,
            < 2.5f / 2.75f => strength * (t -= 2.25f / 2.75f) * t + 0.9375f,
            _ => strength * (t -= 2.625f / 2.75f) * t + 0.984375f,
        };
    }
}
