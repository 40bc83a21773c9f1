using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.ui;
using model.config;
using sound;
using views.kit.recipes;

namespace views.kit.bubbles;

/// <summary>An explanation that disappears when the pointer is released.</summary>
public class BaseTooltipComponent : BaseViewCoreController
{
    [Bound] TweenAnimation _hintBubble;
    [Bound] CanvasGroup? _canvasGroup;
    [Bound] AudioClipType _soundToPlay = AudioClipType.comics_speech;

    /// <summary>Whether it disappears as soon as the pointer is pressed again, without waiting for the release.</summary>
    [Bound] bool _hideOnButtonDown;

    bool _hintShown, _instantHide;

    /// <summary>Whether only code can close it.</summary>
    public bool ExternalBubbleControl { get; set; }

    /// <summary>True from the call that shows it until the tap that closes it.</summary>
    public bool IsOpen { get; private set; }

    public event Action? Shown, Hided;

    public void ShowHint(bool instantHide)
    {
        if (_hintShown) return;
        IsOpen = true;
        _instantHide = instantHide;
        if (_canvasGroup != null) _canvasGroup.Alpha = 1;
        Shown.Tell();
        _hintBubble.Node.ActiveSelf = true;
        _hintBubble.Restart();
        SoundManager.Play(_soundToPlay);
    }

    public void HideHint()
    {
        if (!_hintShown || ExternalBubbleControl) return;
        _hintShown = IsOpen = false;
        if (_instantHide && _canvasGroup != null) _canvasGroup.Alpha = 0;
        _hintBubble.Rewind();
    }

    protected override void OnCreate()
    {
        _hintBubble.Completed += () => _hintShown = true;
        _hintBubble.Rewound += () => Hided.Tell();
    }

    protected override void OnUpdate()
    {
        if (InputManager.GetMouseButtonUp(0) || _hideOnButtonDown && InputManager.GetMouseButtonDown(0)) HideHint();
    }

    /// <summary>Whether the bubble's upper edge is on the screen. Otherwise it must be below its target.</summary>
    protected bool TooltipInScreen()
    {
        var bubble = _hintBubble.Node;
        var top = bubble.ToWorld(new Vector2(0, bubble.Rect.Top));
        return SystemController.CameraManager.MainCamera.WorldToScreen(top).Y <= Screen.Height;
    }
}
