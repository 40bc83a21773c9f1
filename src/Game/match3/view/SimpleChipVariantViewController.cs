using engine.draw;
using engine.scene;
using model.config;
using static match3.model.GameFieldChipData;

namespace match3.view;

/// <summary>A piece that is collected or broken and only changes its picture.</summary>
public sealed class SimpleChipVariantViewController : ChipVariantViewControllerBase
{
    /// <summary>By grade, the last one to be left in front; cocktails by colour; submarines: closed, open and empty, open with a crab.</summary>
    [Bound] Dictionary<TYPE, Sprite[]> _pictures;

    protected override AudioClipType TapSound => Data.type switch
    {
        TYPE.PENDANT => AudioClipType.PendantTap,
        TYPE.FISH => AudioClipType.FishTap,
        TYPE.COCKTAIL => AudioClipType.CupcakeTap,
        TYPE.COCONUT => AudioClipType.CoconutTap,
        TYPE.CRAB_IN_SUB => AudioClipType.HelmetWithCrabTap,
        TYPE.BALL => AudioClipType.BallTap,
        TYPE.ICE_CREAM => AudioClipType.IceCreamTap,
        TYPE.BELL => AudioClipType.VaseTap,
        TYPE.KEY => AudioClipType.ChestWithKeyKeyTap,
        TYPE.GEODE => AudioClipType.GeodeTap,
        TYPE.POPCORN_BAG => AudioClipType.PopcornBagTap,
        _ => AudioClipType.None,
    };

    public override void SetData(uint data)
    {
        base.SetData(data);
        var pictures = _pictures.GetValueOrDefault(Data.type, []);
        int index = Data.type switch
        {
            TYPE.COCKTAIL => (int)Data.color - 1,
            TYPE.CRAB_IN_SUB => Data.grade == 2 ? 0 : 1 + (int)Data.additionalData,
            _ => pictures.Length == 1 ? 0 : Data.grade - 1,
        };
        Picture.Show(index >= 0 && index < pictures.Length ? pictures[index] : null);
    }
}
