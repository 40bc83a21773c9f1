/*
 * Computes a ring as a distance field once, in a static texture, and draws it four times per Draw
 * as a square. Each call to Add makes one layer with its own shift, colours, threshold and
 * softness, the last two travelling in the Effect of its vertices.
 */
using System.Numerics;
using engine;
using engine.draw;

namespace gallery.pages;

/// <summary>A letter O from a distance field of 32 pixels, with shadow, glow, outline and two colours.</summary>
sealed class Letter : Drawable
{
    const int Pixels = 32;

    static readonly Texture Field = new("letter", Pixels, Pixels, static () =>
    {
        byte[] field = new byte[Pixels * Pixels];
        for (int i = 0; i < field.Length; i++)
        {
            // Adding 0.5 measures from the pixel's centre, so the ring stays symmetrical about
            // (16, 16).
            float fromMiddle = new Vector2(i % Pixels + 0.5f - Pixels / 2, i / Pixels + 0.5f - Pixels / 2).Length();
            // Depth is positive within 2.5 pixels of a circle of radius 8 and zero on the edge. A
            // distance of 8 stores 188, 10.5 stores 128, and 16 would be negative and is clamped
            // to 0.
            float depth = 2.5f - MathF.Abs(fromMiddle - 8);
            field[i] = (byte)Math.Clamp(128 + depth * 24, 0, 255);
        }
        return field;
    }, isDistanceField: true);

    protected override void Draw(DrawList list)
    {
        // The layers are added from back to front, so a new one belongs where it should be
        // covered.
        Add(list, new Vector2(0, -12), 0.35f, 0.15f, Color.Black.WithAlpha(0.5f), Color.Black.WithAlpha(0.5f));
        Add(list, Vector2.Zero, 0.1f, 0.1f, Color.Parse("#5fce3c"), Color.Parse("#5fce3c"));
        Add(list, Vector2.Zero, 0.25f, 0, Color.Parse("#6b3416"), Color.Parse("#6b3416"));
        Add(list, Vector2.Zero, 0.5f, 0, Color.Parse("#ffab2e"), Color.White);
    }

    static void Add(DrawList list, Vector2 shift, float from, float softness, Color bottom, Color top)
    {
        const float Half = 90;
        var effect = new Vector2(from, softness);
        // V runs against Y: the upper corners have V 0, which puts row 0 of the field at the top.
        list.AddQuads([
            new Vertex { Position = shift + new Vector2(-Half, -Half), Uv = new Vector2(0, 1), Color = bottom.Pack(), Effect = effect },
            new Vertex { Position = shift + new Vector2(-Half, Half), Uv = new Vector2(0, 0), Color = top.Pack(), Effect = effect },
            new Vertex { Position = shift + new Vector2(Half, Half), Uv = new Vector2(1, 0), Color = top.Pack(), Effect = effect },
            new Vertex { Position = shift + new Vector2(Half, -Half), Uv = new Vector2(1, 1), Color = bottom.Pack(), Effect = effect },
        ], Field);
    }
}
