using engine.draw;
using engine.scene;

namespace views.kit.lists;

/// <summary>The dot for a page of a carousel.</summary>
public sealed class CarouselDot : Component
{
    [Bound] Image _image;
    [Bound] Sprite _activeSprite, _notActiveSprite;

    public void SetActive(bool isActive) => _image.Sprite = isActive ? _activeSprite : _notActiveSprite;
}
