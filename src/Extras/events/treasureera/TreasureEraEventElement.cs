namespace events.treasureera;

/// <summary>Something buried: a rectangle of cells.</summary>
/// <param name="X">The column of its first cell.</param>
/// <param name="Y">The row, counted from the top.</param>
public readonly record struct TreasureEraEventElement(int X, int Y, int Width, int Height);
