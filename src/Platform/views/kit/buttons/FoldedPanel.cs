using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;

namespace views.kit.buttons;

/// <summary>A panel that is folded up behind its button. A tap elsewhere folds it again.</summary>
public sealed class FoldedPanel : BaseViewCoreController
{
    const float FoldTime = 0.1f, FoldStep = 0.05f;

    [Bound] Button _settingsButton;

    /// <summary>The unfolding part, and its items, which disappear from last to first.</summary>
    [Bound] CanvasGroup _dynamicPanelPart;

    [Bound] List<CanvasGroup> _items;
    [Bound] Vector2 _minPanelSize = new(123, 107);

    /// <summary>Folds the panel when played forwards, and unfolds it backwards.</summary>
    Sequence _collapseTween = null!;

    public bool IsExpanded { get; private set; }

    /// <summary>Raised by a tap on the button, before the panel moves.</summary>
    public event Action? Tapped;

    /// <summary>Raised with the new state when the panel starts to move.</summary>
    public event Action<bool>? Changed;

    /// <summary>Raised when the panel is completely folded.</summary>
    public event Action? Folded;

    public void Expand(bool isExpanded)
    {
        IsExpanded = _dynamicPanelPart.Interactable = isExpanded;
        if (isExpanded) _collapseTween.PlayBackwards();
        else _collapseTween.PlayForwards();
        Changed.Tell(isExpanded);
    }

    protected override void OnCreate()
    {
        _settingsButton.Clicked.Add(() =>
        {
            Tapped.Tell();
            Expand(!IsExpanded);
        });
        _collapseTween = new Sequence().Kept().WithTarget(this);
        for (int i = 0; i < _items.Count; i++)
        {
            var item = _items[^(i + 1)];
            _collapseTween.Insert(i * FoldStep, item.TweenAlpha(0, FoldTime)).Insert(i * FoldStep, item.Node.TweenScale(0.5f, FoldTime));
        }
        _collapseTween.Insert(FoldStep * 2, _dynamicPanelPart.Node.TweenSize(_minPanelSize, FoldTime * 1.5f))
            .Insert(FoldStep * 4, _dynamicPanelPart.TweenAlpha(0, FoldStep));
        _collapseTween.Complete();
        _collapseTween.OnComplete(() => Folded.Tell());
        _dynamicPanelPart.Interactable = false;
    }

    protected override void OnUpdate()
    {
        if (!IsExpanded || !InputManager.GetMouseButtonDown(0)) return;
        var pointer = SystemController.CameraManager.MainCamera.ScreenToWorld(InputManager.mousePosition);
        if (!_dynamicPanelPart.Node.Contains(pointer) && !_settingsButton.Node.Contains(pointer)) Expand(false);
    }

    protected override void OnDestroy() => _collapseTween.Kill();
}
