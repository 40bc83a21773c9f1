using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;
using engine.ui;
using model.config;
using sound;

namespace views.kit.bubbles;

/// <summary>
/// A speech bubble next to a button or icon. With <see cref="AutoHide"/>, the next tap closes it, and does not reopen it if it hits the same button.
/// </summary>
public abstract class BaseBubblePresenter : BaseViewCoreController
{
    const float AnimationTime = 0.2f;

    [Bound] AudioClipType _soundToPlay = AudioClipType.comics_speech;

    /// <summary>Whether it counts as open only when its animation has ended.</summary>
    [Bound] bool _waitFinish;

    Sequence? _showing;
    Node? _closedBy, _target;
    long _shownIn;

    public bool IsOpen { get; private set; }
    public bool ShowInProgress => _showing is { IsActive: true };
    public bool AutoHide { get; set; }

    CanvasGroup Group => field ??= Node.GetOrAdd<CanvasGroup>();

    public virtual void Show()
    {
        var closedBy = _closedBy;
        _closedBy = null;
        if (closedBy != null && closedBy == Engine.Current.Pointer.Selected || ShowInProgress) return;
        OnStartShow();
        _shownIn = Engine.Current.Clock.Frame;
        IsOpen = !_waitFinish;
        _showing = new Sequence().WithTarget(this)
            .Insert(0, Node.TweenScale(1, AnimationTime).WithEase(Ease.OutBack))
            .Insert(0, Group.TweenAlpha(1, AnimationTime / 3))
            .OnComplete(() => IsOpen = true);
        SoundManager.Play(_soundToPlay);
    }

    /// <summary>For a bubble that several buttons share. A tap that closes it next to one button can open it next to another.</summary>
    public void ShowAt(Node target)
    {
        if (ShowInProgress) return;
        if (target != _target) _closedBy = null;
        _target = target;
        Node.Position = target.Position;
        Show();
    }

    public void Hide()
    {
        _closedBy = null;
        if (!IsOpen) return;
        _showing?.Kill(complete: true);
        Disappear();
    }

    /// <summary>Prepares the content.</summary>
    protected abstract void OnStartShow();

    protected override void OnCreate() => Disappear();

    protected override void OnLateUpdate()
    {
        // The press that opens it, for example by leaving a text field, must not close it again.
        if (!AutoHide || !IsOpen || !InputManager.GetMouseButtonDown(0) || _shownIn == Engine.Current.Clock.Frame) return;
        Hide();
        _closedBy = Engine.Current.Pointer.Selected;
    }

    void Disappear()
    {
        Node.Scale = Vector2.Zero;
        Group.Alpha = 0;
        IsOpen = false;
    }
}
