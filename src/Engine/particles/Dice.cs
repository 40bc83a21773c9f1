namespace engine.particles;

/// <summary>A fast random number generator; the same seed gives the same numbers.</summary>
struct Dice(int seed)
{
    uint _state = (uint)seed * 2654435769 | 1;

    /// <summary>From 0 up to 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) * (1f / (1 << 24));
    }

    public float Next(in FloatRange range) => range.Min == range.Max ? range.Min : range.At(Next());
}
