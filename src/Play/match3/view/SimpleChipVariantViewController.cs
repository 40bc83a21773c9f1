using core;
using match3.model;
using model.config;
using static match3.model.GameFieldChipData;

namespace match3.view;

/// <summary>A piece that is collected or broken, and only changes its picture.</summary>
public sealed class SimpleChipVariantViewController : ChipVariantViewControllerBase
{
    protected override AudioClipType TapSound => PieceKinds.Of(Data.type).Tap;

    public override void SetData(uint data)
    {
        base.SetData(data);
        var picture = Data.type switch
        {
            TYPE.COCKTAIL => (int)Data.color,
            // Closed, open and empty, or open with a crab.
            TYPE.CRAB_IN_SUB => Data.grade == 2 ? 1 : 2 + (int)Data.additionalData,
            _ => Data.grade,
        };
        Picture.Show(BaseController.SystemController.ResourceManager.FindSprite(PieceKinds.Of(Data.type).PictureAt(picture)));
    }
}
