using engine.draw;
using engine.scene;
using model.config;

namespace views.colors;

/// <summary>Pictures with a version for every colour of the window.</summary>
public sealed class ColorableIconSet : ColorableSet
{
    [Bound] Image[] _targetImages;
    [Bound] Dictionary<ColorCode, Sprite> _iconSets;

    public override void Apply(ColorCode colorCode)
    {
        if (!_iconSets.TryGetValue(colorCode, out var sprite)) return;
        foreach (var image in _targetImages) image.Sprite = sprite;
    }
}
