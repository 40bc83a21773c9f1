/*
 * Connects the toggles and buttons beside the board to the user's settings, to the reports and to
 * the board's input. PrepareLinks sets the controls up and builds the one folding sequence. From
 * then on each change goes through Expand, which plays that sequence backwards to unfold and
 * forwards to fold. The board's input is blocked when unfolding begins and is freed only when
 * folding has completed, or when the panel is destroyed.
 */
using System.Numerics;
using analytics;
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.user;
using views;

namespace level.panels;

/// <summary>The settings beside the board: sounds, and the way out. They are folded up until they are wanted.</summary>
public sealed class Match3SettingsPanelController : BaseMatch3UIController
{
    const float FoldTime = 0.1f, FoldStep = 0.05f;

    [Bound] Button _settingsButton, _quitLevelButton;
    [Bound] Toggle _musicToggle, _sfxToggle, _vibroToggle;

    /// <summary>What unfolds, and its items, which leave from the last to the first.</summary>
    [Bound] CanvasGroup _dynamicPanelPart;

    [Bound] List<CanvasGroup> _items;

    /// <summary>Of what lies behind the open panel.</summary>
    [Bound] Color _backgroundColor;

    [Bound] Vector2 _minPanelSize = new(123, 107);

    /// <summary>Forwards it folds the panel up, backwards it unfolds it.</summary>
    Sequence _collapseTween = null!;

    /// <summary>
    /// Turns with the start of the movement, not its end, so a tap in the middle of it already
    /// reverses the direction.
    /// </summary>
    bool _isExpanded;

    static UserData User => SystemController.User;

    protected override void PrepareLinks()
    {
        // The assignment is itself the argument, so the user's data and the running system get the
        // same value in one step.
        SetUp(_musicToggle, "music", User.isActiveMusic, static isOn => SystemController.SetMusicState(User.isActiveMusic = isOn));
        SetUp(_sfxToggle, "sound", User.isActiveSFX, static isOn => SystemController.SetSfxState(User.isActiveSFX = isOn));
        SetUp(_vibroToggle, "vibration", User.IsActiveVibration, static isOn =>
        {
            User.IsActiveVibration = isOn;
            // Switching on gives a sample at once; switching off stays still.
            if (isOn) SystemController.ExternalController.VibrationController.VibrateEffect();
        });
        _quitLevelButton.Clicked.Add(Quit);
        _settingsButton.Clicked.Add(() =>
        {
            // The names are those that the reports have always had.
            Report(_isExpanded ? "open" : "close");
            Expand(!_isExpanded);
        });
        InitCollapseTween();
    }

    protected override void OnUpdate()
    {
        if (!_isExpanded || !InputManager.GetMouseButtonDown(0)) return;
        var pointer = SystemController.CameraManager.MainCamera.ScreenToWorld(InputManager.mousePosition);
        // The settings button is left out because its own click already folds the panel: folding
        // here too would make that click unfold it again.
        if (!_dynamicPanelPart.Node.Contains(pointer) && !_settingsButton.Node.Contains(pointer)) Expand(false);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _collapseTween.Kill();
        // A killed sequence can no longer free the input on completion, so it is done here.
        Field?.InputBlocked = false;
    }

    static void SetUp(Toggle toggle, string name, bool isOn, Action<bool> apply)
    {
        // The stored value is shown without notice, so opening a level neither reports nor applies
        // a setting that nobody has changed.
        toggle.Set(isOn, notify: false);
        toggle.Changed.Add(value =>
        {
            Report(name, value ? 1 : 0);
            apply(value);
        });
    }

    static void Report(string action, params ReadOnlySpan<StatisticValue> values) => StatisticController.SendActionsEvent("settings_match3", action, values);

    void InitCollapseTween()
    {
        _collapseTween = new Sequence().Kept().WithTarget(this);
        for (int i = 0; i < _items.Count; i++)
        {
            // Counts from the end: of three items the last starts at 0 s, the middle one at 0.05 s
            // and the first at 0.1 s.
            var item = _items[^(i + 1)];
            _collapseTween.Insert(i * FoldStep, item.TweenAlpha(0, FoldTime)).Insert(i * FoldStep, item.Node.TweenScale(0.5f, FoldTime));
        }
        // The panel shrinks from 0.1 s to 0.25 s and fades from 0.2 s to 0.25 s, so both end
        // together.
        _collapseTween.Insert(FoldStep * 2, _dynamicPanelPart.Node.TweenSize(_minPanelSize, FoldTime * 1.5f)).Insert(FoldStep * 4, _dynamicPanelPart.TweenAlpha(0, FoldStep));
        // Brings the panel to its folded state at the start. The callback is attached only
        // afterwards, so it belongs to later foldings.
        _collapseTween.Complete();
        // The tap that closes the panel is not meant for the board.
        _collapseTween.OnComplete(static () => Field?.InputBlocked = false);
        _dynamicPanelPart.Interactable = false;
    }

    void Quit()
    {
        // Without a field the comparison is with null, which also counts as a refusal.
        if (Field?.MayQuit() != true) return;
        Report("quit");
        SystemController.ViewManager.Show(Window.QuitLevelWindow);
        Expand(false, keepsBackground: true);
    }

    /// <param name="keepsBackground">The window that comes stands out from it, too.</param>
    void Expand(bool isExpanded, bool keepsBackground = false)
    {
        _isExpanded = isExpanded;
        _dynamicPanelPart.Interactable = isExpanded;
        if (isExpanded) Field?.InputBlocked = true;
        if (isExpanded) _collapseTween.PlayBackwards();
        else _collapseTween.PlayForwards();
        var views = SystemController.ViewManager;
        if (isExpanded) (views.Show(UiPanel.BlockingBackground) as BlockingBackgroundController)?.SetCustomColor(_backgroundColor);
        else if (!keepsBackground) views.Hide(UiPanel.BlockingBackground);
    }
}
