namespace builder.sounds;

enum FilterKind { Low, Band, High }

/// <summary>Lets through what lies below, around or above a frequency, which may move while it sounds.</summary>
struct Filter(FilterKind kind, float sharpness)
{
    float _first, _second;

    public float Next(float input, float frequency)
    {
        float g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 10, 19000) / Recording.Rate), k = 1 / sharpness;
        float a = 1 / (1 + g * (g + k));
        float high = (input - (k + g) * _first - _second) * a;
        float band = g * high + _first, low = g * band + _second;
        _first = g * high + band;
        _second = g * band + low;
        return kind switch { FilterKind.Low => low, FilterKind.High => high, _ => band * k };
    }
}
