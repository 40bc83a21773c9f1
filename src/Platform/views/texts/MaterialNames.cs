namespace views.texts;

/// <summary>Looks of letters by which texts set words off from the others.</summary>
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
