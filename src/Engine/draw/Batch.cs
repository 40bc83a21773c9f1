namespace engine.draw;

/// <summary>One draw call: triangles that share a material and a few textures.</summary>
public sealed class Batch
{
    /// <summary>More would save draw calls, but without a graphics card each pixel costs as much as all textures of its call.</summary>
    public const int MaxTextures = 3;

    readonly Texture?[] _textures = new Texture?[MaxTextures];
    int _textureCount;

    /// <summary>Null for the common shader.</summary>
    public Material? Material { get; private set; }

    public ReadOnlySpan<Texture?> Textures => _textures.AsSpan(0, _textureCount);

    /// <summary>Whether nothing in it needs more than a texture and a colour: no letters, masks or looks.</summary>
    public bool IsPlain { get; internal set; }

    /// <summary>Whether anything in it is seen through a mask.</summary>
    public bool IsMasked { get; internal set; }

    /// <summary>Whether something opaque covers it.</summary>
    public bool IsHidden { get; internal set; }

    public int FirstIndex { get; private set; }
    public int IndexCount { get; internal set; }

    /// <summary>The vertex that index 0 of this batch refers to.</summary>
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

    /// <summary>Returns the texture's slot in this batch, or -1 if all slots are taken.</summary>
    internal int SlotOf(Texture texture)
    {
        for (int i = _textureCount - 1; i >= 0; i--)
            if (_textures[i] == texture) return i;
        if (_textureCount == MaxTextures) return -1;
        _textures[_textureCount] = texture;
        return _textureCount++;
    }
}

/// <summary>Consecutive batches that are drawn into the same picture with the same view.</summary>
public sealed class Pass
{
    /// <summary>Null for the window.</summary>
    public RenderTexture? Target { get; internal set; }

    /// <summary>Colour with which the picture is filled first; null to draw over the existing one.</summary>
    public Color? Clear { get; internal set; }

    /// <summary>The area of the world that fills the picture.</summary>
    public Rect View { get; internal set; }

    public int FirstBatch { get; internal set; }
    public int BatchCount { get; internal set; }
}
