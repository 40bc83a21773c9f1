/*
 * Shows one row of the list of sent lives: the sender's name, frame and icon, and a check mark if
 * selected. Init fills the row and may run again for another sender.
 */
using engine;
using engine.scene;
using engine.ui.controls;
using model.config;
using profile;
using views;

namespace clans;

/// <summary>A life, and who has sent it.</summary>
public sealed class ClanFreeLivePresenter : BaseViewCoreController
{
    [Bound] Button _button;
    [Bound] Node _check;
    [Bound] ProfileFramePresenter _framePresenter;
    [Bound] ProfileTextPresenter _textPresenter;
    Action? _onTap;

    public void Init(ClanPlayerModel sender, bool isSelected, Action onTap)
    {
        _onTap = onTap;
        _check.ActiveSelf = isSelected;
        _textPresenter.SetText(sender.Name);
        _textPresenter.ChangeTextStyle(sender.UserFrame);
        _framePresenter.ChangeFrame(sender.UserFrame);
        _framePresenter.ProfileImage.Sprite = SystemController.ResourceManager.GetSpritePlayerIconByName(sender.Icon, ResourceGroup.profile_icons);
    }

    /// <summary>
    /// Added once and reads _onTap at the time of the tap, so repeated calls of Init replace the
    /// action instead of piling up handlers.
    /// </summary>
    protected override void OnCreate() => _button.Clicked.Add(() => _onTap.Tell());
}
