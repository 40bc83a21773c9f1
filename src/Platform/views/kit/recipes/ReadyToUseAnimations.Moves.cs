/*
 * Builds ready-made movements for windows, characters and other elements, and returns them as
 * sequences that the caller can wait for or combine. Positions are read when a method is called,
 * not when its sequence plays, so an element has to be at its resting place by then. Entrances
 * also move it away at once, which keeps it out of view during the delay.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;
using engine.ui;

namespace views.kit.recipes;

public static partial class ReadyToUseAnimations
{
    /// <summary>Horizontal position of characters before they enter from the left, and after they have left.</summary>
    const float CharacterOutX = -1550;

    /// <summary>How far sliding windows overshoot.</summary>
    const float SlideOvershoot = 50;

    /// <summary>Moves a window off the screen after a small counter-movement.</summary>
    public static Sequence DoWindowVerticalSlideDown(Node window, float delay = 0, float duration = 0.6f, Sequence? sequence = null, float outCanvasY = -1200)
    {
        var place = window.LocalPosition;
        // A given sequence is extended instead of a new one. With the default times, the window
        // rises by 50 for 0.2 seconds, then drops for 0.4.
        return (sequence ?? new Sequence().WithTarget(window))
            .Insert(delay, window.TweenLocal(place + new Vector2(0, SlideOvershoot), duration / 3).WithEase(Ease.Linear))
            .Insert(delay + duration / 3, window.TweenLocal(place with { Y = outCanvasY }, duration * 2 / 3).WithEase(Ease.OutCubic));
    }

    /// <summary>Moves a window up from below the screen.</summary>
    public static Sequence DoWindowVerticalSlideUp(Node window, float delay = 0.2f, float duration = 0.6f, Sequence? sequence = null, float outCanvasY = -1300)
    {
        var place = window.LocalPosition;
        window.LocalPosition = place with { Y = outCanvasY };
        // With the default times, it reaches 50 above its place after 0.6 seconds, including the
        // delay, and settles there at 0.8.
        return (sequence ?? new Sequence().WithTarget(window))
            .Insert(delay, window.TweenLocal(place + new Vector2(0, SlideOvershoot), duration * 2 / 3).WithEase(Ease.OutCubic))
            .Insert(delay + duration * 2 / 3, window.TweenLocal(place, duration / 3).WithEase(Ease.Linear));
    }

    /// <summary>
    /// Lets a character enter from the left to its current place; the easing carries it slightly
    /// too far before it settles.
    /// </summary>
    public static Sequence DoCharacterHorizontalSlide(Node character, float delay = 0.55f, float duration = 0.6f)
    {
        var place = character.LocalPosition;
        character.LocalPosition = place with { X = CharacterOutX };
        return new Sequence().WithTarget(character).Insert(delay, character.TweenLocal(place, duration).WithEase(Ease.OutBack));
    }

    /// <summary>
    /// Only the horizontal position changes. A custom target allows leaving to another side, and
    /// the easing starts slowly and speeds up.
    /// </summary>
    public static Sequence DoCharacterHorizontalSlideBack(Node character, float delay = 0.55f, float duration = 0.6f, float? customOutOfCanvas = null) =>
        new Sequence().WithTarget(character)
            .Insert(delay, character.TweenLocal(character.LocalPosition with { X = customOutOfCanvas ?? CharacterOutX }, duration).WithEase(Ease.InQuart));

    /// <summary>Grows to one size and settles at another.</summary>
    /// <param name="endingScale">Null for the usual size.</param>
    public static Sequence DoBounceInSequence(
        Node animated, Vector2 peakScale, Vector2? endingScale = null, float toPeakDuration = 0.16f, float toEndingDuration = 0.1f) =>
        new Sequence().WithTarget(animated)
            .Append(animated.TweenScale(peakScale, toPeakDuration))
            .Append(animated.TweenScale(endingScale ?? Vector2.One, toEndingDuration));

    /// <summary>
    /// The scale stays at 0 afterwards, so whoever shows the element again has to restore it.
    /// </summary>
    public static Sequence DoHideSequence(Node animated, float toEndingDuration = 0.1f) =>
        new Sequence().WithTarget(animated).Append(animated.TweenScale(0, toEndingDuration));

    /// <summary>
    /// Both parts have the same time, so shrinking and fading end together.
    /// </summary>
    public static Sequence DoHideWithFadeSequence(Node animated, CanvasGroup group, float toEndingDuration = 0.1f) =>
        DoHideSequence(animated, toEndingDuration).Join(group.TweenAlpha(0, toEndingDuration));

    /// <summary>Crouches, jumps and lands softly. Missing values are derived from the element's current state.</summary>
    public static Sequence DoJumpingSequence(Node animated, Vector2? beforeJumpScale = null, Vector2? onJumpScale = null,
        float? defaultPosY = null, float? bottomPosY = null, float? topPosY = null, float delay = 0)
    {
        var (rest, place) = (animated.Scale, animated.LocalPosition);
        // From a resting scale of 1, this gives 1.15 by 0.9 for the crouch and 0.9 by 1.1 for the
        // jump.
        var (crouched, stretched) = (beforeJumpScale ?? rest + new Vector2(0.15f, -0.1f), onJumpScale ?? rest + new Vector2(-0.1f, 0.1f));
        // The default heights of crouch and jump are relative to this, and the element ends here,
        // even if it started elsewhere.
        float ground = defaultPosY ?? place.Y;
        // After the delay, it crouches until 0.2 seconds, rises until 0.5 and falls until 0.8. The
        // second crouch is inserted at 0.65, before the ground is reached, so that the landing
        // looks soft; the last step restores the scale.
        return new Sequence().WithTarget(animated)
            .AppendInterval(delay)
            .Append(MoveTo(bottomPosY ?? ground - 7.5f, 0.2f)).Join(animated.TweenScale(crouched, 0.2f))
            .Append(MoveTo(topPosY ?? ground + 30, 0.3f)).Join(animated.TweenScale(stretched, 0.1f))
            .Append(MoveTo(ground, 0.3f)).Join(animated.TweenScale(rest, 0.2f))
            .Insert(delay + 0.65, animated.TweenScale(crouched, 0.2f))
            .Append(animated.TweenScale(rest, 0.2f));

        Tween MoveTo(float y, float duration) => animated.TweenLocal(place with { Y = y }, duration);
    }
}
