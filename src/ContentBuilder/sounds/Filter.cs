namespace builder.sounds;

enum FilterKind { Low, Band, High }

/// <summary>Passes the frequencies below, around or above a value, which may change during the sound.</summary>
struct Filter(FilterKind kind, float sharpness)
{
    float _first, _second, _g, _a;

    public void Tune(float frequency)
    {
        _g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 10, 19000) / Recording.Rate);
        _a = 1 / (1 + _g * (_g + 1 / sharpness));
    }

    public float Next(float input)
    {
        float k = 1 / sharpness;
        float high = (input - (k + _g) * _first - _second) * _a;
        float band = _g * high + _first, low = _g * band + _second;
        _first = _g * high + band;
        _second = _g * band + low;
        return kind switch { FilterKind.Low => low, FilterKind.High => high, _ => band * k };
    }
}
