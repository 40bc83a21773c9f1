using System.Numerics;
using engine.scene;

namespace match3.view.animations;

/// <summary>The push of a nearby blast: the piece is thrown aside and pulled back to its cell.</summary>
sealed class ImpulseAnimation(Node body) : AnimationBase
{
    /// <summary>Seconds per step of the simulation, at any frame rate.</summary>
    const float StepTime = 1 / 60f;

    const float Damping = 0.7f, Pull = 0.1f, Rest = 0.0001f;

    Vector2 _speed;
    float _time;

    public void Play(Vector2 impulse)
    {
        _speed = impulse;
        _time = 0;
        IsRunning = true;
    }

    public override void Update(float seconds)
    {
        _time += seconds;
        for (; _time >= StepTime && IsRunning; _time -= StepTime)
        {
            if (_speed.LengthSquared() < Rest)
            {
                Kill();
                return;
            }
            var place = body.LocalPosition;
            _speed = Damping * (_speed - Pull * (place - _speed));
            body.LocalPosition = place + _speed;
        }
    }

    protected override void Finish() => body.LocalPosition = Vector2.Zero;
}
