namespace spares.colors;

/// <summary>The shader "gradient-map" finds a colour's strip by the amount of red.</summary>
static class ColorStrip
{
    const int Count = 6;

    /// <summary>Returns the middle of the colour's strip, or 0 for no colour.</summary>
    public static float ColorIndexToRed(uint color) => color == 0 ? 0 : (color - 0.5f) / Count;
}
