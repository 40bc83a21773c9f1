/*
 * Shows one picture as a cell with a lock, a tick and a button. The window that creates the cell
 * calls Setup, which reads once whether the picture is open, and later moves the tick with
 * SetSelected.
 */
using engine.draw;
using engine.scene;
using engine.ui.controls;
using model.config;
using views;

namespace profile;

/// <summary>A picture that the player can choose, or still has to win.</summary>
public sealed class UserProfileIconPresenter : BaseViewCoreController
{
    [Bound] Button _button;
    [Bound] Image _icon;
    [Bound] Node _check, _lock;
    [Bound] Material _lockedLook;

    public ProfileIconModel ProfileIcon { get; private set; } = new();
    public bool IsOpen { get; private set; }

    public void Setup(ProfileIconModel icon, Action<UserProfileIconPresenter> select)
    {
        var profile = SystemController.User.userProfile;
        ProfileIcon = icon;
        IsOpen = profile.IconIsOpen(icon.IconId);
        _lock.ActiveSelf = !IsOpen;
        _icon.Sprite = ProfileController.GetSprite(icon.IconId);
        if (!IsOpen) _icon.Material = _lockedLook;
        SetSelected(icon.IconId == profile.userImage);
        // Locked cells pass on taps too, so the callback has to check IsOpen itself.
        _button.Clicked.Add(() => select(this));
    }

    public void SetSelected(bool isSelected) => _check.ActiveSelf = isSelected;
}
