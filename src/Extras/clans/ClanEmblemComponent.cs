using engine.draw;
using engine.scene;
using model.config;
using views;

namespace clans;

/// <summary>The sign of a clan.</summary>
public sealed class ClanEmblemComponent : BaseViewCoreController
{
    /// <summary>Stands where the player's own clan is to come.</summary>
    public const string None = "clan_emblem_none";

    [Bound] Image _image;

    /// <summary>One that this game does not know leaves the picture as it was.</summary>
    public void Init(string emblem)
    {
        if (SystemController.ResourceManager.GetSpriteByName(emblem, ResourceGroup.expansion_27_clans) is { } sprite) _image.Sprite = sprite;
    }
}
