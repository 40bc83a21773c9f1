using engine.draw;
using engine.scene;
using views.kit.flares;

namespace spares.effects;

/// <summary>A shine that an animation moves, by changing these fields.</summary>
public sealed class UIFlareHelper : Component
{
    [Bound] Image _image;
    [Bound] bool _isMoving;

    /// <summary>From 0 to 1.</summary>
    [Bound] float _flarePosition;

    protected override void OnLateUpdate()
    {
        if (_isMoving) UIFlareMaterialSettings.SetPosition(_image.OwnMaterial, _flarePosition);
    }
}
