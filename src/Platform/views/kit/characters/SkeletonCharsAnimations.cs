/*
 * Offers two pairs of entrances and exits for a skeleton character. The tween pair moves the node
 * and returns a sequence for the caller to use; the skeleton pair works only through animation
 * track 0 and returns nothing.
 */
using engine.skeletons;
using engine.tweens;
using views.kit.recipes;

namespace views.kit.characters;

/// <summary>How characters appear and disappear: by sliding across the edge of the screen, or with animations of their own.</summary>
public static class SkeletonCharsAnimations
{
    public static Sequence DoCharacterHorizontalSlideUsingTween(SkeletonView character, float delay, float duration, string animation, string idle)
    {
        // Queued without the delay, which applies only to the slide.
        character.State.Add(0, animation, loops: false);
        character.State.Add(0, idle, loops: true);
        return ReadyToUseAnimations.DoCharacterHorizontalSlide(character.Node, delay, duration);
    }

    public static Sequence DoCharacterHorizontalSlideBackUsingTween(SkeletonView character, float delay, float duration) =>
        ReadyToUseAnimations.DoCharacterHorizontalSlideBack(character.Node, delay, duration);

    public static void DoCharacterHorizontalSlideUsingSkeleton(SkeletonView character, float delay, string idle, string entrance)
    {
        character.State.Add(0, entrance, loops: false, delay);
        // Queued behind the entrance, so it loops once that has ended.
        character.State.Add(0, idle, loops: true);
    }

    public static void DoCharacterHorizontalSlideBackUsingSkeleton(SkeletonView character, string exit)
    {
        // Drops what is still queued, such as the looping idle, before the exit plays once.
        character.State.Clear();
        character.State.Set(0, exit, loops: false);
    }
}
