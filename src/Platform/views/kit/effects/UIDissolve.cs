using engine.draw;
using engine.scene;

namespace views.kit.effects;

/// <summary>Lets a picture crumble away. Its material has the shader "dissolve".</summary>
public sealed class UIDissolve : Component
{
    /// <summary>From 0, the whole picture, to 1, nothing.</summary>
    [field: Bound] public float Value { get; set { field = value; Show(); } }

    [Bound] Image _image;

    protected override void OnCreate() => Show();

    void Show() => _image.OwnMaterial.Set("_Value", Value);
}
