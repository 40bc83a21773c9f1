using engine;
using engine.draw;

namespace views.kit.flares;

/// <summary>Sets the properties of a material's shine.</summary>
public static class UIFlareMaterialSettings
{
    /// <param name="position">From 0 to 1; at both ends the shine is invisible.</param>
    public static void SetPosition(Material material, float position) => material.Set("_FlarePosition", position);

    /// <param name="width">As a share of the picture; 0 for no shine.</param>
    public static void SetWidth(Material material, float width) => material.Set("_Width", width);

    public static void SetAngle(Material material, float degrees) => material.Set("_Angle", degrees);
    public static void SetColor(Material material, Color color) => material.Set("_FlareColor", color);
}
