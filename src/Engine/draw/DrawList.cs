using System.Numerics;

namespace engine.draw;

/// <summary>
/// Collects everything that one frame draws, in as few draw calls as possible. Callers set <see cref="Place"/>, <see cref="Alpha"/> and <see
/// cref="Material"/>, then add quads or triangles. Buffers are reused.
/// </summary>
public sealed partial class DrawList
{
    const int MaxBatchVertices = ushort.MaxValue + 1;
    const byte DistanceField = 0x80;

    /// <summary>
    /// A tenth of the screen. Larger pictures get a draw call of their own, because looks that only their neighbours need would slow down all their
    /// pixels.
    /// </summary>
    const float LargeArea = Screen.MinWidth * Screen.MinHeight / 10;

    readonly List<Batch> _batches = [];
    readonly List<Pass> _passes = [];
    Vertex[] _vertices = new Vertex[4096];
    ushort[] _indices = new ushort[6144];
    int _vertexCount, _indexCount, _batchCount, _passCount, _baseVertex;
    Batch? _batch;
    Material? _material;

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, _vertexCount);
    public ReadOnlySpan<ushort> Indices => _indices.AsSpan(0, _indexCount);
    public int BatchCount => _batchCount;
    public Batch GetBatch(int index) => _batches[index];
    public int PassCount => _passCount;
    public Pass GetPass(int index) => _passes[index];

    /// <summary>Converts the positions of added shapes to world space.</summary>
    public Matrix3x2 Place { get; set; } = Matrix3x2.Identity;

    /// <summary>Opacity of everything that is added from now on.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Null for the common shader.</summary>
    public Material? Material
    {
        get => _material;
        set => _material = value is { Shader: Material.Common, Blend: Blend.Normal } ? null : value;
    }

    /// <summary>Starts a new frame.</summary>
    public void Clear()
    {
        _vertexCount = _indexCount = _batchCount = _passCount = _baseVertex = 0;
        _batch = null;
        ResetLook();
    }

    /// <summary>Starts a new pass: everything added from now on is drawn into this picture with this view.</summary>
    public void Begin(Rect view, RenderTexture? target = null, Color? clear = null)
    {
        if (_passCount == _passes.Count) _passes.Add(new Pass());
        var pass = _passes[_passCount++];
        pass.Target = target;
        pass.Clear = clear;
        pass.View = view;
        pass.FirstBatch = _batchCount;
        pass.BatchCount = 0;
        _batch = null;
    }

    /// <summary>
    /// The following drawings cover everything since that pass. It is not painted, but its textures are loaded, because they will be needed as soon
    /// as the cover is gone.
    /// </summary>
    public void HideFrom(int firstPass)
    {
        if (_below.Count > 0) return;
        for (int i = _passes[firstPass].FirstBatch; i < _batchCount; i++) _batches[i].IsHidden = true;
        _batch = null;
    }

    /// <summary>Adds quads of four corners each: lower left, upper left, upper right, lower right.</summary>
    public void AddQuads(ReadOnlySpan<Vertex> corners, Texture texture)
    {
        if (Clip != null)
        {
            for (int i = 0; i + 4 <= corners.Length; i += 4) AddClipped(corners.Slice(i, 4), texture);
            return;
        }
        const int AtOnce = MaxBatchVertices;
        for (; corners.Length > AtOnce; corners = corners[AtOnce..]) AddQuads(corners[..AtOnce], texture);

        bool isLarge = corners.Length == 4 && GetArea(corners) > LargeArea;
        if (isLarge) _batch = null;
        byte slot = Prepare(texture, corners.Length, corners.Length / 4 * 6);
        AddIndicesOfQuads(corners.Length / 4);
        Copy(corners, slot);
        if (isLarge) _batch = null;
    }

    /// <summary>Adds triangles, three indices each.</summary>
    public void AddTriangles(ReadOnlySpan<Vertex> corners, ReadOnlySpan<ushort> triangles, Texture texture)
    {
        if (Clip != null)
        {
            Span<Vertex> triangle = stackalloc Vertex[3];
            for (int i = 0; i + 3 <= triangles.Length; i += 3)
            {
                for (int j = 0; j < 3; j++) triangle[j] = corners[triangles[i + j]];
                AddClipped(triangle, texture);
            }
            return;
        }
        byte slot = Prepare(texture, corners.Length, triangles.Length);
        int first = _vertexCount - _baseVertex;
        foreach (ushort index in triangles) _indices[_indexCount++] = (ushort)(first + index);
        Copy(corners, slot);
    }

    float GetArea(ReadOnlySpan<Vertex> corners)
    {
        Vector2 up = corners[1].Position - corners[0].Position, across = corners[3].Position - corners[0].Position;
        return MathF.Abs((up.X * across.Y - up.Y * across.X) * Place.GetDeterminant());
    }

    void AddIndicesOfQuads(int count)
    {
        var indices = _indices.AsSpan(_indexCount, count * 6);
        int first = _vertexCount - _baseVertex;
        for (int i = 0; i < indices.Length; i += 6, first += 4)
        {
            indices[i] = (ushort)first;
            indices[i + 1] = (ushort)(first + 1);
            indices[i + 2] = (ushort)(first + 2);
            indices[i + 3] = (ushort)first;
            indices[i + 4] = (ushort)(first + 2);
            indices[i + 5] = (ushort)(first + 3);
        }
        _indexCount += indices.Length;
    }

    void Copy(ReadOnlySpan<Vertex> corners, byte slot)
    {
        var copies = _vertices.AsSpan(_vertexCount, corners.Length);
        corners.CopyTo(copies);
        var place = Place;
        uint looks = slot & (uint)DistanceField;
        foreach (ref var copy in copies)
        {
            copy.Position = Vector2.Transform(copy.Position, place);
            copy.TextureSlot = slot;
            copy.MaskSlot = 0;
            looks |= GetLooks(copy);
        }
        if (looks != 0) _batch!.IsPlain = false;
        if (Alpha < 1)
            foreach (ref var copy in copies) copy.Color = Fade(copy.Color, Alpha);
        _vertexCount += corners.Length;
    }

    /// <summary>Not 0 if the corner needs more than its texture and colour.</summary>
    static uint GetLooks(in Vertex corner) => corner.Overlay | corner.Shine | corner.Grey | corner.Additive | (corner.Effect.Y == 0 ? 0u : 1);

    static uint Fade(uint color, float alpha) => color & 0xffffff | (uint)((color >> 24) * Math.Max(alpha, 0) + 0.5f) << 24;

    /// <summary>Makes room, opens a new batch if necessary, and returns the texture's slot in it.</summary>
    byte Prepare(Texture texture, int vertices, int indices, Texture? mask = null)
    {
        if (_vertexCount + vertices > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _vertexCount + vertices));
        if (_indexCount + indices > _indices.Length)
            Array.Resize(ref _indices, Math.Max(_indices.Length * 2, _indexCount + indices));
        if (_vertexCount + vertices - _baseVertex > MaxBatchVertices)
        {
            _baseVertex = _vertexCount;
            _batch = null;
        }
        int slot = _batch == null || _batch.Material != _material ? -1 : _batch.SlotOf(texture);
        if (slot < 0 || mask != null && _batch!.SlotOf(mask) < 0)
        {
            _batch = OpenBatch();
            slot = _batch.SlotOf(texture);
        }
        _batch!.IndexCount += indices;
        return (byte)(texture.IsDistanceField ? slot | DistanceField : slot);
    }

    Batch OpenBatch()
    {
        if (_passCount == 0) throw new InvalidOperationException("Nothing can be drawn before Begin");
        if (_batchCount == _batches.Count) _batches.Add(new Batch());
        var batch = _batches[_batchCount++];
        batch.Begin(_material, _indexCount, _baseVertex);
        _passes[_passCount - 1].BatchCount++;
        return batch;
    }
}
