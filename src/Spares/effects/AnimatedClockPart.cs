using engine.scene;

namespace spares.effects;

/// <summary>A hand of a clock.</summary>
public sealed class AnimatedClockPart
{
    [Bound] Node _hand;

    /// <summary>Degrees per second, clockwise.</summary>
    [Bound] float _speed;

    /// <summary>Degrees between two ticks; 0 for a smooth movement.</summary>
    [Bound] float _step;

    float _due;

    public void Turn(float seconds)
    {
        _due += _speed * seconds;
        float turn = _step > 0 ? MathF.Floor(_due / _step) * _step : _due;
        _due -= turn;
        _hand.Angle -= turn;
    }
}
