using engine.draw;
using Raylib_cs;

namespace desktop.graphics;

/// <summary>A texture in the memory of the graphics device.</summary>
sealed unsafe class GpuTexture : IDisposable
{
    /// <summary>Loading binds textures; this slot is not used by any shader.</summary>
    public const int LoadingSlot = 15;

    public GpuTexture(Texture texture)
    {
        Rlgl.ActiveTextureSlot(LoadingSlot);
        using var pixels = texture.ReadLevels();
        var format = texture.IsDistanceField ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;
        Id = Rlgl.LoadTexture(pixels.Address, texture.Width, texture.Height, format, SmallerLevels.Count(texture.Width, texture.Height));
        Smooth(Id, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
    }

    public uint Id { get; }

    /// <summary>When the texture was last drawn, in seconds since launch.</summary>
    public double LastSeen { get; set; }

    public static void Smooth(uint id, int whenSmaller)
    {
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, whenSmaller);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    /// <summary>When the window closes, its textures are freed with it.</summary>
    public void Dispose()
    {
        if (Raylib.IsWindowReady()) Rlgl.UnloadTexture(Id);
    }
}
