using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Brightens a picture without affecting others that share its material.</summary>
public sealed class HighlightedUiElement : Component
{
    /// <summary>From 0 (unchanged) to 1 (white).</summary>
    [field: Bound] public float Highlight { get; set { field = value; Show(); } }

    [Bound] Image _image;

    protected override void OnCreate() => Show();

    void Show() => _image.OwnMaterial.Set("_Highlight", Highlight);
}
