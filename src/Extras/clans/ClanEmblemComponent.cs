using engine.draw;
using engine.scene;
using model.config;
using views;

namespace clans;

public sealed class ClanEmblemComponent : BaseViewCoreController
{
    /// <summary>A placeholder for players without a clan.</summary>
    public const string None = "clan_emblem_none";

    [Bound] Image _image;

    /// <summary>Keeps the current picture if the emblem is unknown.</summary>
    public void Init(string emblem)
    {
        if (SystemController.ResourceManager.GetSpriteByName(emblem, ResourceGroup.expansion_27_clans) is { } sprite) _image.Sprite = sprite;
    }
}
