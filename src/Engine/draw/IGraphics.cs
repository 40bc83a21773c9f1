namespace engine.draw;

/// <summary>The device that draws the lists. Tests read the lists instead.</summary>
public interface IGraphics
{
    GraphicsDevice Device => new("", "", "");

    void Draw(DrawList list);

    /// <summary>Starts to read the list's new textures on other threads, before it is drawn.</summary>
    void ReadAhead(DrawList list)
    {
    }

    /// <summary>Loads some of the list's new textures, so that they can be drawn later without a pause. Returns true if there are none.</summary>
    bool Load(DrawList list) => true;

    /// <summary>
    /// Frees the memory of textures that have not been shown for the given seconds. They can still be drawn; their pixels are then loaded again.
    /// </summary>
    /// <param name="comeBack">Whether <see cref="FetchFreed"/> should restore those that were shown recently.</param>
    void FreeUnseen(double seconds, bool comeBack)
    {
    }

    /// <summary>Restores one of the freed textures. Returns false if there are no more.</summary>
    bool FetchFreed() => false;

    /// <summary>The current pixels of a render texture: four bytes each, top row first.</summary>
    byte[] Read(RenderTexture picture);
}
