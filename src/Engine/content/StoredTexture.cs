using engine.draw;

namespace engine.content;

/// <summary>A texture whose pixels lie in a file. All of them are read through the same memory, as they are large.</summary>
sealed class StoredTexture(string name, TextureEntry entry, Func<string> locate)
    : Texture(name, entry.Width, entry.Height, static () => [], entry.IsDistanceField)
{
    [ThreadStatic] static byte[]? _memory;

    /// <summary>A picture whose file has gone is drawn empty: somebody may still show it when a download is deleted.</summary>
    public override ReadOnlySpan<byte> FetchPixels()
    {
        int size = Width * Height * (IsDistanceField ? 1 : 4);
        if (_memory == null || _memory.Length < size) _memory = GC.AllocateUninitializedArray<byte>(size);
        var pixels = _memory.AsSpan(0, size);
        try
        {
            using var file = File.OpenRead(locate());
            file.ReadExactly(pixels);
            return pixels;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The pixels of {Name} cannot be read: {failure.Message}");
            pixels.Clear();
            return pixels;
        }
    }
}
