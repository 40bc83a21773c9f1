namespace match3.view.animations;

/// <summary>An animation with a known length.</summary>
abstract class TimedAnimation : AnimationBase
{
    float _time;

    protected float Duration { get; private set; }

    protected void Start(float duration, float delay = 0)
    {
        IsRunning = true;
        Duration = duration;
        _time = -delay;
    }

    public override void Update(float seconds)
    {
        _time += seconds;
        if (_time >= Duration) Kill();
        else if (_time > 0) Show(_time / Duration);
    }

    /// <param name="t">Progress from 0 to 1.</param>
    protected abstract void Show(float t);

    /// <summary>Swings there and back this many times within the length. Returns 0 at the end.</summary>
    protected static float Pulse(float time, float length, int pulses)
    {
        float round = time / length * pulses;
        if (round < 0 || round >= pulses) return 0;
        return 1 - MathF.Abs(2 * (round % 1) - 1);
    }
}
