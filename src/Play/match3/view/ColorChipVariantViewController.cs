using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>A piece that is matched by its colour.</summary>
public sealed class ColorChipVariantViewController : ChipVariantViewControllerBase
{
    /// <summary>By colour. Lifted pieces have a longer shadow.</summary>
    [Bound] Sprite[] _pictures, _liftedPictures;

    [Bound] WorldSprite _glow;

    /// <summary>Fades in over the piece when the player should notice it.</summary>
    public WorldSprite Glow => _glow;

    public override void SetData(uint data)
    {
        base.SetData(data);
        _glow.Sprite = Find(_pictures);
        _glow.Fade(0);
        Lift(false);
        LiftGlow(false);
    }

    public override void Lift(bool isLifted)
    {
        base.Lift(isLifted);
        Picture.Sprite = Find(isLifted ? _liftedPictures : _pictures);
    }

    public override void LiftGlow(bool isLifted) => _glow.Lift(isLifted);

    Sprite? Find(Sprite[] pictures) => Data.color >= 1 && Data.color <= pictures.Length ? pictures[Data.color - 1] : null;
}
