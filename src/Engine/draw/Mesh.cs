using System.Numerics;

namespace engine.draw;

/// <summary>Triangles that may be changed at any time. Changes affect everything that shares the mesh.</summary>
public sealed class Mesh
{
    public List<Vector2> Positions { get; } = [];

    /// <summary>Texture coordinates from the top left corner, 0 to 1; as many as positions, or none.</summary>
    public List<Vector2> Uvs { get; } = [];

    /// <summary>One for each position, or none if everything is white.</summary>
    public List<Color> Colors { get; } = [];

    /// <summary>Three indices each, in either direction.</summary>
    public List<ushort> Triangles { get; } = [];

    public void Clear()
    {
        Positions.Clear();
        Uvs.Clear();
        Colors.Clear();
        Triangles.Clear();
    }

    /// <summary>Adds another mesh, transformed by the given matrix.</summary>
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
