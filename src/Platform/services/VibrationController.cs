using System.Collections;
using core;
using engine;
using engine.tasks;
using match3.model;

namespace services;

/// <summary>Short vibrations, and longer ones for some machines of the board. Requests during a vibration are ignored.</summary>
public sealed class VibrationController(IVibrator vibrator) : IGlobalUpdatable
{
    const float PulseDuration = 0.035f;

    Routine? _buzz;
    bool _isPulsing;
    float _pulseTime;

    /// <summary>Whether the player has switched vibration on.</summary>
    public bool IsEnabled { get; set; } = true;

    public bool HasVibrator => vibrator.HasVibrator;

    public bool CanVibrate => HasVibrator && IsEnabled;

    /// <summary>A short vibration for a touch or a filled bar.</summary>
    public static void Pulse() => BaseController.SystemController?.ExternalController?.VibrationController.VibrateEffect();

    public void VibrateEffect()
    {
        if (_isPulsing || _buzz != null) return;
        _isPulsing = true;
        _pulseTime = 0;
        Vibrate((long)(PulseDuration * 1000));
    }

    public void StartCycleVibration()
    {
        StopCycleVibration();
        _buzz = CoroutineHelper.Instance.Run(Buzz());
    }

    public void StopCycleVibration()
    {
        _buzz?.Stop();
        _buzz = null;
        _isPulsing = false;
    }

    public void GlobalUpdate()
    {
        if (!_isPulsing) return;
        _pulseTime += Engine.Current.Clock.Delta;
        _isPulsing = _pulseTime <= PulseDuration;
    }

    IEnumerator Buzz()
    {
        while (true)
        {
            Vibrate(GameFieldConfig.CycledVibrationDuration);
            yield return new Pause(GameFieldConfig.CycledVibrationCooldown);
        }
    }

    void Vibrate(long milliseconds)
    {
        if (CanVibrate) vibrator.Vibrate(milliseconds);
    }
}
