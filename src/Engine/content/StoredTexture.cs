using engine.draw;

namespace engine.content;

/// <summary>A texture whose pixels lie in a file.</summary>
sealed class StoredTexture(string name, TextureEntry entry, Func<string> locate)
    : Texture(name, entry.Width, entry.Height, static () => [], entry.IsDistanceField)
{
    /// <summary>A picture whose file has gone is drawn empty: somebody may still show it when a download is deleted.</summary>
    public override Stream OpenPixels()
    {
        try
        {
            return new FileStream(locate(), FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The pixels of {Name} cannot be read: {failure.Message}");
            return Stream.Null;
        }
    }
}
