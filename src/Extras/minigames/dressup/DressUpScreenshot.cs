using engine.draw;
using engine.scene;

namespace minigames.dressup;

/// <summary>Takes a picture of the dressed character without the background.</summary>
public sealed class DressUpScreenshot : Component
{
    const int Size = 2048;

    /// <summary>Culling layer of the objects in the picture.</summary>
    [Bound] string _layer;

    /// <summary>The last picture; null before the first one.</summary>
    public Sprite? Sprite { get; private set; }

    /// <param name="camera">The camera whose view is captured.</param>
    public void CreateScreenshot(Camera camera)
    {
        var (background, layer) = (camera.Background, camera.OnlyLayer);
        (camera.Background, camera.OnlyLayer, camera.Target) = (engine.Color.Black.WithAlpha(0), _layer, new RenderTexture("dressed character", Size, Size));
        try
        {
            Sprite = camera.TakePicture("dressed character");
        }
        finally
        {
            (camera.Background, camera.OnlyLayer, camera.Target) = (background, layer, null);
        }
    }

    public void RemoveScreen() => Sprite = null;
}
