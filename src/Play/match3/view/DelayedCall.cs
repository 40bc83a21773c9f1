using engine;

namespace match3.view;

/// <summary>A call that can be delayed. Starting it again replaces a waiting call.</summary>
sealed class DelayedCall(Action call)
{
    double _due = double.PositiveInfinity;

    /// <summary>Without a delay, calls at once.</summary>
    public void Start(float delay)
    {
        Stop();
        if (delay > 0) _due = Engine.Current.Clock.Time + delay;
        else call();
    }

    public void Stop() => _due = double.PositiveInfinity;

    /// <summary>Must be called in every frame.</summary>
    public void Update(double time)
    {
        if (time < _due) return;
        Stop();
        call();
    }
}
