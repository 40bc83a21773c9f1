/*
 * Shows a row of strips, one for each entry of the argument, and hides them after the given
 * duration. Show sets the size of the node, clones the strips, lays them out and only then fills
 * them. HideLater waits and ends in the Hide that fades out.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using engine.ui.layout;
using scenario;

namespace spares.windows;

/// <summary>Shows several places at once for a given time.</summary>
public sealed class SplitScreenModeController : ScenarioUI
{
    const float Ratio = 13 / 6f, FadeTime = 1;

    [Bound] SplitScreenItem _splitScreenTemplate;
    [Bound] Row _imagesParent;
    [Bound] ImageAdditionalTransparentParams? _additionalTransparentParams;

    public void Show(SplitScreenArgument argument)
    {
        Show();
        Node.MoveToBack();
        FillScreen();
        var strips = argument.Images.Select(_ => _splitScreenTemplate.Node.Clone(_imagesParent.Node).Require<SplitScreenItem>()).ToList();
        // Init derives the size of a picture from the height of its strip, so the layout must be
        // done before the loop.
        LayoutStage.Rebuild(Node);
        foreach (var (strip, image) in strips.Zip(argument.Images))
        {
            // An inactive entry still has its strip and keeps its place in the row, but the null
            // picture leaves it empty.
            var picture = image.Active ? SystemController.ResourceManager.GetSpriteByName(image.ImgName, image.Group) : null;
            var margins = _additionalTransparentParams?.GetSplitScreenItemAdditionalSize(image.ImgName) ?? Vector2.Zero;
            strip.Init(picture, margins, image.PosOffset, image.StartOffset, image.ShowDelay);
        }
        HideLater(argument.Duration).Forget();
    }

    /// <param name="force">Whether to skip fading out.</param>
    public void Hide(bool force)
    {
        if (force) Hide();
        else Group.TweenAlpha(0, FadeTime).OnComplete(Hide);
    }

    /// <summary>Adapts the pictures to the screen. What does not fit extends past its edges.</summary>
    void FillScreen()
    {
        var screen = Node.Parent!.Size;
        Node.Size = screen.X / screen.Y >= Ratio ? new Vector2(screen.Y * Ratio, screen.Y) : new Vector2(screen.X, screen.X / Ratio);
    }

    async Task HideLater(float duration)
    {
        await Wait.Seconds(duration);
        // The view may have gone during the wait, and then there is nothing left to fade.
        if (Exists) Hide(force: false);
    }
}
