/*
 * Turns the state of a special piece into animator parameters. The fields _isActivated and
 * _isCovered are combined with the protection in Data, so "Instant" and "Blocked" follow from both
 * sources. SetData rewrites both parameters, while the activation and cover methods each update
 * one. The combine effect waits in a DelayedCall that OnUpdate feeds with the engine clock.
 */
using engine;
using engine.animation.elements;
using engine.particles;
using engine.scene;
using model.config;
using sound;

namespace match3.view;

/// <summary>A special piece. It has an animation for its appearance, and always moves slightly unless something holds it.</summary>
public sealed class SpecialChipVariantViewController : ChipVariantViewControllerBase
{
    [Bound] Animator _animator;
    [Bound] Node _content;
    [Bound] ParticleSystem? _combineEffect;
    [Bound] AudioClipType _combineSound = AudioClipType.None;

    /// <summary>Whether the picture shows if it clears a row or a column.</summary>
    [Bound] bool _turns;

    readonly DelayedCall _combine;
    /// <summary>
    /// Remembered here because SetData computes both parameters anew; otherwise new data would undo
    /// an earlier activation or cover.
    /// </summary>
    bool _isActivated, _isCovered;

    public SpecialChipVariantViewController() => _combine = new DelayedCall(Combine);

    public override void SetData(uint data)
    {
        base.SetData(data);
        if (_turns) Node.Angle = Data.orientation == 1 ? 90 : 0;
        _animator.SetBool("Instant", _isActivated || Data.HasProtects);
        _animator.SetBool("Blocked", _isCovered || Data.HasProtects);
    }

    public override void CompleteActivationAnimation()
    {
        _isActivated = true;
        _animator.SetBool("Instant", true);
    }

    public override void SetCover(bool isCovered)
    {
        _isCovered = isCovered;
        _animator.SetBool("Blocked", _isCovered || Data.HasProtects);
    }

    public override void SetVisible(bool isVisible)
    {
        // Must come before ActiveSelf is assigned, as the old value tells whether the piece was
        // hidden.
        if (isVisible && !_content.ActiveSelf && !_animator.GetBool("Instant")) _animator.Play("appear");
        _content.ActiveSelf = isVisible;
    }

    public override void ShowTapAnimation() => _animator.SetTrigger("Tap");

    public override void ShowSFCombineVFX(float delay) => _combine.Start(delay);

    public override void Reset()
    {
        base.Reset();
        _combine.Stop();
        _combineEffect?.Stop();
        _content.ActiveSelf = true;
        // Only the fields are cleared here; the next SetData writes them to the animator.
        _isActivated = _isCovered = false;
    }

    protected override void OnUpdate() => _combine.Update(Engine.Current.Clock.Time);

    void Combine()
    {
        _combineEffect?.Play();
        SoundManager.Play(_combineSound);
    }
}
