/*
 * Keeps three sets of vertex array, corner buffer and index buffer, and moves to the next set with
 * each upload. Upload copies a whole draw list and must precede Draw, which then picks one batch's
 * range of indices. Use binds the current set again after other code has bound something else.
 */
using System.Runtime.InteropServices;
using engine.draw;
using Raylib_cs;

namespace desktop.graphics;

/// <summary>
/// The device's copies of a draw list's corners and triangles. Several are used in turn, so that a frame never waits for the previous one.
/// </summary>
sealed unsafe class VertexBuffers
{
    const int InTurn = 3;
    static readonly int Stride = sizeof(Vertex);

    /// <summary>
    /// Room is counted in bytes and starts at zero, so the first upload with content creates the
    /// buffers.
    /// </summary>
    readonly (uint Array, uint Vertices, uint Indices, int VertexRoom, int IndexRoom)[] _sets = new (uint, uint, uint, int, int)[InTurn];
    int _turn, _base;

    public void Upload(DrawList list)
    {
        _turn = (_turn + 1) % InTurn;
        ref var set = ref _sets[_turn];
        if (set.Array == 0) set.Array = Rlgl.LoadVertexArray();
        // The vertex array records the index buffer and the layout, so it must be bound before
        // either is set.
        Use();
        var vertices = MemoryMarshal.AsBytes(list.Vertices);
        var indices = MemoryMarshal.AsBytes(list.Indices);
        if (vertices.Length > set.VertexRoom)
        {
            if (set.Vertices != 0) Rlgl.UnloadVertexBuffer(set.Vertices);
            // Half as much again is reserved: 1000 bytes make room for 1500, and lists up to that
            // size reuse the buffer.
            set.VertexRoom = vertices.Length * 3 / 2;
            set.Vertices = Rlgl.LoadVertexBuffer(null, set.VertexRoom, true);
        }
        if (indices.Length > set.IndexRoom)
        {
            if (set.Indices != 0) Rlgl.UnloadVertexBuffer(set.Indices);
            set.IndexRoom = indices.Length * 3 / 2;
            set.Indices = Rlgl.LoadVertexBufferElement(null, set.IndexRoom, true);
        }
        fixed (byte* data = vertices) Rlgl.UpdateVertexBuffer(set.Vertices, data, vertices.Length, 0);
        fixed (byte* data = indices) Rlgl.UpdateVertexBufferElements(set.Indices, data, indices.Length, 0);
        Describe(0);
    }

    public void Use() => Rlgl.EnableVertexArray(_sets[_turn].Array);

    public void Draw(Batch batch)
    {
        // Indices have 16 bits and count from the batch's base vertex, so the layout is shifted
        // whenever that base changes.
        if (batch.BaseVertex != _base) Describe(batch.BaseVertex);
        Rlgl.DrawVertexArrayElements(batch.FirstIndex, batch.IndexCount, null);
    }

    /// <summary>Describes the layout of a <see cref="Vertex"/> to the device.</summary>
    void Describe(int baseVertex)
    {
        _base = baseVertex;
        int start = baseVertex * Stride;
        // Offsets must match the fields of Vertex: two groups of four floats at 0 and 16, then
        // byte groups at 32, 36, 40 and 44. The last group reaches the shader as 0 to 255, the
        // others as 0 to 1.
        Set(0, 4, Rlgl.FLOAT, start);
        Set(1, 4, Rlgl.FLOAT, start + 16);
        for (uint i = 0; i < 3; i++) Set(2 + i, 4, Rlgl.UNSIGNED_BYTE, start + 32 + 4 * (int)i);
        Set(5, 4, Rlgl.UNSIGNED_BYTE, start + 44, normalized: false);
    }

    static void Set(uint place, int count, int type, int offset, bool normalized = true)
    {
        Rlgl.SetVertexAttribute(place, count, type, normalized, Stride, offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
