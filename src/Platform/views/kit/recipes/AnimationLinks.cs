/*
 * Combines the linked animations into one sequence. They start together at time 0, so the longest
 * one determines when it ends.
 */
using engine.scene;
using engine.tweens;

namespace views.kit.recipes;

/// <summary>Elements of a view that appear together.</summary>
public sealed class AnimationLinks : Component
{
    [Bound] List<TweenAnimation> _animations;

    public Sequence GetSequence()
    {
        var sequence = new Sequence().WithTarget(this);
        foreach (var animation in _animations) sequence.Insert(0, animation.CreateTween());
        return sequence;
    }
}
