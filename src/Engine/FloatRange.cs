
namespace engine;

/// <summary>Any value between two ends: what effects choose from.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public FloatRange(float value) : this(value, value) { }

    public static implicit operator FloatRange(float value) => new(value);

    /// <summary>The value at a share of the way from one end to the other.</summary>
    public float At(float share) => Min + (Max - Min) * share;
}
