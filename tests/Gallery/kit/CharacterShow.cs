/*
 * Even rounds bring the character in and odd rounds take it out. Show picks one of three ways: a
 * graphic controller on the character's node comes first, then the tweened slide if that is
 * chosen, and otherwise the skeleton's own animations.
 */
using engine.scene;
using engine.skeletons;
using engine.tweens;
using views.kit.characters;

namespace gallery.kit;

/// <summary>Lets a character arrive, stay for a while, and leave.</summary>
sealed class CharacterShow : Repeater
{
    [Bound] SkeletonView _character;

    /// <summary>Whether it slides past the edge instead of playing its own animation.</summary>
    [Bound] bool _slides;

    protected override void Show(int round)
    {
        bool comes = round % 2 == 0;
        if (_character.Node.Get<SkeletalGraphicController>() is { } controller) Show(controller, comes);
        else if (_slides && comes) SkeletonCharsAnimations.DoCharacterHorizontalSlideUsingTween(_character, 0, 0.6f, "happy", "idle");
        else if (_slides)
            SkeletonCharsAnimations.DoCharacterHorizontalSlideBackUsingTween(_character, 0, 0.6f).OnComplete(() => _character.Node.LocalPosition = default);
        else if (comes) SkeletonCharsAnimations.DoCharacterHorizontalSlideUsingSkeleton(_character, 0, "idle", "in+animation");
        else SkeletonCharsAnimations.DoCharacterHorizontalSlideBackUsingSkeleton(_character, "out");
    }

    /// <summary>
    /// Plays the arrival only; odd rounds change nothing for this kind of character.
    /// </summary>
    static void Show(SkeletalGraphicController character, bool comes)
    {
        if (comes) character.MakeShowAnimation(new Sequence());
    }
}
