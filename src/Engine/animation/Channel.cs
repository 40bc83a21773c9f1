using System.Numerics;

namespace engine.animation;

/// <summary>How an animated value is combined with the value that the part has at rest.</summary>
enum Effect { Add, Multiply, Replace }

/// <summary>One animated property of one part.</summary>
/// <param name="Target">The part's name.</param>
/// <param name="Property">The property that changes.</param>
/// <param name="Line">The first line that mentions it, for error messages.</param>
sealed record Channel(string Target, string Property, int Line)
{
    /// <summary>Positions are relative to the position at rest, so that parts can be moved without spoiling their animations.</summary>
    public Effect Effect { get; } = Property switch
    {
        "pos" or "angle" => Effect.Add,
        "scale" => Effect.Multiply,
        _ => Effect.Replace,
    };

    /// <summary>The value that changes nothing; null if that depends on the part.</summary>
    public Vector4? Neutral => Effect switch { Effect.Add => Vector4.Zero, Effect.Multiply => Vector4.One, _ => null };

    public Vector4 Combine(Vector4 one, Vector4 other) => Effect switch
    {
        Effect.Add => one + other,
        Effect.Multiply => one * other,
        _ => other,
    };
}
