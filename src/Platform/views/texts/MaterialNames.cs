/*
 * Gives code names to the material strings that end up in the font tags of TextTagsSetter, such as
 * DarkGreen around the player's name.
 */
namespace views.texts;

/// <summary>The looks of letters for emphasised words.</summary>
public static class MaterialNames
{
    public const string
        MaterialGoldGradientShadowForMediumText = "Gold",
        MaterialGoldGradientShadowForSmallText = "Gold",
        MaterialGoldGradientShadow = "Gold",
        MaterialDarkGreen = "DarkGreen",
        MaterialBlueOutline = "Blue",
        MaterialRed = "Red",
        MaterialGreenGreen = "Green",
        MaterialGreen = "PlainGreen";
}
