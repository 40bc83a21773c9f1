using System.Numerics;

namespace engine.draw;

/// <summary>Free triangles that may be changed at any time; whoever shares a mesh sees its changes.</summary>
public sealed class Mesh
{
    public List<Vector2> Positions { get; } = [];

    /// <summary>Places in the texture from its top left corner, 0 to 1; as many as positions, or none.</summary>
    public List<Vector2> Uvs { get; } = [];

    /// <summary>One for each position, or none at all when everything is white.</summary>
    public List<Color> Colors { get; } = [];

    /// <summary>Three indices each, running either way round.</summary>
    public List<ushort> Triangles { get; } = [];

    public void Clear()
    {
        Positions.Clear();
        Uvs.Clear();
        Colors.Clear();
        Triangles.Clear();
    }

    /// <summary>Adds another mesh at a place of its own.</summary>
    public void Append(Mesh other, in Matrix3x2 place)
    {
        int first = Positions.Count;
        if (first + other.Positions.Count > ushort.MaxValue + 1) throw new InvalidOperationException("A mesh has at most 65,536 corners");
        Fill(Uvs, first, other.Uvs.Count > 0, Vector2.Zero);
        Fill(Colors, first, other.Colors.Count > 0, Color.White);
        foreach (var position in other.Positions) Positions.Add(Vector2.Transform(position, place));
        Uvs.AddRange(other.Uvs);
        Colors.AddRange(other.Colors);
        Fill(Uvs, Positions.Count, Uvs.Count > 0, Vector2.Zero);
        Fill(Colors, Positions.Count, Colors.Count > 0, Color.White);
        foreach (ushort index in other.Triangles) Triangles.Add((ushort)(first + index));
    }

    static void Fill<T>(List<T> values, int count, bool isUsed, T value)
    {
        while (isUsed && values.Count < count) values.Add(value);
    }
}
