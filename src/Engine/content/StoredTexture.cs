using engine.draw;

namespace engine.content;

/// <summary>A texture whose pixels are stored in a file.</summary>
/// <param name="read">Reads the file; returns null if it is gone, as when a download is deleted while its picture is still shown.</param>
sealed class StoredTexture(string name, TextureEntry entry, Func<byte[]?> read)
    : Texture(name, entry.Width, entry.Height, static () => [], entry.IsDistanceField)
{
    Task<PixelMemory>? _reading;

    public override bool IsReading => _reading is { IsCompleted: false };

    public override void ReadAhead()
    {
        if (_reading != null) return;
        // Other threads would get the memory from pools of their own, which never shrink.
        var levels = CreateLevels();
        _reading = Task.Run(() => FillLevels(levels));
    }

    public override PixelMemory ReadLevels()
    {
        var reading = _reading;
        _reading = null;
        return reading?.GetAwaiter().GetResult() ?? base.ReadLevels();
    }

    public override void Unload()
    {
        if (_reading != null) ReadLevels().Dispose();
        base.Unload();
    }

    protected override void Read(Span<byte> pixels)
    {
        if (read() is { } file) PackedPixels.Unpack(file, pixels);
        else pixels.Clear();
    }
}
