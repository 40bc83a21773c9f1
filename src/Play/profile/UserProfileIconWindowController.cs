/*
 * Fills a grid with a cell for every configured picture, locked ones included, and applies the
 * player's choice. PrepareLinks builds the cells, and SelectIcon only remembers a tapped open one;
 * the picture itself changes when a button is pressed. Both buttons end in OnCloseButton, which
 * first picks a random open picture if NeedRandomAvatar is still set. That flag lives in
 * ProfileController and is cleared on the way out.
 */
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.user;
using tutorial;
using views;
using views.kit.bubbles;

namespace profile;

/// <summary>Lets the player choose the picture that others see next to their name.</summary>
public sealed class UserProfileIconWindowController : BaseUIController, ITutorialWindowTarget
{
    const int Columns = 4;

    readonly List<UserProfileIconPresenter> _icons = [];
    [Bound] UserProfileIconPresenter _iconTemplate;
    [Bound] Node _iconsParent;
    [Bound] Button _closeButton, _selectButton;
    [Bound] TextBubblePresenter _textBubble;
    /// <summary>
    /// Stays null until an open cell is tapped, although Setup already ticks the current picture.
    /// Accepting without a tap therefore keeps that picture.
    /// </summary>
    UserProfileIconPresenter? _selectedProfile;

    static UserProfile Profile => SystemController.User.userProfile;
    static ProfileController ProfileController => Features.Get<ProfileController>();

    public Node? GetTutorialElement(string elementName) => elementName == "" ? Node : _iconsParent.Parent;

    protected override void PrepareLinks()
    {
        foreach (var icon in SystemController.SystemModel.ProfileModel.Icons)
        {
            var cell = _iconTemplate.Node.Clone(_iconsParent).Require<UserProfileIconPresenter>();
            cell.Setup(icon, SelectIcon);
            _icons.Add(cell);
            ProfileController.ShowProfileIcon(icon.IconId);
        }
        _selectButton.Clicked.Add(OnSelectButton);
        _closeButton.Clicked.Add(OnCloseButton);
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("change_pic", action, Profile.userImage ?? "");

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // The delay depends only on the column: cells 0 to 3 start at 0.1 to 0.4, and cell 4
        // starts at 0.1 again, so cells of the same column appear together.
        for (int i = 0; i < _icons.Count; i++)
            sequence.Insert(0.1 * (i % Columns + 1), _icons[i].Node.TweenScale(1, 0.3f).From(Vector2.Zero).WithEase(Ease.OutBack));
    }

    void SelectIcon(UserProfileIconPresenter cell)
    {
        if (TutorialController.IsTutorialActive) TriggerCustomEvent("IconSelect");
        if (!cell.IsOpen)
        {
            ReportAction("tap");
            _textBubble.Init(LocalizationManager.GetTranslation(cell.ProfileIcon.HintText), autoHide: true);
            _textBubble.ShowAt(cell.Node);
            return;
        }
        foreach (var icon in _icons) icon.SetSelected(icon == cell);
        _selectedProfile = cell;
    }

    void OnSelectButton()
    {
        // Cleared before closing, or OnCloseButton would replace the choice with a random picture.
        ProfileController.NeedRandomAvatar = false;
        if (_selectedProfile != null) SetImage(_selectedProfile.ProfileIcon.IconId);
        OnCloseButton();
    }

    void OnCloseButton()
    {
        if (HideInProcess) return;
        if (ProfileController.NeedRandomAvatar) RandomAvatar();
        ProfileController.NeedRandomAvatar = false;
        // Reported after the random choice, so that the event carries the new picture.
        ReportAction("close");
        Close();
        TellReceiver();
    }

    /// <summary>
    /// Leaves the picture as it is if no cell is open.
    /// </summary>
    void RandomAvatar()
    {
        UserProfileIconPresenter[] open = [.. _icons.Where(static icon => icon.IsOpen)];
        if (open.Length > 0) SetImage(open[Chance.Play.Next(open.Length)].ProfileIcon.IconId);
    }

    /// <summary>Does not wait for the servers.</summary>
    static void SetImage(string id)
    {
        ProfileController.ChangeImage(id);
        ProfileController.SendProfile().Forget();
    }
}
