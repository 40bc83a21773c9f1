namespace engine.draw;

/// <summary>The device that brings draw lists to a screen. Tests read the lists instead.</summary>
public interface IGraphics
{
    void Draw(DrawList list);

    /// <summary>Gives back the memory of textures that nothing has shown for so many seconds. They can still be drawn, and are then fetched again.</summary>
    /// <param name="comeBack"><see cref="FetchFreed"/> brings back those of them that were shown not long before.</param>
    void FreeUnseen(double seconds, bool comeBack)
    {
    }

    /// <summary>Brings back one of the textures that were freed for a while. False when there are no more.</summary>
    bool FetchFreed() => false;

    /// <summary>The pixels of a render texture as they are now: four bytes each, first row on top.</summary>
    byte[] Read(RenderTexture picture);
}
