using engine.draw;
using Raylib_cs;

namespace desktop.graphics;

/// <summary>A picture in the device's memory that can be drawn into. Like loaded textures, it has its top row first.</summary>
sealed unsafe class GpuTarget : IDisposable
{
    readonly uint _framebuffer;

    GpuTarget(int width, int height)
    {
        Width = width;
        Height = height;
        Rlgl.ActiveTextureSlot(GpuTexture.LoadingSlot);
        TextureId = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        GpuTexture.Smooth(TextureId, Rlgl.TEXTURE_FILTER_LINEAR);
        // This can happen while another picture is being drawn into.
        uint current = Rlgl.GetActiveFramebuffer();
        _framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(_framebuffer, TextureId, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(_framebuffer))
            throw new InvalidOperationException($"The graphics device cannot draw into a picture of {width} x {height}");
        Rlgl.EnableFramebuffer(current);
    }

    public uint TextureId { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Returns the target of a render texture. It is recreated if the window that it follows has changed its size.</summary>
    public static GpuTarget Of(RenderTexture texture, int windowWidth, int windowHeight)
    {
        int width = texture.FollowsWindow ? windowWidth : texture.Width;
        int height = texture.FollowsWindow ? windowHeight : texture.Height;
        if (texture.DeviceData is GpuTarget known && known.Width == width && known.Height == height) return known;
        texture.Unload();
        var target = new GpuTarget(width, height);
        texture.DeviceData = target;
        return target;
    }

    public void Begin() => Rlgl.EnableFramebuffer(_framebuffer);

    public byte[] Read()
    {
        void* pixels = Rlgl.ReadTexturePixels(TextureId, Width, Height, PixelFormat.UncompressedR8G8B8A8);
        var copy = new ReadOnlySpan<byte>(pixels, Width * Height * 4).ToArray();
        Raylib.MemFree(pixels);
        return copy;
    }

    public void Dispose()
    {
        if (!Raylib.IsWindowReady()) return;
        Rlgl.UnloadFramebuffer(_framebuffer);
        Rlgl.UnloadTexture(TextureId);
    }
}
