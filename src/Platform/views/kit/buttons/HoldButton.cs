using engine;
using engine.input;
using engine.scene;

namespace views.kit.buttons;

/// <summary>A button that must be held for some time.</summary>
public sealed class HoldButton : Component, IPointerDown, IPointerUp
{
    [Bound] float _secondsToHold = 0.5f;
    bool _isHeld, _isComplete;

    /// <summary>Raised once per press when it has been held long enough.</summary>
    public event Action? OnHoldComplete;

    /// <summary>Raised if it is released too early.</summary>
    public event Action? OnHoldBreak;

    /// <summary>Raised by every release, before <see cref="OnHoldBreak"/>.</summary>
    public event Action? OnHoldStop;

    /// <summary>Progress of the hold, from 0 to 1.</summary>
    public float Progress { get; private set; }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button == 0) Press();
    }

    public void OnPointerUp(PointerEvent pointer) => Release();

    /// <summary>Starts a hold from code.</summary>
    public void Press() => _isHeld = true;

    public void Release()
    {
        if (!_isHeld) return;
        bool isBroken = !_isComplete;
        ResetProgress();
        OnHoldStop.Tell();
        if (isBroken) OnHoldBreak.Tell();
    }

    public void ResetProgress()
    {
        _isHeld = _isComplete = false;
        Progress = 0;
    }

    protected override void OnDisable() => ResetProgress();

    protected override void OnUpdate()
    {
        if (!_isHeld || _isComplete) return;
        // Half of the time is enough, because players rarely hold a button as long as they are asked to.
        Progress = Math.Min(1, Progress + 2 * Engine.Current.Clock.Delta / _secondsToHold);
        if (Progress < 1) return;
        _isComplete = true;
        OnHoldComplete.Tell();
    }
}
