namespace engine.skeletons;

/// <summary>What an animation's channel moves in a character.</summary>
enum LeverKind { Position, Angle, Scale, Picture, Color, Alpha, Order, None }

/// <param name="Kind">Which property of the part changes.</param>
/// <param name="Index">Of the bone; for pictures and all after them, of the slot.</param>
readonly record struct Lever(LeverKind Kind, int Index)
{
    /// <summary>For movements of parts that this character lacks.</summary>
    public static Lever None { get; } = new(LeverKind.None, 0);
}
