using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Makes a picture dissolve. Its material needs the shader "dissolve".</summary>
public sealed class UIDissolve : Component
{
    /// <summary>From 0 (complete) to 1 (invisible).</summary>
    [field: Bound] public float Value { get; set { field = value; Show(); } }

    [Bound] Image _image;

    protected override void OnCreate() => Show();

    void Show() => _image.OwnMaterial.Set("_Value", Value);
}
