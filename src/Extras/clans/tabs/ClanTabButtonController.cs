/*
 * Represents one tab of the clans' window as a button with an active and a passive look. Init
 * assigns the tab and its text; Active and Disable switch the look and the state that ButtonClick
 * checks. A tap only raises Click, so the listener decides whether the tab really changes.
 */
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;

namespace clans.tabs;

/// <summary>Opens a tab, and shows whether it is the current one.</summary>
public sealed class ClanTabButtonController : BaseViewCoreController
{
    const float ClickTime = 0.15f, Lift = 8;

    [Bound] Node _activeObject, _passiveObject;
    [Bound] TextMaterial _activeStyle, _passiveStyle;
    [Bound] Button _button;
    [Bound] Label _text;
    Sequence? _clicking;
    /// <summary>
    /// Follows the displayed look and makes taps on the current tab do nothing.
    /// </summary>
    bool _isActive;

    /// <summary>Raised when the player taps the button.</summary>
    public event Action<ClanTabButtonController>? Click;

    public ClanWindowTabs Tab { get; private set; }

    public void Init(ClanWindowTabs tab)
    {
        // Must be set before UpdateButton, which chooses the text by tab.
        Tab = tab;
        UpdateButton();
    }

    public void Active() => Show(true);
    public void Disable() => Show(false);

    /// <summary>Updates the text. For the player's own clan, it includes the number of members.</summary>
    public void UpdateButton() => _text.Text =
        Tab != ClanWindowTabs.MyClanTab ? LocalizationManager.GetTranslation($"clan_tab_{Tab}")
        : SystemController.User.clansData is { } clan ? $"{ScriptLocalization.clan_win_myteam} {clan.PlayersCount}/{clan.MaxPlayers}"
        : ScriptLocalization.clan_win_myteam;

    public void SetInteractableButton(bool value) => _button.Interactable = value;
    public Node GetTutorialObject() => _button.Node;

    public void ClickAnimation()
    {
        // Completing the running animation puts the object back at 0 before the next one starts.
        _clicking?.Kill(complete: true);
        // Moves up by 8 and back, 0.15 seconds each way, so 0.3 in all.
        _clicking = new Sequence().WithTarget(this)
            .Append(_activeObject.TweenAnchoredY(Lift, ClickTime).WithEase(Ease.InOutQuad))
            .Append(_activeObject.TweenAnchoredY(0, ClickTime).WithEase(Ease.InOutQuad));
    }

    protected override void OnCreate() => _button.Clicked.Add(ButtonClick);

    void ButtonClick()
    {
        // The current tab is ruled out first, so tapping it does not trigger the connection check.
        if (!_isActive && SystemController.ServerController.CheckInetAndShowWindow(Window.ClanWindow, Window.ClanWindow)) Click?.Invoke(this);
    }

    void Show(bool isActive)
    {
        _isActive = _activeObject.ActiveSelf = isActive;
        _passiveObject.ActiveSelf = !isActive;
        _text.Material = isActive ? _activeStyle : _passiveStyle;
    }
}
