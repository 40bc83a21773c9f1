/*
 * Folds and unfolds the settings beside the board and passes on what is chosen there. PrepareLinks
 * sets the toggles from the user data and wires the buttons. Folding and unfolding both go through
 * Expand, which is called by the settings button, by Quit and by OnUpdate when a press falls
 * elsewhere.
 */
using analytics;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.user;
using views;

namespace ui.level;

/// <summary>The settings beside the board: sounds, and the way out. They are folded up until they are wanted.</summary>
public sealed class Match3SettingsPanelController : BaseMatch3UIController
{
    const float FoldTime = 0.15f;

    [Bound] Button _settingsButton, _quitLevelButton;
    [Bound] Toggle _musicToggle, _sfxToggle;
    [Bound] CanvasGroup _dynamicPanelPart;
    bool _isExpanded;

    static UserData User => SystemController.User;

    protected override void PrepareLinks()
    {
        _dynamicPanelPart.Node.ActiveSelf = false;
        // Set without notifying, so that opening the panel is not reported as a choice of the
        // player.
        _musicToggle.Set(User.isActiveMusic, notify: false);
        _sfxToggle.Set(User.isActiveSFX, notify: false);
        _musicToggle.Changed.Add(isOn =>
        {
            User.isActiveMusic = isOn;
            SystemController.SetMusicState(isOn);
            StatisticController.SendActionsEvent("settings_match3", "music", isOn ? 1 : 0);
        });
        _sfxToggle.Changed.Add(isOn =>
        {
            User.isActiveSFX = isOn;
            SystemController.SetSfxState(isOn);
            StatisticController.SendActionsEvent("settings_match3", "sound", isOn ? 1 : 0);
        });
        _quitLevelButton.Clicked.Add(Quit);
        _settingsButton.Clicked.Add(() => Expand(!_isExpanded));
    }

    protected override void OnUpdate()
    {
        if (!_isExpanded || !InputManager.GetMouseButtonDown(0)) return;
        var pointer = SystemController.CameraManager.MainCamera.ScreenToWorld(InputManager.mousePosition);
        // The settings button is left out because its own click toggles the panel: the press would
        // fold it and the click unfold it again.
        if (!_dynamicPanelPart.Node.Contains(pointer) && !_settingsButton.Node.Contains(pointer)) Expand(false);
    }

    void Quit()
    {
        // Stops both when there is no field and when the field refuses.
        if (Field?.MayQuit() != true) return;
        StatisticController.SendActionsEvent("settings_match3", "quit");
        SystemController.ViewManager.Show(Window.QuitLevelWindow);
        Expand(false);
    }

    void Expand(bool isExpanded)
    {
        _isExpanded = isExpanded;
        var part = _dynamicPanelPart.Node;
        part.ActiveSelf = true;
        // Taps are refused as soon as folding begins, not when it has ended.
        _dynamicPanelPart.Interactable = isExpanded;
        _dynamicPanelPart.TweenAlpha(isExpanded ? 1 : 0, FoldTime);
        // Reads the field and not the parameter: if the panel is unfolded again within the 0.15 s
        // of folding, the end of the earlier tween does not switch it off.
        part.TweenScale(isExpanded ? 1 : 0.7f, FoldTime).WithEase(isExpanded ? Ease.OutBack : Ease.InQuad).OnComplete(() => part.ActiveSelf = _isExpanded);
    }
}
