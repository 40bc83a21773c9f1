namespace engine.draw;

/// <summary>The device that brings draw lists to a screen. Tests read the lists instead.</summary>
public interface IGraphics
{
    void Draw(DrawList list);

    /// <summary>The pixels of a render texture as they are now: four bytes each, first row on top.</summary>
    byte[] Read(RenderTexture picture);
}
