/*
 * Passes a colour code on to the palette pictures and colourable sets below its node, including
 * inactive ones, so that parts shown later match.
 */
using engine.scene;
using model.config;

namespace views.colors;

/// <summary>Changes the colour of a whole window.</summary>
public sealed class ColorableWindow : Component
{
    public void SetColor(ColorCode colorCode)
    {
        // The numeric value of the code selects the palette strip.
        foreach (var picture in Node.AllBelow<UiShaderHelper>(withInactive: true)) picture.Color = (int)colorCode;
        foreach (var set in Node.AllBelow<ColorableSet>(withInactive: true)) set.Apply(colorCode);
    }
}
