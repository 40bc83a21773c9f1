using System.Numerics;

namespace engine.text;

/// <summary>A character or picture with its position in the label's own space.</summary>
/// <param name="Source">Its index in the original text.</param>
/// <param name="Pen">Its start on the base line.</param>
public readonly record struct TextCharacter(int Source, int Line, Vector2 Pen, float Advance, float Size)
{
    internal TextPiece Piece { get; init; }
}

/// <summary>A line of a laid out text, in the label's own space.</summary>
public readonly record struct TextLine(int First, int Count, float Left, float Right, float BaseLine, float Ascent, float Descent)
{
    public float Width => Right - Left;
    public float Top => BaseLine + Ascent;
    public float Height => Ascent + Descent;
}
