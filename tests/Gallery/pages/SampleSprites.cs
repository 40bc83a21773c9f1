/*
 * Paints two sprites pixel by pixel in code, so the pages that use them need no picture files.
 * Each function gets a point, picks a colour, and takes its alpha from DrawnTexture.Cover.
 */
using System.Numerics;
using engine;
using engine.draw;

namespace gallery.pages;

/// <summary>Sprites for pages about drawing sprites.</summary>
static class SampleSprites
{
    public static readonly Sprite Ball = Sprite.Of(DrawnTexture.Create("ball", 128, 128, static point =>
    {
        var light = Color.Lerp(Color.Parse("#ff5a6e"), Color.Parse("#8e1237"), Vector2.Distance(point, new Vector2(44, 40)) / 100);
        // Later tests win over earlier ones: point (46, 46) lies in the highlight but ends up in
        // the colour of the diagonal stripe.
        if (Vector2.Distance(point, new Vector2(46, 38)) < 12) light = Color.Parse("#ffd9de");
        if (MathF.Abs(point.X - point.Y) < 7) light = Color.Parse("#ffd24a");
        return light.WithAlpha(DrawnTexture.Cover(point, new Vector2(128), 64));
    }));

    public static readonly Sprite Frame = new()
    {
        Name = "frame", Size = new Vector2(96), Covered = new Rect(0, 0, 96, 96), Pixels = new Rect(0, 0, 96, 96), Border = new Vector4(32),
        Texture = DrawnTexture.Create("frame", 96, 96, static point =>
        {
            float inner = DrawnTexture.Cover(point, new Vector2(96), 18, 12);
            // Squares of 8 pixels alternate by the parity of column plus row: (10, 3) gives 1 and
            // the darker colour, (10, 10) gives 2 and the lighter one.
            var fill = ((int)point.X / 8 + (int)point.Y / 8) % 2 == 0 ? Color.Parse("#fffaf0") : Color.Parse("#ffe9c9");
            return Color.Lerp(Color.Parse("#f7a93b"), fill, inner).WithAlpha(DrawnTexture.Cover(point, new Vector2(96), 30));
        }),
    };
}
