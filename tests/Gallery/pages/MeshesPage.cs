/*
 * Draws two meshes made of plain vertices. OnCreate fills the ground once and hands the still
 * empty _flame to a view; from then on OnUpdate clears and refills that same mesh, so the view
 * needs no new assignment.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;

namespace gallery.pages;

/// <summary>Two meshes created by code: a square made of others, and on it a flame of twenty swaying ribbons.</summary>
sealed class MeshesPage : Component
{
    const int Ribbons = 20, Rows = 4;
    const float Height = 420, Width = 260;

    readonly Mesh _flame = new();

    public static void Build(Node page) => page.Add<MeshesPage>();

    protected override void OnCreate()
    {
        var ground = new Mesh();
        ground.Append(CreateQuad(), Matrix3x2.CreateTranslation(0, -150));
        new Node("Ground", Node).Add<MeshView>().Mesh = ground;
        new Node("Flame", Node).Add<MeshView>().Mesh = _flame;
    }

    protected override void OnUpdate()
    {
        _flame.Clear();
        // Dividing by Ribbons - 1 lets depth reach both 0 and 1. It needs at least two ribbons, as
        // one would give 0 / 0.
        for (int ribbon = 0; ribbon < Ribbons; ribbon++) AddRibbon((float)ribbon / (Ribbons - 1));
    }

    static Mesh CreateQuad()
    {
        var quad = new Mesh();
        quad.Positions.AddRange([new(-150, -150), new(150, -150), new(-150, 150), new(150, 150)]);
        quad.Colors.AddRange(Enumerable.Repeat(Color.Parse("#101f45"), 4));
        quad.Triangles.AddRange([0, 2, 1, 2, 3, 1]);
        return quad;
    }

    /// <param name="depth">0 for the one furthest back.</param>
    void AddRibbon(float depth)
    {
        float time = (float)Engine.Current.Clock.Time;
        // Triangles index into the whole mesh, so the offset is taken before this ribbon adds its
        // ten vertices: the third ribbon starts at 20.
        int first = _flame.Positions.Count;
        for (int row = 0; row <= Rows; row++)
        {
            // The width shrinks with the square of the height and ends in a point. At the base,
            // half is 130 for depth 0 and 39 for depth 1.
            float up = (float)row / Rows, half = Width / 2 * (1 - depth * 0.7f) * (1 - up * up);
            // Multiplying by up keeps the base still while the tip moves by up to 40.
            float sway = MathF.Sin(time * 4 + depth * 5 + up * 3) * 40 * up;
            var color = Color.Lerp(Color.Parse("#e8452c"), Color.Parse("#ffe27a"), depth).WithAlpha(0.16f * (1 - up));
            _flame.Positions.AddRange([new(sway - half, up * Height * (1 - depth * 0.4f)), new(sway + half, up * Height * (1 - depth * 0.4f))]);
            _flame.Colors.AddRange([color, color]);
        }
        // Five rows of vertex pairs enclose four quads. Row 1 of the first ribbon gives 2, 4, 3
        // and 3, 5, 4.
        for (int row = 0; row < Rows; row++)
            foreach (int corner in new[] { 0, 2, 1, 1, 3, 2 }) _flame.Triangles.Add((ushort)(first + 2 * row + corner));
    }
}
