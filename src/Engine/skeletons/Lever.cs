namespace engine.skeletons;

/// <summary>The property of a character that an animation's channel changes.</summary>
enum LeverKind { Position, Angle, Scale, Picture, Color, Alpha, Order, None }

/// <param name="Kind">Which property of the part changes.</param>
/// <param name="Index">Index of the bone; for pictures and the kinds after them, of the slot.</param>
readonly record struct Lever(LeverKind Kind, int Index)
{
    /// <summary>For animated parts that this character does not have.</summary>
    public static Lever None { get; } = new(LeverKind.None, 0);
}
