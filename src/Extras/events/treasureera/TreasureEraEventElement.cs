namespace events.treasureera;

/// <summary>A buried object that covers a rectangle of cells.</summary>
/// <param name="X">First column.</param>
/// <param name="Y">First row, from the top.</param>
public readonly record struct TreasureEraEventElement(int X, int Y, int Width, int Height);
