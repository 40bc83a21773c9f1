/*
 * Draws named sprites by code and keeps them for later requests. Find splits a name into a shape
 * and an optional hue, and picks a size, a corner radius and a paint function for it. Body turns
 * these into a texture with two pixels per unit, where the paint function gives the colour and the
 * rounded outline gives the opacity. Names without a matching shape or hue yield null.
 */
using System.Numerics;
using engine;
using engine.draw;

namespace gallery.pages;

/// <summary>Simple frames, buttons and marbles in the game's colours, for pages without content.</summary>
static class DrawnKit
{
    static readonly Dictionary<string, (string Light, string Middle, string Dark, string Edge)> Hues = new()
    {
        ["green"] = ("#a5ec5c", "#5fce3c", "#2fa32f", "#1c6b26"),
        ["blue"] = ("#8fe0ff", "#3fb4f3", "#1d82d0", "#124e8c"),
        ["pink"] = ("#ff9ac0", "#f55f97", "#d43a7c", "#8e1f50"),
        ["violet"] = ("#c9a2ff", "#9467ef", "#6a3fce", "#3f2288"),
        ["orange"] = ("#ffd36b", "#ffab2e", "#f0801a", "#97430a"),
        ["grey"] = ("#dfe6f2", "#b4c0d4", "#93a2bb", "#66748f"),
    };

    /// <summary>
    /// Holds finished sprites by their full name, so repeated calls share one sprite. Unknown names
    /// are not stored and are matched anew each time.
    /// </summary>
    static readonly Dictionary<string, Sprite> Drawn = [];

    /// <summary>Returns sprites such as "face-green", "edge-green", "marble-pink", "frame" and "card", or null for others.</summary>
    public static Sprite? Find(string name)
    {
        if (Drawn.TryGetValue(name, out var known)) return known;
        string[] words = name.Split('-');
        // The guards on the hue let a name such as "face-red" fall through to null instead of
        // failing in the lookup of colours.
        var sprite = words switch
        {
            ["face", var hue] when Hues.ContainsKey(hue) => Body(name, 112, 40, point => Face(point, hue)),
            ["edge", var hue] when Hues.ContainsKey(hue) => Body(name, 112, 40, _ => Color.Parse(Hues[hue].Edge)),
            ["marble", var hue] when Hues.ContainsKey(hue) => Body(name, 96, 48, point => Marble(point, hue)),
            ["frame"] => Body(name, 160, 48, static point => Frame(point)),
            ["card"] => Body(name, 64, 24, static _ => Color.White),
            ["shadow"] => Body(name, 160, 56, static _ => Color.Parse("#142247"), softness: 56),
            _ => null,
        };
        if (sprite != null) Drawn.Add(name, sprite);
        return sprite;
    }

    static Sprite Body(string name, int size, float radius, Func<Vector2, Color> paint, float softness = 1) => new()
    {
        Name = name, Size = new Vector2(size), Covered = new Rect(0, 0, size, size), Pixels = new Rect(0, 0, size * 2, size * 2),
        Border = new Vector4(size * 0.45f),
        Texture = DrawnTexture.Create(name, size * 2, size * 2, pixel =>
        {
            // Back from pixels to units, as the paint functions work in the sprite's own size.
            var point = pixel / 2;
            float cover = softness == 1
                ? DrawnTexture.Cover(pixel, new Vector2(size * 2), radius * 2)
                : MathF.Pow(Math.Clamp(Inside(point, size, radius) / softness, 0, 1), 2) * 0.4f;
            return paint(point).WithAlpha(cover);
        }),
    };

    /// <summary>
    /// Returns the depth of a point below the rounded outline: 0 on the edge, negative outside and
    /// at most the radius, which it reaches throughout the inner rectangle.
    /// </summary>
    static float Inside(Vector2 point, float size, float radius)
    {
        var beyond = Vector2.Abs(point - new Vector2(size / 2)) - new Vector2(size / 2 - radius);
        return radius - Vector2.Max(beyond, Vector2.Zero).Length();
    }

    static Color Face(Vector2 point, string hue)
    {
        var (light, middle, dark, _) = Hues[hue];
        float share = point.Y / 112;
        var body = share < 0.5f ? Mix(light, middle, share * 2) : Mix(middle, dark, share * 2 - 1);
        // The gloss weakens downwards and would turn negative below 55% of the height, which is
        // why it is cut at 0 in the next step.
        float gloss = DrawnTexture.Cover(point - new Vector2(6, 5), new Vector2(100, 44), 30) * (0.55f - share);
        return Color.Lerp(body, Color.White, Math.Max(gloss, 0));
    }

    static Color Marble(Vector2 point, string hue)
    {
        var (light, middle, dark, _) = Hues[hue];
        float away = Vector2.Distance(point, new Vector2(34, 30)) / 66;
        var body = away < 0.5f ? Mix(light, middle, away * 2) : Mix(middle, dark, away * 2 - 1);
        // The bright spot keeps its full 0.85 up to 3.5 units from its centre and is gone at 12.
        return Color.Lerp(body, Color.White, Math.Clamp(1.2f - Vector2.Distance(point, new Vector2(32, 26)) / 10, 0, 0.85f));
    }

    static Color Frame(Vector2 point)
    {
        float rim = DrawnTexture.Cover(point, new Vector2(160), 36, 13), inner = DrawnTexture.Cover(point, new Vector2(160), 34, 16);
        var gold = point.Y < 80 ? Mix("#ffd873", "#f7a93b", point.Y / 80) : Mix("#f7a93b", "#d9742a", point.Y / 80 - 1);
        // Painted from the outside in: gold, then brown from 13 units inwards, then cream from 16,
        // which leaves a brown line about 3 units wide.
        return Color.Lerp(Color.Lerp(gold, Color.Parse("#b8622a"), rim), Mix("#fffaf0", "#ffe9c9", point.Y / 160), inner);
    }

    static Color Mix(string from, string to, float share) => Color.Lerp(Color.Parse(from), Color.Parse(to), share);
}
