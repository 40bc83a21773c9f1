using engine.scene;
using engine.tweens;

namespace views.kit.recipes;

/// <summary>Elements that appear one by one.</summary>
public sealed class CascadeBounceAnimation : Component
{
    const float Interval = 0.05f, Duration = 0.3f;

    [Bound] Node[] _animatedTransforms;

    /// <summary>Hides all elements, so that they can appear one by one.</summary>
    public void Init() => ReadyToUseAnimations.SetZeroScale(_animatedTransforms);

    public Sequence GetSequence()
    {
        var sequence = new Sequence().WithTarget(this);
        for (int i = 0; i < _animatedTransforms.Length; i++)
            sequence.Insert((i + 1) * Interval, _animatedTransforms[i].TweenScale(1, Duration).WithEase(Ease.OutBack));
        return sequence;
    }
}
