using engine.scene;

namespace engine.tweens;

/// <summary>
/// A change over time. It plays on its own, unless it is added to a <see cref="Sequence"/>. It ends when its time is over, when it is killed, or
/// silently when its target is destroyed.
/// </summary>
public abstract class Tween
{
    readonly Tweens _owner = Engine.Current.Tweens;
    TaskCompletionSource? _done;
    double _delayLeft, _time;
    int _loop;

    protected Tween() => _owner.Add(this);

    /// <summary>Length of one loop in seconds.</summary>
    public abstract double LoopDuration { get; }

    /// <summary>Length of all loops without the delay; infinite for endless loops.</summary>
    public double Duration => LoopDuration == 0 ? 0 : Loops < 0 ? double.PositiveInfinity : LoopDuration * Loops;

    /// <summary>Seconds played, including previous loops.</summary>
    public double Elapsed => _loop * LoopDuration + _time;

    /// <summary>The object that the tween changes. The tween ends when it is destroyed.</summary>
    public object? Target { get; set; }

    /// <summary>Any value by which the tween can be found.</summary>
    public object? Id { get; set; }

    public float Delay { get; internal set; }

    /// <summary>Number of loops; negative for endless ones.</summary>
    public int Loops { get; internal set; } = 1;

    /// <summary>Whether every second loop plays backwards.</summary>
    public bool YoYo { get; internal set; }

    public float TimeScale { get; set; } = 1;
    public bool Unscaled { get; internal set; }

    /// <summary>Whether the tween is removed when it completes. Otherwise it can be played again.</summary>
    public bool AutoKill { get; internal set; } = true;

    /// <summary>Whether the tween has not been killed.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsPlaying { get; private set; } = true;
    public bool IsBackwards { get; private set; }
    public bool IsComplete { get; private set; }

    /// <summary>Raised when it first begins to change something, after the delay.</summary>
    public event Action? Started;

    public event Action? Updated;

    /// <summary>Raised whenever it reaches its end.</summary>
    public event Action? Completed;

    /// <summary>Raised once when the tween is removed, complete or not.</summary>
    public event Action? Killed;

    internal bool HasStarted { get; private set; }
    internal bool IsNested { get; private set; }

    /// <summary>Completes when the tween completes or is killed.</summary>
    public Task Done
    {
        get
        {
            if (!IsActive || IsComplete) return Task.CompletedTask;
            return (_done ??= new TaskCompletionSource()).Task;
        }
    }

    /// <summary>Moves the content to a time within one loop, between 0 and <see cref="LoopDuration"/>.</summary>
    protected abstract void Travel(double to, bool withCallbacks);

    /// <summary>Called once, when the tween begins to play.</summary>
    protected virtual void Begin() { }

    /// <summary>Called once, when the tween is removed.</summary>
    protected virtual void Leave() { }

    public void Pause() => IsPlaying = false;
    public void Play() => IsPlaying = true;

    public void PlayForwards()
    {
        IsBackwards = false;
        IsPlaying = true;
    }

    public void PlayBackwards()
    {
        IsBackwards = true;
        IsPlaying = true;
        IsComplete = false;
    }

    /// <summary>Returns to the start values and stops.</summary>
    public void Rewind(bool withDelay = true)
    {
        if (HasStarted) Move(double.NegativeInfinity, withCallbacks: false);
        _delayLeft = withDelay ? Delay : 0;
        IsPlaying = false;
        IsComplete = false;
    }

    public void Restart(bool withDelay = true)
    {
        Rewind(withDelay);
        PlayForwards();
    }

    /// <summary>Jumps to the end and runs the remaining callbacks in order.</summary>
    public void Complete(bool withCallbacks = true)
    {
        if (!IsActive || IsComplete) return;
        IsComplete = true;
        if (Loops < 0) Loops = _loop + 1;
        Move(double.PositiveInfinity, withCallbacks);
        End(withCallbacks);
    }

    /// <summary>Ends the tween at its current state, or completes it first.</summary>
    public void Kill(bool complete = false)
    {
        if (!IsActive) return;
        if (complete) Complete();
        if (!IsActive) return;
        IsActive = false;
        IsPlaying = false;
        _owner.Remove(this);
        Leave();
        _done?.TrySetResult();
        Killed?.Invoke();
    }

    internal void SetDelay(float seconds) => _delayLeft = Delay = seconds;

    /// <summary>Hands the tween over to a sequence, which plays it from now on.</summary>
    internal void Nest()
    {
        if (IsNested) throw new InvalidOperationException("A tween belongs to one sequence only");
        IsNested = true;
        if (Loops < 0) Loops = 1;
        _owner.Remove(this);
    }

    /// <summary>Advances a tween that plays on its own.</summary>
    internal void Step(double seconds)
    {
        if (TargetIsGone)
        {
            Completed = null;
            Killed = null;
            Kill();
            return;
        }
        if (!IsPlaying) return;
        seconds *= TimeScale;
        if (IsBackwards)
        {
            Move(-seconds, withCallbacks: true);
            if (Elapsed <= 0) IsPlaying = false;
            return;
        }
        if (_delayLeft > 0)
        {
            _delayLeft -= seconds;
            if (_delayLeft > 0) return;
            seconds = -_delayLeft;
            _delayLeft = 0;
        }
        Move(seconds, withCallbacks: true);
        if (!IsActive || IsComplete || Elapsed < Duration) return;
        IsComplete = true;
        End(withCallbacks: true);
    }

    /// <summary>Moves a tween inside a sequence to a time of its own.</summary>
    internal void MoveTo(double time, bool withCallbacks)
    {
        if (!IsActive || TargetIsGone || !HasStarted && time <= 0 && Duration > 0) return;
        bool wasComplete = IsComplete;
        IsComplete = time >= Duration;
        Move(IsComplete ? double.PositiveInfinity : time <= 0 ? double.NegativeInfinity : time - Elapsed, withCallbacks);
        if (!IsComplete || wasComplete || !withCallbacks) return;
        Completed?.Invoke();
        _done?.TrySetResult();
    }

    bool TargetIsGone => Target is Node { Exists: false } or Component { Exists: false };

    void End(bool withCallbacks)
    {
        IsPlaying = false;
        if (withCallbacks) Completed?.Invoke();
        // The callback may have restarted it.
        if (!IsComplete) return;
        if (AutoKill) Kill();
        else
        {
            _done?.TrySetResult();
            _done = null;
        }
    }

    void Move(double seconds, bool withCallbacks)
    {
        if (!HasStarted)
        {
            HasStarted = true;
            Begin();
            if (withCallbacks) Started?.Invoke();
        }
        if (LoopDuration == 0) Travel(0, withCallbacks);
        else if (seconds >= 0) MoveForwards(seconds, withCallbacks);
        else MoveBackwards(-seconds, withCallbacks);
        if (withCallbacks) Updated?.Invoke();
    }

    void MoveForwards(double seconds, bool withCallbacks)
    {
        double duration = LoopDuration;
        while (seconds > 0 && IsActive)
        {
            if (_time >= duration)
            {
                if (Loops >= 0 && _loop + 1 >= Loops) return;
                _loop++;
                _time = 0;
                if (!YoYo) Travel(0, withCallbacks: false);
            }
            double step = Math.Min(seconds, duration - _time);
            _time = step == seconds ? _time + step : duration;
            seconds -= step;
            Travel(Mirrored(_time, duration), withCallbacks);
        }
    }

    void MoveBackwards(double seconds, bool withCallbacks)
    {
        double duration = LoopDuration;
        while (seconds > 0 && IsActive)
        {
            if (_time <= 0)
            {
                if (_loop == 0) return;
                _loop--;
                _time = duration;
                if (!YoYo) Travel(duration, withCallbacks: false);
            }
            double step = Math.Min(seconds, _time);
            _time = step == seconds ? _time - step : 0;
            seconds -= step;
            Travel(Mirrored(_time, duration), withCallbacks);
        }
    }

    double Mirrored(double time, double duration) => YoYo && (_loop & 1) == 1 ? duration - time : time;
}
