/*
 * Init hands a clan member's frame and name to two child presenters and sets the portrait itself.
 */
using engine.scene;
using model.config;
using profile;
using views;
using views.kit.frames;

namespace spares.events;

/// <summary>A member of the clan who asks for lives.</summary>
public sealed class ClanLivesRequestPresenter : BaseViewCoreController
{
    [Bound] ProfileFramePresenter _framePresenter;
    [Bound] ProfileTextPresenter _textPresenter;

    public void Init(ClanPlayerModel player)
    {
        _framePresenter.ChangeFrame(player.UserFrame);
        _textPresenter.SetText(player.Name);
        // The portrait's image belongs to the frame presenter; only its sprite, found by icon
        // name, is set here.
        _framePresenter.ProfileImage.Sprite = SystemController.ResourceManager.GetSpritePlayerIconByName(player.Icon, ResourceGroup.profile_icons);
    }
}
