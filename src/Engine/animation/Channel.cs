using System.Numerics;

namespace engine.animation;

/// <summary>How an animation's value acts on the one that a part has at rest.</summary>
enum Effect { Add, Multiply, Replace }

/// <summary>One property of one part that animations move.</summary>
/// <param name="Target">The part's name.</param>
/// <param name="Property">What of it changes.</param>
/// <param name="Line">Where it is first written, for messages.</param>
sealed record Channel(string Target, string Property, int Line)
{
    /// <summary>Places are written as seen from the place at rest, so that moving a part spoils none of its animations.</summary>
    public Effect Effect { get; } = Property switch
    {
        "pos" or "angle" => Effect.Add,
        "scale" => Effect.Multiply,
        _ => Effect.Replace,
    };

    /// <summary>The value without any effect; null if that depends on the part.</summary>
    public Vector4? Neutral => Effect switch { Effect.Add => Vector4.Zero, Effect.Multiply => Vector4.One, _ => null };

    public Vector4 Combine(Vector4 one, Vector4 other) => Effect switch
    {
        Effect.Add => one + other,
        Effect.Multiply => one * other,
        _ => other,
    };
}
