namespace match3.view.animations;

/// <summary>An animation of a length known when it starts.</summary>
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

    /// <param name="t">The share of the time that has passed.</param>
    protected abstract void Show(float t);

    /// <summary>Goes there and back, so many times in so many seconds; 0 when it is over.</summary>
    protected static float Pulse(float time, float length, int pulses)
    {
        float round = time / length * pulses;
        if (round < 0 || round >= pulses) return 0;
        return 1 - MathF.Abs(2 * (round % 1) - 1);
    }
}
