namespace engine.tweens;

/// <summary>Settings that can be chained: <c>node.TweenScale(…).WithEase(Ease.OutBack).After(0.2f)</c>.</summary>
public static class TweenSettings
{
    public static T WithId<T>(this T tween, object id) where T : Tween
    {
        tween.Id = id;
        return tween;
    }

    public static T WithTarget<T>(this T tween, object target) where T : Tween
    {
        tween.Target = target;
        return tween;
    }

    /// <summary>Delays the start by some seconds. Start values are read then.</summary>
    public static T After<T>(this T tween, float seconds) where T : Tween
    {
        tween.SetDelay(seconds);
        return tween;
    }

    public static T Looped<T>(this T tween, int times = -1, bool yoYo = false) where T : Tween
    {
        tween.Loops = times;
        tween.YoYo = yoYo;
        return tween;
    }

    public static T AtSpeed<T>(this T tween, float timeScale) where T : Tween
    {
        tween.TimeScale = timeScale;
        return tween;
    }

    /// <summary>Keeps the tween after its end, so that it can be restarted or played backwards.</summary>
    public static T Kept<T>(this T tween) where T : Tween
    {
        tween.AutoKill = false;
        return tween;
    }

    public static T OnStart<T>(this T tween, Action call) where T : Tween
    {
        tween.Started += call;
        return tween;
    }

    public static T OnUpdate<T>(this T tween, Action call) where T : Tween
    {
        tween.Updated += call;
        return tween;
    }

    public static T OnComplete<T>(this T tween, Action call) where T : Tween
    {
        tween.Completed += call;
        return tween;
    }

    public static T OnKill<T>(this T tween, Action call) where T : Tween
    {
        tween.Killed += call;
        return tween;
    }

    public static T WithEase<T>(this T tween, Ease ease, float overshoot = Easing.Overshoot) where T : EasedTween
    {
        tween.Easing = t => tweens.Easing.Apply(ease, t, overshoot);
        return tween;
    }

    public static T WithEase<T>(this T tween, Curve curve) where T : EasedTween => tween.WithEase(curve.Evaluate);

    /// <param name="ease">Converts the share of the time to the share of the way.</param>
    public static T WithEase<T>(this T tween, Func<float, float> ease) where T : EasedTween
    {
        tween.Easing = ease;
        return tween;
    }
}
