
namespace engine;

/// <summary>A range of values from which effects choose one at random.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public FloatRange(float value) : this(value, value) { }

    public static implicit operator FloatRange(float value) => new(value);

    /// <summary>The value at a share (0 to 1) of the way from <c>Min</c> to <c>Max</c>.</summary>
    public float At(float share) => Min + (Max - Min) * share;
}
