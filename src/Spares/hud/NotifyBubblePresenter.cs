/*
 * Shows a short text in a bubble that unfolds sideways, and takes it away again. Init sets text,
 * material and the auto-hide choice, which Show reads, so it must come first. Show and Hide both
 * animate scale and opacity through Move, which keeps the running sequence in _moving, and the
 * hiding methods kill that sequence before they start their own. IsOpen changes when a motion
 * begins, not when it ends.
 */
using System.Numerics;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using sound;

namespace spares.hud;

/// <summary>A small bubble on an icon that shows the standing in a race.</summary>
public sealed class NotifyBubblePresenter : Component
{
    const float AnimationTime = 0.5f, StayTime = 1, FadeHideTime = 0.6f;

    [Bound] Label _text;
    [Bound] TextMaterial? _defaultTextMaterial, _alertTextMaterial, _leadTextMaterial;
    Sequence? _moving;
    bool _autoHide;

    /// <summary>Whether it is visible or about to appear.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>
    /// Looked up, or added to the node, on first use and then kept.
    /// </summary>
    CanvasGroup Group => field ??= Node.GetOrAdd<CanvasGroup>();

    public void Init(string text, bool autoHide, RaceNotify notify)
    {
        _autoHide = autoHide;
        _text.Text = text;
        _text.Material = notify switch
        {
            RaceNotify.RunDown or RaceNotify.OutRun => _alertTextMaterial,
            RaceNotify.Leader => _leadTextMaterial,
            _ => _defaultTextMaterial,
        };
    }

    /// <summary>Unfolds the bubble to the side.</summary>
    public void Show()
    {
        // A call is ignored while a sequence is active, which with auto-hide includes the time the
        // bubble stays open.
        if (_moving is { IsActive: true }) return;
        IsOpen = true;
        // Disappear sets both axes to zero, so the height must be restored first, or the bubble
        // would grow in both directions instead of only sideways.
        Node.Scale = Node.Scale with { Y = 1 };
        Move(Vector2.One, Ease.OutBack, 1, fadeDelay: 0.1f, fadeTime: 0.25f);
        // The wait follows the longest tween, so hiding starts at 0.5 + 1 = 1.5 seconds.
        if (_autoHide) _moving!.AppendInterval(StayTime).OnComplete(() => Hide());
        SoundManager.Play(AudioClipType.comics_speech);
    }

    /// <param name="force">Whether to skip the animation.</param>
    public void Hide(bool force = false)
    {
        End();
        // The fade runs in the middle third of the fold, from about 0.17 to 0.33 of 0.5 seconds,
        // so the bubble is invisible before its width reaches zero.
        if (force) Disappear();
        else Move(new Vector2(0, 1), Ease.InOutBack, 0, fadeDelay: AnimationTime / 3, fadeTime: AnimationTime / 3);
    }

    /// <summary>Fades the bubble together with its icon.</summary>
    /// <param name="force">Whether to skip the animation.</param>
    public Sequence FadeHide(bool force = false)
    {
        End();
        _moving = new Sequence().WithTarget(this);
        if (force) Group.Alpha = 0;
        else _moving.Append(Group.TweenAlpha(0, FadeHideTime));
        // When forced, the sequence is empty, so a caller can chain or wait in the same way in
        // both cases.
        return _moving;
    }

    protected override void OnCreate() => Disappear();

    void End()
    {
        IsOpen = false;
        _moving?.Kill();
    }

    void Disappear()
    {
        Node.Scale = Vector2.Zero;
        Group.Alpha = 0;
    }

    void Move(Vector2 scale, Ease ease, float alpha, float fadeDelay, float fadeTime) => _moving = new Sequence().WithTarget(this)
        .Insert(0, Node.TweenScale(scale, AnimationTime).WithEase(ease))
        .Insert(fadeDelay, Group.TweenAlpha(alpha, fadeTime));
}
