using engine;

namespace match3.view;

/// <summary>A call that may have to wait. Started anew, it forgets that it was waiting.</summary>
sealed class DelayedCall(Action call)
{
    double _due = double.PositiveInfinity;

    /// <summary>Without a delay it happens at once.</summary>
    public void Start(float delay)
    {
        Stop();
        if (delay > 0) _due = Engine.Current.Clock.Time + delay;
        else call();
    }

    public void Stop() => _due = double.PositiveInfinity;

    /// <summary>To be called every frame.</summary>
    public void Update(double time)
    {
        if (time < _due) return;
        Stop();
        call();
    }
}
