/*
 * The bound name selects one animation, and each round plays it on the descendant called "shown",
 * which must exist. Windows, characters and bounces alternate between coming in and going out; the
 * other names do the same each round. An unknown name plays nothing. The present is the exception
 * that animates a clone, so its model can be used again.
 */
using System.Numerics;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using spares.effects;
using views;
using views.kit.recipes;

namespace gallery.kit;

/// <summary>Repeatedly plays one of the predefined animations on the first element below.</summary>
sealed class RecipeShow : Repeater
{
    [Bound] string _recipe;

    protected override void Show(int round)
    {
        var shown = Node.Find("shown")!;
        bool isOut = round % 2 == 1;
        switch (_recipe)
        {
            // Guarded cases must stand before the plain ones of the same name, which then handle
            // the even rounds.
            case "window" when isOut:
                // Once the window is out, its position returns to zero, so the next slide starts
                // from the usual place.
                ReadyToUseAnimations.DoWindowVerticalSlideDown(shown, outCanvasY: -300).OnComplete(() => shown.LocalPosition = Vector2.Zero);
                break;
            case "window": ReadyToUseAnimations.DoWindowVerticalSlideUp(shown, outCanvasY: -300); break;
            case "character" when isOut:
                ReadyToUseAnimations.DoCharacterHorizontalSlideBack(shown, 0, customOutOfCanvas: -400)
                    .OnComplete(() => shown.LocalPosition = Vector2.Zero);
                break;
            case "character": ReadyToUseAnimations.DoCharacterHorizontalSlide(shown, 0, 1); break;
            case "bounce" when isOut: ReadyToUseAnimations.DoHideWithFadeSequence(shown, shown.Require<CanvasGroup>(), 0.2f); break;
            case "bounce":
                (shown.Scale, shown.Require<CanvasGroup>().Alpha) = (Vector2.Zero, 1);
                ReadyToUseAnimations.DoBounceInSequence(shown, new Vector2(1.2f));
                break;
            case "jump": ReadyToUseAnimations.DoJumpingSequence(shown); break;
            case "line": ReadyToUseAnimations.MakeBottomTextAppearAnimation(shown.Require<Label>(), delay: 0.1f); break;
            case "gain": ReadyToUseAnimations.AnimateIconMTText(new Sequence(), shown.Require<Label>()); break;
            case "cascade":
                shown.Require<CascadeBounceAnimation>().Init();
                shown.Require<CascadeBounceAnimation>().GetSequence();
                break;
            case "element":
                shown.Require<AnimateableWindowElement>().Init();
                shown.Require<AnimateableWindowElement>().Show(new Sequence());
                break;
            case "links": shown.Require<AnimationLinks>().GetSequence(); break;
            case "title": shown.Require<TitleTextAnimation>().Play(); break;
            case "letters":
                // Switching off and on makes the node activate anew, which is the only trigger
                // given here.
                shown.ActiveSelf = false;
                shown.ActiveSelf = true;
                break;
            case "present": CollectPresent(shown); break;
        }
    }

    /// <summary>
    /// Plays on a fresh clone, which is destroyed after 2.2 seconds. Both delayed calls are bound
    /// to the clone, not to this component.
    /// </summary>
    void CollectPresent(Node model)
    {
        model.ActiveSelf = false;
        var present = model.Clone(model.Parent);
        present.ActiveSelf = true;
        var effect = present.Find("effect")!;
        effect.Require<VFXWrapper>().SetScale(0.7f);
        // The effect stays hidden until the animation receives it after 0.7 seconds.
        effect.ActiveSelf = false;
        To.Call(0.7f, () => ReadyToUseAnimations.PlayPresentCollectAnimation(present, effect, out _)).WithTarget(present);
        To.Call(2.2f, present.Destroy).WithTarget(present);
    }
}
