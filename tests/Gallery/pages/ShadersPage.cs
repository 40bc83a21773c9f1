/*
 * Shows one sprite through eight shaders, each on its own node. Build creates a material for each
 * entry of a table and lets the entry's delegate set its properties, some of which Animate keeps
 * changing in a loop. The Corners component on each node fills in vertex data by the name of the
 * material's shader, so a new shader may need a case there as well as an entry in the table.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace gallery.pages;

/// <summary>The shaders with their own materials, animated where possible.</summary>
static class ShadersPage
{
    const float Size = 260, Step = 340;

    /// <summary>
    /// Six strips of three colours each, which differ only in the middle one.
    /// </summary>
    static readonly Texture Strips = ColorStrips.Create("strips",
        new[] { "#5fce3c", "#3fb4f3", "#f55f97", "#9467ef", "#ffab2e", "#b8622a" }
            .Select(static middle => new[] { "#101f45", middle, "#ffffff" }.Select(Color.Parse).ToArray()).ToArray());

    /// <summary>
    /// Halving the sine and adding 0.5 keeps the blend between 0 and 1. The bands repeat about
    /// every 31 pixels in Y, and the inner sine bends them along X.
    /// </summary>
    static readonly Texture Wood = DrawnTexture.Create("wood", 256, 256, static point =>
        Color.Lerp(Color.Parse("#b8622a"), Color.Parse("#ffe9c9"), 0.5f + 0.5f * MathF.Sin(point.Y / 5 + 2 * MathF.Sin(point.X / 40))));

    public static void Build(Node page)
    {
        var samples = new (string Shader, Action<Material> Set)[]
        {
            ("gradient-map", static m => m.Set("_GradientMap", Strips)),
            ("palette", static m => m.Set("_Palette", Strips)),
            ("dissolve", static m =>
            {
                m.Set("_RimColor", Color.Parse("#ffe14a"));
                Animate(m, "_Value", 0, 1);
            }),
            ("shine", static m =>
            {
                m.Set("_Width", 0.3f);
                m.Set("_Angle", 60);
                m.Set("_FlareColor", Color.White);
                Animate(m, "_FlarePosition", 0, 1);
            }),
            ("two-colour", static m =>
            {
                m.Set("_ColorFrom", Color.Parse("#5fce3c"));
                m.Set("_ColorTo", Color.White);
            }),
            ("cut", static m => Animate(m, "_Pos", -330, 0)),
            ("wood", static m => m.Set("_Pattern", Wood)),
            ("mirror", static _ => { }),
        };
        for (int i = 0; i < samples.Length; i++)
        {
            var material = new Material(samples[i].Shader, samples[i].Shader);
            samples[i].Set(material);
            // Columns lie 408 apart, at -612, -204, 204 and 612, in two rows of four. A ninth
            // entry would land on the fifth, as anything from index 4 on goes to the lower row.
            var place = new Vector2((i % 4 - 1.5f) * Step * 1.2f, i < 4 ? 200 : -200);
            var node = new Node(samples[i].Shader, page) { Size = new Vector2(Size), LocalPosition = place };
            node.Add(new Corners());
            node.Add(new Image { Sprite = SampleSprites.Ball, Material = material, Color = new Color(samples[i].Shader == "gradient-map" ? 0.75f : 1, 1, 1) });
        }
    }

    static void Animate(Material material, string property, float from, float to)
    {
        // Set before the tween is made, so that its getter finds the intended starting value.
        material.Set(property, from);
        To.Value(() => material.GetFloat(property), value => material.Set(property, value), to, 2, material).Looped(yoYo: true);
    }

    /// <summary>Sets additional values of the corners, for shaders that need more than texture coordinates.</summary>
    sealed class Corners : Component, IShapeModifier
    {
        public void Modify(Graphic graphic, Span<Vertex> corners)
        {
            // Shaders without a case, and graphics without a material, keep their corners
            // unchanged.
            switch (graphic.Material?.Shader)
            {
                case "palette":
                    // The loop variable is a reference, so the assignment reaches the vertex in
                    // the span.
                    foreach (ref var corner in corners) corner.Effect = new Vector2(0.25f);
                    break;
                case "wood":
                    // Derives pattern coordinates from the position: 130 becomes 0.76 and -130
                    // becomes 0.24.
                    foreach (ref var corner in corners) corner.Effect = corner.Position * 0.002f + new Vector2(0.5f);
                    break;
                case "mirror":
                    // Read before the loops, because both of them change corner 2. If it starts at
                    // (1, 0), it ends at (2, -1), while each Effect still receives (1, 0).
                    var far = corners[2].Uv;
                    for (int i = 2; i < 4; i++) corners[i].Uv.X += 1;
                    for (int i = 1; i < 3; i++) corners[i].Uv.Y -= 1;
                    foreach (ref var corner in corners) corner.Effect = far;
                    break;
            }
        }
    }
}
