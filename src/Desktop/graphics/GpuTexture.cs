using engine.draw;
using Raylib_cs;

namespace desktop.graphics;

/// <summary>A texture in the memory of the graphics device.</summary>
sealed unsafe class GpuTexture : IDisposable
{
    /// <summary>Loading binds textures; in this slot that disturbs no shader.</summary>
    public const int LoadingSlot = 15;

    /// <summary>Large textures pass through it in bands, so that they never take up memory twice.</summary>
    static readonly byte[] Band = new byte[1 << 20];

    public GpuTexture(Texture texture)
    {
        var format = texture.IsDistanceField ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;
        Rlgl.ActiveTextureSlot(LoadingSlot);
        Id = Rlgl.LoadTexture(null, texture.Width, texture.Height, format, 1);
        Upload(texture, format);
        int levels = 1;
        if (texture.Width > 1) Rlgl.GenTextureMipmaps(Id, texture.Width, texture.Height, format, &levels);
        Smooth(Id, levels > 1 ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
    }

    public uint Id { get; }

    void Upload(Texture texture, PixelFormat format)
    {
        using var pixels = texture.OpenPixels();
        int bytesPerRow = texture.Width * texture.BytesPerPixel;
        int rowsAtOnce = Math.Clamp(Band.Length / bytesPerRow, 1, texture.Height);
        var band = bytesPerRow > Band.Length ? new byte[bytesPerRow] : Band;
        for (int row = 0; row < texture.Height; row += rowsAtOnce)
        {
            int rows = Math.Min(rowsAtOnce, texture.Height - row);
            var part = band.AsSpan(0, rows * bytesPerRow);
            part[pixels.ReadAtLeast(part, part.Length, throwOnEndOfStream: false)..].Clear();
            fixed (byte* data = part) Rlgl.UpdateTexture(Id, 0, row, texture.Width, rows, format, data);
        }
    }

    /// <summary>The device's copy, uploaded at the first use.</summary>
    public static uint IdOf(Texture texture) => ((GpuTexture)(texture.DeviceData ??= new GpuTexture(texture))).Id;

    public static void Smooth(uint id, int whenSmaller)
    {
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, whenSmaller);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    /// <summary>When the window closes, its textures are gone with it.</summary>
    public void Dispose()
    {
        if (Raylib.IsWindowReady()) Rlgl.UnloadTexture(Id);
    }
}
