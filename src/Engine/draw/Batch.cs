namespace engine.draw;

/// <summary>One draw call: a run of triangles that share a material and a few textures.</summary>
public sealed class Batch
{
    /// <summary>More would save draw calls, but where there is no graphics card every pixel costs as much as all textures of its call.</summary>
    public const int MaxTextures = 3;

    readonly Texture?[] _textures = new Texture?[MaxTextures];
    int _textureCount;

    /// <summary>Null for the common shader.</summary>
    public Material? Material { get; private set; }

    public ReadOnlySpan<Texture?> Textures => _textures.AsSpan(0, _textureCount);

    /// <summary>Nothing in it needs more than its texture and its colour: no letters, masks or looks.</summary>
    public bool IsPlain { get; internal set; }

    /// <summary>Something in it shows through a mask's picture.</summary>
    public bool IsMasked { get; internal set; }

    /// <summary>Something opaque lies over it.</summary>
    public bool IsHidden { get; internal set; }

    public int FirstIndex { get; private set; }
    public int IndexCount { get; internal set; }

    /// <summary>The vertex that index 0 of this batch means.</summary>
    public int BaseVertex { get; private set; }

    internal void Begin(Material? material, int firstIndex, int baseVertex)
    {
        Material = material;
        FirstIndex = firstIndex;
        BaseVertex = baseVertex;
        IndexCount = 0;
        IsPlain = material == null;
        IsMasked = IsHidden = false;
        Array.Clear(_textures);
        _textureCount = 0;
    }

    /// <summary>The texture's slot in this batch, or -1 when all are taken by others.</summary>
    internal int SlotOf(Texture texture)
    {
        for (int i = _textureCount - 1; i >= 0; i--)
            if (_textures[i] == texture) return i;
        if (_textureCount == MaxTextures) return -1;
        _textures[_textureCount] = texture;
        return _textureCount++;
    }
}

/// <summary>A run of batches that go into one picture, seen from one place.</summary>
public sealed class Pass
{
    /// <summary>Null for the window.</summary>
    public RenderTexture? Target { get; internal set; }

    /// <summary>Fills the picture first; null draws on top of what is there.</summary>
    public Color? Clear { get; internal set; }

    /// <summary>The part of the world that fills the picture.</summary>
    public Rect View { get; internal set; }

    public int FirstBatch { get; internal set; }
    public int BatchCount { get; internal set; }
}
