using engine.draw;

namespace engine.content;

/// <summary>A texture whose pixels lie in a file.</summary>
/// <param name="read">Its file; nothing when that has gone: somebody may still show a picture when a download is deleted.</param>
sealed class StoredTexture(string name, TextureEntry entry, Func<byte[]?> read)
    : Texture(name, entry.Width, entry.Height, static () => [], entry.IsDistanceField)
{
    protected override void Read(Span<byte> pixels)
    {
        if (read() is { } file) PackedPixels.Unpack(file, pixels);
        else pixels.Clear();
    }
}
