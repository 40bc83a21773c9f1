using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>A camera with the photo that it has just taken.</summary>
public sealed class CameraVFXController : Component
{
    [Bound] WorldSprite _photoRenderer;

    /// <summary>By the colour of the photographed piece.</summary>
    [Bound] Sprite[] _sprites;

    public void SetColor(byte color) => _photoRenderer.Sprite = _sprites[color];
}
