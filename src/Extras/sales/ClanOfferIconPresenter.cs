using engine.draw;
using engine.scene;
using hud;
using model.config;

namespace sales;

/// <summary>The clan's offer on the HUD, with its emblem.</summary>
public sealed class ClanOfferIconPresenter : EventIconPresenter
{
    [Bound] Image _clanEmblem;

    /// <summary>Shows the clan's emblem. Keeps the current picture if the emblem is missing.</summary>
    public static void ShowEmblem(Image picture)
    {
        if (SystemController.User.clansData?.ClanEmblem is { } emblem
            && SystemController.ResourceManager.GetSpriteByName(emblem, ResourceGroup.expansion_27_clans) is { } sprite)
            picture.Sprite = sprite;
    }

    public override void Init(HudIcon source)
    {
        base.Init(source);
        ShowEmblem(_clanEmblem);
    }
}
