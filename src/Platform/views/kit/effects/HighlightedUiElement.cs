using engine.draw;
using engine.scene;

namespace views.kit.effects;

/// <summary>Lights up a picture, and no other one that shares its material.</summary>
public sealed class HighlightedUiElement : Component
{
    /// <summary>From 0, the picture as it is, to 1, white.</summary>
    [field: Bound] public float Highlight { get; set { field = value; Show(); } }

    [Bound] Image _image;

    protected override void OnCreate() => Show();

    void Show() => _image.OwnMaterial.Set("_Highlight", Highlight);
}
