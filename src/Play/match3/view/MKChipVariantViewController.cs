using engine.animation.elements;
using engine.scene;

namespace match3.view;

/// <summary>The collectible that an active collection places on the board.</summary>
public sealed class MKChipVariantViewController : ChipVariantViewControllerBase
{
    [Bound] Animator _animator;

    /// <summary>Waves to the player while it waits to be hit.</summary>
    public void SetHint(bool isOn) => _animator.SetBool("Hint", isOn);

    public override void ShowTapAnimation() => _animator.SetTrigger("Tap");
    public override void ShowDestroyAnimation() => _animator.Play("destroy");
}
