using System.Collections;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using model.config;
using sound;

namespace views.kit.flights;

/// <summary>Spins during the flight, leaves a trail, and makes a sound when it arrives.</summary>
public sealed class FlyingObject : BaseFlyingObject
{
    const float PopScale = 1.3f, TurnTime = 0.5f, TrailFadeTime = 0.3f;

    /// <summary>The picture. The trail does not spin with it.</summary>
    [Bound] Node _icon;

    [Bound] Trail _particles;

    /// <summary>Seconds for which the trail stays after the arrival.</summary>
    [Bound] float _particlesDisableTimeout = 0.1f;

    protected override void Init()
    {
        Node.Scale = Vector2.Zero;
        _particles.Enabled = false;
        _icon.TweenAngle(_icon.Angle - 360, TurnTime).WithEase(Ease.Linear).Looped();
    }

    protected override void AtStartFly()
    {
        base.AtStartFly();
        _particles.Enabled = true;
    }

    protected override void AfterFly()
    {
        base.AfterFly();
        SoundManager.Play(AudioClipType.GoalScore);
        Run(FadeTrail());
    }

    protected override void CustomizeTimings(Sequence flight, float defaultTimeScale)
    {
        flight.TimeScale = defaultTimeScale;
        ChangeSpeed(flight, at: 0.3f, defaultTimeScale * 2.5f, duration: 1);
        flight.Insert(0, Node.TweenScale(PopScale, 0.3f).WithEase(Ease.OutBack)).Insert(1.1, Node.TweenScale(0, 0.4f));
    }

    IEnumerator FadeTrail()
    {
        yield return new Pause(_particlesDisableTimeout);
        _particles.TweenAlpha(0, TrailFadeTime);
    }
}
