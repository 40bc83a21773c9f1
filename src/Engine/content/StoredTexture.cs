using engine.draw;

namespace engine.content;

/// <summary>A texture whose pixels lie in a file.</summary>
/// <param name="onRead">Called when somebody has begun to read it.</param>
sealed class StoredTexture(string name, TextureEntry entry, Func<string> locate, Action onRead)
    : Texture(name, entry.Width, entry.Height, static () => [], entry.IsDistanceField)
{
    /// <summary>A picture whose file has gone is drawn empty: somebody may still show it when a download is deleted.</summary>
    public override Stream OpenPixels()
    {
        try
        {
            var file = new FileStream(locate(), FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
            onRead();
            return file;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The pixels of {Name} cannot be read: {failure.Message}");
            return Stream.Null;
        }
    }
}
